/*
 * Calls the order handlers as signed-in people and checks both the answer and the state that the
 * order is left in. Every test starts from a reset sandbox, because the calls change orders and
 * balances. The tables cover who may act and how often, which refunds and shipments are refused,
 * what a refund leaves the shop, and whether the list of closed orders agrees with the shop's
 * count.
 */
import { beforeEach, expect, test } from 'vitest'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { control, reset } from '../../../index'
import { signIn } from '../../../testing'
import { orderOf } from '../../common/orders/ledger'

const employee = '13800000012'
const rival = '13800000014'
const buyer = '13800000021'
const agree = '/order/comfirmOrderReturn'
/**
 * One line of order 2005, not an order: a first line's id is (100000 + order id) * 100, here
 * 102005 * 100.
 */
const waitingLine = { orderId: 10200500, orderType: 2 }

beforeEach(reset)

test.each([
  [agree, () => ({ id: 3005 }), 3005, orderStatus.refunded],
  [agree, () => ({ orderId: 3005, orderType: 1 }), 3005, orderStatus.refunded],
  [agree, () => ({ ...waitingLine, price: 10, balance: 0 }), 2005, orderStatus.shipped],
  ['/order/refuseOrderReturn', () => waitingLine, 2005, orderStatus.shipped],
  ['/order/addOrderPost', () => ({ orderId: 2001, type: 1 }), 2001, orderStatus.shipped],
  ['/order/updateOrderStatus', () => ({ id: 2008, status: 4 }), 2008, orderStatus.done],
  [
    '/order/hxPointOrderByOrderNum',
    () => ({ orderNum: orderOf({ id: 2003 }).orderNum }),
    2003,
    orderStatus.verified,
  ],
])('%s (case %#) is for the staff of the shop that sold, and works once', async (path, params, id, after) => {
  const states = []
  // The order of callers matters: the two outsiders try while the step is still possible, so their
  // 402 comes from who they are. The employee's second try fails because his first has already
  // moved the order on.
  for (const phone of [rival, buyer, employee, employee])
    states.push((await (await signIn(phone))(path, params())).state)
  expect(states).toEqual([402, 402, 200, 402])
  // A refund of one line leaves order 2005 shipped, just as a refused refund does; only order
  // 3005, refunded as a whole, becomes refunded.
  expect(orderOf({ id }).status).toBe(after)
})

test.each([
  [{ ...waitingLine, price: 111.91 }, '退款金额大于实付金额'],
  [{ ...waitingLine, price: '' }, '请输入正确的退款金额'],
  [{ ...waitingLine, orderNum: 'another' }, '订单中没有该商品'],
  [{ id: 2005 }, '订单类型不正确'],
])('an agreement with %o is refused: %s', async (params, reason) => {
  const call = await signIn(employee)
  expect((await call(agree, params)).msg).toBe(reason)
  // A refused answer must leave the buyer's request open, so that the shop can answer again.
  expect(orderOf({ id: 2005 }).status).toBe(orderStatus.refunding)
})

test.each([
  ['10200100,10200400', '订单中没有该商品'],
  ['10200100', '订单中的商品须一并发货'],
])('a shipment of the lines %s is refused: %s', async (extids, reason) => {
  const call = await signIn(employee)
  // 10200100 is the first line of order 2001, while 10200400 is numbered as a line of order 2004.
  expect((await call('/order/addOrderPost', { orderId: 2001, type: 1, extids })).msg).toBe(reason)
  expect(orderOf({ id: 2001 }).status).toBe(orderStatus.paid)
})

// Giving back 10 of 51 leaves 41, of which 39.35 is kept, so fees take 1.65; giving back all 51
// leaves neither income nor fee.
test.each([
  [10, 39.35],
  [51, 0],
])('of the 51 yuan for goods, a shop that gives back %d keeps %d after its fees', async (price, kept) => {
  const call = await signIn(rival)
  const balance = async () =>
    (await call<{ cashBalance: number }>('/shop/getShopBalance', { id: 402 })).data.cashBalance
  // Only the change in balance is compared, so what shop 402 had earned before does not matter.
  const before = await balance()
  const { body } = await control('makeOrder', { phone: buyer, lines: [{ goodsId: 511 }] })
  const { id, lineIds } = (body as { data: { id: number; lineIds: number[] } }).data
  await control('refundOrder', { id, step: 'ask' })
  await call(agree, { orderId: lineIds[0], orderType: 2, price, balance: 0 })
  // The balances are fractions of yuan, whose floating-point difference need not be exact.
  expect((await balance()) - before).toBeCloseTo(kept)
})

test.each(['exc', '6'])(
  'the closed orders, asked for as “%s”, are as many as the shop counts',
  async status => {
    const call = await signIn(employee)
    const counts = await call<{ closeOrder: number }>('/shop/getShopOrderStatusList', { id: 401, type: 2 })
    // The large page keeps the list from being cut short, which would make its length differ from
    // the count.
    const asked = { shopId: 401, orderType: 2, status, pageSize: 100 }
    const { data } = await call<{ orderList: unknown[] }>('/order/getFoodOrderList', asked)
    expect(data.orderList).toHaveLength(counts.data.closeOrder)
  },
)
