import { control } from '../openApp'
import { anOrder, aPayment, countRefunds, customer, makeOrder, type Road } from './road'

const payGoods = '/order/payPointOrder.json'

export const goodsRoads: Road[] = [
  {
    name: 'one goods',
    page: '/packagesC/conversionDetail/main?id=502',
    steps: ['立即购买', '确认', '支付'],
    calls: ['/order/createPointOrder.json', payGoods],
    ...anOrder,
  },
  {
    name: 'goods for points',
    page: '/packagesC/conversionDetail/main?id=546',
    steps: ['立即购买', '确认', '支付'],
    calls: ['/order/createPointOrder.json', payGoods],
    ...anOrder,
  },
  {
    name: 'a member’s gift',
    page: '/packagesD/mamberExchange/main',
    steps: [['兑奖', 0], '立即购买', '确认', '支付'],
    calls: ['/order/createPointOrder.json', payGoods],
    ...anOrder,
  },
  {
    name: 'a prize',
    page: '/packagesG/lotteryExchange/main',
    steps: [['兑奖', 0], '立即购买', '确认', '支付'],
    calls: ['/order/createPointOrder.json', payGoods],
    ...anOrder,
  },
  {
    name: 'a group buy',
    page: '/packagesC/conversionDetail/main?id=621',
    steps: ['开团', '确认', '支付'],
    calls: ['/order/createGroupOrder.json', payGoods],
    ...anOrder,
  },
  {
    name: 'a cart',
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
    page: id => `/packagesC/exchangeOrderDetail/main?id=${id}`,
    steps: ['去支付'],
    calls: [payGoods],
    ...aPayment,
  },
  {
    name: 'a vending machine',
    before: () => control('setWallet', { phone: customer, balance: 5 }),
    page: '/packagesC/codeDin/main?amount=19.9&orderId=7788',
    steps: ['去支付'],
    calls: ['/order/payAndCreateMachineOrder.json'],
    ...anOrder,
  },
  {
    name: 'a refund of goods',
    before: makeOrder({ balance: 50 }),
    page: id => `/packagesC/exchangeOrderDetail/main?id=${id}`,
    steps: ['申请退款', '货物状态', '未收到货', '确认', '退款原因', '质量问题', '确认', '提交'],
    calls: ['/order/saveOrderReturn.json'],
    thanks: '提交成功',
    count: countRefunds,
  },
]
