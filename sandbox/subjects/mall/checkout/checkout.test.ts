/*
 * Drives the mall's checkout through its calls, from a filled cart or a single goods to the paid
 * order. Most cases start from withCart, which signs a customer in and returns functions that send
 * a valid order unless a test overrides part of it. The state is reset before each test, as the
 * expected sums count on an unspent balance and cart.
 */
import { beforeEach, expect, test } from 'vitest'
import { paymentScopes } from '../../../../src/backend/records/common/orderCodes'
import type { CartShop } from '../../../../src/backend/records/mall/cart'
import { control, reset } from '../../../index'
import { signIn } from '../../../testing'

const phone = '13800000021'
/**
 * The first shop takes this one, but it is refused when named across shops.
 */
const teaCoupon = '12111'
const nutsCoupon = '12114'
const anywhere = '12131'

beforeEach(reset)

/** Tea for 120 and nuts for 45 in the cart, and the way to order them by post. */
async function withCart() {
  await control('fillCart', { phone, lines: [{ goodsId: 501 }, { goodsId: 511 }] })
  const call = await signIn(phone)
  const { list } = (await call<{ list: CartShop[] }>('/shoppingcart/getShoppingCartList')).data
  const { addrList } = (await call<{ addrList: { id: number }[] }>('/userAddr/getUserAddrList')).data
  const delivery = { addrId: addrList[0]?.id, selfTaking: 1 }
  // The first argument overrides the order as a whole, the second just the first shop's entry.
  // Postage of 8 and 6 must agree with what the server works out, or shopOrder refuses.
  function order(params: object = {}, firstShop: object = {}) {
    const shoppingCartViewList = list.map(({ shopId, shoppingCartList }, nth) => ({
      shopId,
      shoppingCartIds: shoppingCartList?.[0]?.id,
      postPrice: nth ? 6 : 8,
      ...(nth ? {} : firstShop),
    }))
    return call('/order/createCartOrder', { ...delivery, balance: 0, shoppingCartViewList, ...params })
  }
  const buy = (params: object) =>
    call<{ order: { id: number } }>('/order/createPointOrder', { ...delivery, stock: 1, ...params })
  return { call, order, buy }
}

// Goods for 120 and 45 with postage of 8 and 6 make 179, so 179.01 is one fen too much. The
// closing order for exactly 179 succeeds only if the refusal left both lines in the cart.
test.each([
  ['运费已变更', {}, { postPrice: 0 }],
  ['抵扣金额不正确', { balance: 179.01 }, {}],
  ['优惠券不能重复使用', { vIds: anywhere }, { vIds: anywhere }],
  ['不适用于该订单', {}, { vIds: nutsCoupon }],
  ['不适用于该订单', { vIds: teaCoupon }, {}],
  ['优惠券不存在', {}, { vIds: '10111' }],
  ['购物车已变更', {}, { shoppingCartIds: 1 }],
])('a cart is refused whole, and stays: %s', async (reason, params, firstShop) => {
  const { order } = await withCart()
  expect((await order(params, firstShop)).msg).toContain(reason)
  expect((await order({ balance: 179 })).data).toEqual({ payFlag: 1 })
})

test('a cart is ordered once, and its coupon is spent', async () => {
  const { call, order } = await withCart()
  await order({}, { vIds: teaCoupon })
  // The first order took the lines out of the cart, so their ids are no longer found.
  expect((await order()).msg).toContain('购物车已变更')
  expect((await call('/order/getVPrice', { totalPrice: 200, vIds: teaCoupon })).msg).toBe('优惠券已使用')
})

// Gift 1 belongs to user 101 and not to this customer, hence the last refusal.
test.each([
  ['库存不足', { goodsId: 501, skuId: 50104 }],
  ['已下架', { goodsId: 508 }],
  ['每人限购2件', { goodsId: 505, stock: 3 }],
  ['不支持该配送方式', { goodsId: 512, selfTaking: 2 }],
  ['请输入正确的购买数量', { goodsId: 503, stock: -1 }],
  ['会员礼品不存在', { goodsId: 503, giftId: 1 }],
])('one goods is refused: %s', async (reason, params) => {
  expect((await (await withCart()).buy(params)).msg).toContain(reason)
})

test('gift money is no part of the balance for goods, and buys none', async () => {
  const { call, buy } = await withCart()
  const balanceFor = async (orderType: number) =>
    (await call<{ balance: number }>('/userBalance/countUserBalance', { orderType })).data.balance
  expect([await balanceFor(paymentScopes.meals), await balanceFor(paymentScopes.goods)]).toEqual([1000, 995])

  // Nine at 120 come to 1080, more than either amount even if a shop takes 20 off, so it is the
  // gift money that decides.
  const { id } = (await buy({ goodsId: 501, stock: 9 })).data.order
  const pay = (balance: number) => call('/order/payPointOrder', { id, balance })
  expect((await pay(996)).msg).toContain('赠送金额不可用')
  expect((await pay(995)).state).toBe(200)
})

test('a prize is had once', async () => {
  const call = await signIn('13800000001')
  const claim = () => call('/order/createPointOrder', { goodsId: 513, stock: 1, selfTaking: 2, winningId: 2 })
  expect([(await claim()).state, (await claim()).msg]).toEqual([200, '奖品已领取'])
})
