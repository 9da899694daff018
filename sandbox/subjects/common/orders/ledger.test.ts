/*
 * Plays orders through the calls of buyers and shops and through the controls, then checks what
 * the order, the wallet, the vouchers and the stock have become. A typical test signs in its
 * callers, makes an order with `make`, unpaid where paying is tested, and reads it back. Comparing
 * `holdings` from before and after shows whether money and goods balance.
 */
import { beforeEach, expect, test } from 'vitest'
import { voucherStatus } from '../../../../src/backend/records/common/coupons'
import type { OrderInfo } from '../../../../src/backend/records/common/orders'
import { at, now } from '../../../core'
import { control, reset } from '../../../index'
import { type Caller, type Reply, signIn } from '../../../testing'
import { findWare } from '../../mall/goods/goods'
import { goodsDraft } from '../../mall/goods/orderKind'
import { statusOf, vouchersOf } from '../coupons/vouchers'
import { amountIn } from '../people/wallet'
import { kinds } from './kind'
import { orderOf, orders } from './ledger'
import { newOrder } from './making'
import { place } from './paying'
import { realPrice } from './record'
import { agreeRefund } from './refunds'

const boss = '13800000001'
const employee = '13800000012'
const rival = '13800000014'
const phone = '13800000021'
const stranger = '13800000022'
const buyerId = 121
const tenOff = 12111
const ninetyPercent = 12112
const ofAnotherShop = 12114
const expired = 12134
const tea = { goodsId: 501 }
const cups = { goodsId: 503, stock: 2 }
const pointsCup = { goodsId: 505 }

interface Made {
  id: number
  orderNum: string
  status: number
  lineIds: number[]
}

const run = async (name: string, params: object) => (await control(name, { ...params })).body as Reply<Made>

const make = async (params: object) => (await run('makeOrder', { phone, ...params })).data

const read = async (call: Caller, id: number, path = '/order/getOrder') =>
  (await call<{ order: OrderInfo }>(path, { id })).data.order

const idsIn = async (call: Caller, path: string, params: object) =>
  ((await call<{ orderList?: OrderInfo[] }>(path, params)).data.orderList ?? []).map(({ id }) => id)

const pay = (call: Caller, params: object) =>
  call<{ payFlag: number; pay?: { packageVal: string } }>('/order/payPointOrder', params)

/**
 * Moves the clock on from where it stands, so that waits need no real time.
 */
const pass = (minutes: number) =>
  control('setClock', { to: new Date(now().getTime() + minutes * 60_000).toISOString() })

/**
 * What an order takes from its buyer and the shelf; the balance is in fen, so 100 shows as 10000.
 */
const holdings = () => ({
  balance: amountIn(buyerId, 'balance'),
  points: amountIn(buyerId, 'points'),
  vouchers: vouchersOf(buyerId).filter(one => statusOf(one) === voucherStatus.unused).length,
  tea: findWare(501).sku.stock,
})

// Tests spend balances, vouchers and stock and move the clock, so the data starts afresh before
// each.
beforeEach(reset)

test('no two orders or lines share an id or a number, and none of the seeded lies ahead', () => {
  // Line ids are in the same pool because a line's id must also name its order: order 2001 has
  // lines from 10200100 on.
  const keys = orders().flatMap(({ id, orderNum, lines }) => [id, orderNum, ...lines.map(line => line.id)])
  expect(new Set(keys).size).toBe(keys.length)
  expect(orders().filter(order => order.updateTime > now() || realPrice(order) < 0)).toEqual([])
})

// The cases are listed while the module loads, so the kinds must be defined by the imports above.
test.each([...kinds])(
  'a made %s stands in the list of its type alone, and can be cancelled',
  async (kind, { orderType }) => {
    const call = await signIn(phone)
    const { id } = await make({ kind, status: 0 })
    for (const type of [1, 2, 3])
      expect((await idsIn(call, '/order/getOrderList', { orderType: type })).includes(id)).toBe(
        type === orderType,
      )
    await call('/order/updateOrderStatus', { id, status: 6 })
    expect(await idsIn(call, '/order/getOrderList', { orderType, status: 'exc' })).toContain(id)
  },
)

test('goods are paid by coupon, points, balance and sheet, shipped and received', async () => {
  const call = await signIn(phone)
  const shop = await signIn(employee)
  const before = holdings()
  const { id, orderNum } = await make({ status: 0, lines: [tea, pointsCup] })
  const { data } = await pay(call, { id, vId: tenOff, balance: '100' })
  await control('settlePayment', { packageVal: data.pay?.packageVal })
  // The settled sheet isn't seen at once: the order still reads unpaid until a minute has passed.
  expect((await read(call, id)).status).toBe(0)
  await pass(1)
  // 129.9 of goods and 8 of postage, less 10 by voucher and 100 of balance, leave 27.9 for the
  // sheet.
  expect(await read(call, id)).toMatchObject({
    status: 1,
    totalPrice: 129.9,
    postPrice: 8,
    vPrice: 10,
    balance: 100,
    totalPoint: 300,
    realPrice: 27.9,
  })
  expect(holdings()).toEqual({
    balance: before.balance - 10_000,
    points: before.points - 300,
    vouchers: before.vouchers - 1,
    tea: before.tea - 1,
  })
  expect((await pay(call, { id })).msg).toBe('订单已支付')
  expect((await read(shop, id, '/order/getShopOrder')).fhFlag).toBe('Y')
  await control('shipOrder', { id })
  // The shop may not confirm receipt for its buyer.
  expect((await shop('/order/comfirmOrderPost', { orderNum })).state).toBe(402)
  await call('/order/comfirmOrderPost', { orderNum })
  await call('/order/delOrder', { id })
  // Deleting hides the order from its buyer alone; the shop still reads it as done.
  expect((await call('/order/getOrder', { id })).msg).toBe('订单不存在')
  expect((await read(shop, id, '/order/getShopOrder')).status).toBe(4)
})

// The second ending calls nothing on the order: its time runs out, and reading the orders then
// cancels it.
test.each<[string, (call: Caller, id: number) => Promise<unknown>]>([
  ['cancelled', (call, id) => call('/order/updateOrderStatus', { id, status: 6 })],
  ['out of time', () => pass(31)],
])('an order that is %s gives everything back, and its open sheet takes no money', async (_, end) => {
  const call = await signIn(phone)
  const before = holdings()
  const { id } = await make({ status: 0, lines: [tea, pointsCup] })
  const { data } = await pay(call, { id, vId: tenOff, balance: 50 })
  await end(call, id)
  expect(holdings()).toEqual(before)
  expect((await run('settlePayment', { packageVal: data.pay?.packageVal })).msg).toBe(
    '订单已取消，请重新下单',
  )
})

// The wallet is set to 60, so 60.01 is one fen too much. 300 is refused for its amount, not for
// the wallet, so that check comes first.
test.each<[string, object]>([
  ['账户余额不足', { balance: 60.01 }],
  ['抵扣金额不正确', { balance: 300 }],
  ['抵扣金额不正确', { balance: -1 }],
  ['优惠券不存在', { vId: 10111 }],
  ['优惠券已过期', { vId: expired }],
  ['优惠券不能重复使用', { vId: [tenOff, tenOff].join() }],
  ['禾下食集满40减5不适用于该订单', { vId: ofAnotherShop }],
  ['山岚茶事九折券不能与其他优惠券同时使用', { vId: [tenOff, ninetyPercent].join() }],
])('paying is refused: %s', async (msg, params) => {
  const { id } = await make({ status: 0, lines: [tea, cups] })
  await control('setWallet', { phone, balance: 60 })
  // Taken after the wallet is set, so that only the refused payment could make a difference.
  const before = holdings()
  expect((await pay(await signIn(phone), { id, ...params })).msg).toBe(msg)
  expect(holdings()).toEqual(before)
})

test('a coupon serves one order, which may bring it again', async () => {
  const call = await signIn(phone)
  const first = await make({ status: 0 })
  const second = await make({ status: 0 })
  await pay(call, { id: first.id, vId: tenOff })
  // The first order is still unpaid, yet it already holds the voucher.
  expect((await pay(call, { id: second.id, vId: tenOff })).msg).toBe('优惠券已使用')
  // The voucher and 118 of balance cover the whole price, so the order is paid without a sheet.
  expect((await pay(call, { id: first.id, vId: tenOff, balance: 118 })).data.payFlag).toBe(1)
})

test('orders that are placed together are refused together', () => {
  const before = holdings()
  // Three are in stock, so either order of two fits alone, but not both together, which want four.
  const twoOfThree = () => newOrder('goods', buyerId, goodsDraft([{ goodsId: 501, skuId: 50103, stock: 2 }]))
  const fine = newOrder('goods', buyerId, goodsDraft([{ ...tea, stock: 1 }]))
  expect(() => place(fine, twoOfThree(), twoOfThree())).toThrow('明前龙井库存不足，仅剩3件')
  // Nothing was taken for `fine` either, though its own line could have been served.
  expect(holdings()).toEqual(before)
})

test('lines are refunded one by one, until all that was paid is back to the fen', async () => {
  const call = await signIn(phone)
  const shop = await signIn(boss)
  const before = holdings()
  const { id, lineIds } = await make({ status: 0, lines: [tea, cups, pointsCup] })
  const { data } = await pay(call, { id, vId: tenOff, balance: 100 })
  await control('settlePayment', { packageVal: data.pay?.packageVal })
  await pass(1)
  const step = (step: string, lineId = at(lineIds, 0)) => run('refundOrder', { id, lineId, step })

  expect((await step('ask')).data.status).toBe(9)
  expect((await read(call, id)).orderExtList[0]).toMatchObject({ reFlag: 'N', reingFlag: 'Y', retyFlag: 'N' })
  expect((await read(shop, id)).orderExtList[0]).toMatchObject({ status: 9, retyFlag: 'Y', reckFlag: 'Y' })
  // 100 of balance was paid, 10000 fen, so 10001 is one fen too many.
  expect(() => agreeRefund(orderOf({ id }), lineIds[0], { balance: 10_001 })).toThrow('退款余额大于实付余额')
  expect((await step('refuse')).data.status).toBe(1)

  const statuses: number[] = []
  for (const lineId of lineIds) {
    await step('ask', lineId)
    statuses.push((await step('agree', lineId)).data.status)
  }
  // The order goes back to paid after each of the first two lines and turns refunded, 10, with the
  // last.
  expect(statuses).toEqual([1, 1, 10])
  expect((await step('agree')).state).toBe(402)
  // 107.7 by sheet and 100 of balance come back; the voucher, points and stock show in `holdings`.
  expect(await read(call, id)).toMatchObject({ realPrice: 107.7, refundPrice: 107.7, refundBalance: 100 })
  expect(holdings()).toEqual(before)
})

test('a pick-up is verified once, by its own shop alone', async () => {
  const { id, orderNum } = await make({ selfTaking: 2 })
  // The call asks for 4, while the order ends up with 5, its status when verified.
  const verify = async (by: string) =>
    (await (await signIn(by))('/order/updateOrderStatus', { id, status: 4 })).msg
  // Not even the buyer may verify, and staff of another shop hear the same refusal.
  expect([await verify(phone), await verify(rival)]).toEqual(['不是该店铺订单', '不是该店铺订单'])
  const lookUp = async (by: string) => (await signIn(by))('/order/getOrderByOrderNum', { orderNum })
  // Another shop's staff learn little more than which shop the order belongs to; a stranger is
  // refused.
  expect((await lookUp(rival)).data).toEqual({ order: { id, orderNum, shopId: 401 } })
  expect((await lookUp(stranger)).state).toBe(402)
  await verify(employee)
  expect(orderOf({ id })).toMatchObject({ status: 5, servedBy: 112 })
  expect(await verify(employee)).toBe('订单已核销或不能核销')
})

test("a shop's lists keep meals, sales and deliveries apart, and a mall's show its suppliers", async () => {
  const call = await signIn(boss)
  const kindsIn = async (params: object) => {
    const ids = await idsIn(call, '/order/getFoodOrderList', { pageSize: 50, ...params })
    // Each order is cut down to its kind and shop, so the set shows every mix that the page holds.
    return new Set(ids.map(id => `${orderOf({ id }).kind} ${orderOf({ id }).shopId}`))
  }
  expect(await kindsIn({ shopId: 201, orderType: 1 })).toEqual(new Set(['meal 201']))
  expect(await kindsIn({ shopId: 201, orderType: 2 })).toEqual(new Set(['sale 201']))
  // Sales and deliveries share type 2; `channel` tells them apart.
  expect(await kindsIn({ shopId: 201, orderType: 2, channel: 'ps' })).toEqual(new Set(['delivery 201']))
  expect(await kindsIn({ marketId: 1, orderType: 2 })).toEqual(new Set(['goods 401', 'goods 402']))
  // The same caller is refused the list of mall 2.
  expect((await call('/order/getFoodOrderList', { marketId: 2, orderType: 2 })).state).toBe(402)
})
