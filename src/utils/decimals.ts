type Operation = (a: number, b: number) => number

/** Moves the decimal point of a number without touching its figures. */
function shift(value: number, by: number) {
  const [figures, exponent] = String(value).split('e')
  return Number(`${figures}e${Number(exponent ?? 0) + by}`)
}

function decimals(value: number) {
  const [figures = '', exponent] = String(value).split('e')
  return Math.max(0, (figures.split('.')[1]?.length ?? 0) - Number(exponent ?? 0))
}

const finer: Operation = (a, b) => Math.max(decimals(a), decimals(b))

const plus: Operation = (a, b) => {
  const places = finer(a, b)
  return shift(shift(a, places) + shift(b, places), -places)
}
const minus: Operation = (a, b) => plus(a, -b)
const times: Operation = (a, b) =>
  shift(shift(a, decimals(a)) * shift(b, decimals(b)), -decimals(a) - decimals(b))
const over: Operation = (a, b) => {
  const places = finer(a, b)
  return shift(a, places) / shift(b, places)
}

/** Falls back to floating point where the operands don't fit whole numbers. */
const guarded = (exact: Operation, binary: Operation) => (a: number | string, b: number | string) => {
  const result = exact(Number(a), Number(b))
  const rough = binary(Number(a), Number(b))
  return Math.abs(result - rough) <= 1 ? result : rough
}

export const accAdd = guarded(plus, (a, b) => a + b)
export const accSub = guarded(minus, (a, b) => a - b)
export const accMul = guarded(times, (a, b) => a * b)
export const accDiv = guarded(over, (a, b) => a / b)

/** Rounds the result where a number of digits is given. */
const rounded = (exact: Operation) => (a: number, b: number, digits?: number) => {
  const result = exact(a, b)
  return digits === undefined ? result : shift(Math.round(shift(result, digits)), -digits)
}

export const Add = rounded(plus)
export const Sub = rounded(minus)
export const Mul = rounded(times)
export const Div = rounded(over)

/** The mean of three scores of up to 100. */
export const shopGoodReviewRate = (a: number, b: number, c: number) => ((a + b + c) / 3).toFixed(2)
