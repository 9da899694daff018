/*
 * Checks through the signed-in API that the balance shown to a shop is the amount an order can
 * draw from it, after gift money has been added.
 */
import { expect, test } from 'vitest'
import { fen } from '../../../core'
import { signIn } from '../../../testing'
import { move } from '../../common/people/wallet'

test('a shop restocks with the balance that it is shown, and gift money is no part of it', async () => {
  const call = await signIn('13800000005')
  const amount = async (path: string, field: string, params = {}) =>
    (await call<Record<string, number>>(path, params)).data[field]
  // The order must cost at least the balance shown, or less would be drawn.
  const cart = { skuList: [{ id: 801, stock: 9 }], remainderFlag: 2 }
  move(105, 'balance', fen(300), '充值赠送', { isGift: true })
  const shown = await amount('/userBalance/countUserBalance', 'balance')
  expect(await amount('/order/calculatePrice', 'remainderBalance', cart)).toBe(shown)
})
