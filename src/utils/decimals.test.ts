/*
 * Checks decimal arithmetic on operands that binary floating point tends to blur.
 */
import { expect, test } from 'vitest'
import { Add, accAdd, accDiv, accMul, accSub, Div, Mul, Sub } from './decimals'

test.each([
  [accAdd(0.1, 0.2), 0.3],
  [accAdd('35.50', 35.5), 71],
  [accAdd(1.5e-7, 1), 1.00000015],
  [accSub(0.3, 0.1), 0.2],
  [accMul(1.1, 3), 3.3],
  [accDiv(0.3, 0.1), 3],
  [accAdd(1e300, 1e-300), 1e300],
  [Add(0.1, 0.2), 0.3],
  [Sub(1, 0.9), 0.1],
  [Mul(19.9, 100), 1990],
  [Mul(1.005, 1, 2), 1.01],
  [Div(10, 3, 2), 3.33],
])('%d is %d', (result, exact) => {
  // `toBe` allows no tolerance, so 0.30000000000000004 would fail where 0.3 is expected.
  expect(result).toBe(exact)
})
