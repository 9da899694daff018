/*
 * Lists the ways to buy goods or hand them back, each with what to prepare, where to begin, what
 * to tap and which records to count. Purchases that end in the same two taps share a builder.
 * Roads that make an order count new and paid ones apart; the one that pays for a waiting order
 * counts paid ones alone.
 */
import { control } from '../openApp'
import { anOrder, aPayment, countRefunds, customer, makeOrder, type Road } from './road'

const payGoods = '/order/payPointOrder.json'

/**
 * The shared taps follow the page's own. An entry that differs in one field must put it after the
 * spread, as the group buy does with `calls`.
 */
const oneGoods = (name: string, page: string, ...steps: Road['steps']): Road => ({
  name,
  page,
  steps: [...steps, '确认', '支付'],
  calls: ['/order/createPointOrder.json', payGoods],
  ...anOrder,
})

export const goodsRoads: Road[] = [
  oneGoods('one goods', '/packagesC/conversionDetail/main?id=502', '立即购买'),
  oneGoods('goods for points', '/packagesC/conversionDetail/main?id=546', '立即购买'),
  oneGoods('a member’s gift', '/packagesD/mamberExchange/main', ['兑奖', 0], '立即购买'),
  oneGoods('a prize', '/packagesG/lotteryExchange/main', ['兑奖', 0], '立即购买'),
  {
    ...oneGoods('a group buy', '/packagesC/conversionDetail/main?id=621', '开团'),
    calls: ['/order/createGroupOrder.json', payGoods],
  },
  {
    name: 'a cart',
    // Both are awaited, so they are answered before `setOut` takes its first counts.
    async before() {
      await control('fillCart', { phone: customer, lines: [{ goodsId: 502 }] })
      await control('limitBalance', { most: 100 })
    },
    page: '/pages/cart/main',
    steps: ['全选', '去结算', '支付'],
    calls: ['/order/createCartOrder.json'],
    ...anOrder,
  },
  {
    name: 'goods paid later',
    before: makeOrder({ status: 0 }),
    // `id` is what `makeOrder` returned.
    page: id => `/packagesC/exchangeOrderDetail/main?id=${id}`,
    steps: ['去支付'],
    calls: [payGoods],
    ...aPayment,
  },
  {
    name: 'a vending machine',
    // The address asks for 19.9, so a balance of 5 leaves 14.9 uncovered.
    before: () => control('setWallet', { phone: customer, balance: 5 }),
    page: '/packagesC/codeDin/main?amount=19.9&orderId=7788',
    steps: ['去支付'],
    calls: ['/order/payAndCreateMachineOrder.json'],
    ...anOrder,
  },
  {
    name: 'a refund of goods',
    before: makeOrder({ balance: 50 }),
    // Without `paid`, `setOut` expects exactly one more refund when the thanks appear.
    page: id => `/packagesC/exchangeOrderDetail/main?id=${id}`,
    steps: ['申请退款', '货物状态', '未收到货', '确认', '退款原因', '质量问题', '确认', '提交'],
    calls: ['/order/saveOrderReturn.json'],
    thanks: '提交成功',
    count: countRefunds,
  },
]
