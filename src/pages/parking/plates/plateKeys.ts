/** A plate has a province, a city's letter and five characters; that of a new-energy car has one more. */
export const plateLength = { usual: 7, newEnergy: 8 }

const provinces = ['京津沪渝冀豫云辽黑', '湘皖鲁新苏浙赣鄂桂', '甘晋蒙陕吉闽贵粤青', '藏川宁琼']
const characters = ['1234567890', 'QWERTYUIOP', 'ASDFGHJKL', 'ZXCVBNM']

/** Only the last place of a usual plate takes one of these. */
export const suffixes = [...'港澳学警挂领']

/** The rows of keys for a cell. All cells after the first share theirs, so that no key moves under the thumb. */
export const keysFor = (cell: number) => (cell ? characters : provinces).map(row => [...row])

/** No plate has an I, and only a city's letter may be an O. */
export function fits(key: string, cell: number) {
  if (suffixes.includes(key)) return cell === plateLength.usual - 1
  if (cell === 1) return /[A-HJ-Z]/.test(key)
  return !/[IO]/.test(key)
}
