/*
 * Describes, as data, the ways in which shops and customers move money, points, vouchers or stock,
 * and exports them as one list. Each entry holds a preparation, a starting page, the taps and
 * inputs, the calls that change something, and functions that count the sandbox's records. The
 * preparation comes first, since its result may be the id from which the page's address is built.
 * The counts read the sandbox's own lists, so they tell what really happened and not what the app
 * shows. Shop roads and customer roads are kept apart so that each group can be given its phone at
 * the end.
 */
import { findOrderingInfo, ordering as orderStock } from '@/backend/purchasing'
import { ordering as orderDish } from '@/backend/restaurants'
import { createOrder } from '@/backend/tableService'
import { asUser, commit } from '@/session'
import { vouchers } from '../../sandbox/subjects/common/coupons/vouchers'
import { orders } from '../../sandbox/subjects/common/orders/ledger'
import { entries, withdrawals } from '../../sandbox/subjects/common/people/wallet'
import { heldCards } from '../../sandbox/subjects/member/cards/held'
import { payouts } from '../../sandbox/subjects/merchant/payouts/account'
import { goodsList } from '../../sandbox/subjects/outlet/restock/catalogue'
import { choosePictures } from './chooseFiles'
import { control } from './openApp'

/** A text to tap, with its place among equal ones; or fields to fill. */
export type Step = string | [text: string, nth: number] | Record<string, string>

/** One way to move money, points, vouchers or stock. */
export interface Road {
  name: string
  /**
   * Optional because the groups below leave it out; `roads` fills it in.
   */
  phone?: string
  /** What is there before the user sets out. May return the id that `page` needs. */
  before?(): Promise<unknown>
  /** Returns the address at which the steps begin. */
  page: string | ((id: unknown) => string | Promise<string>)
  /**
   * Order matters: a later text may appear only after an earlier tap. The number in a pair counts
   * from 0, so `['购票', 0]` means the first of several equal texts.
   */
  steps: Step[]
  /** The calls that change something, in their order. */
  calls: string[]
  /** What the app says when it is done. */
  thanks?: string
  /** How many of its records the sandbox holds. */
  count(): number
  /** How many of them are paid, where that is a second step. */
  paid?(): number
}

const customer = '13800000021'
/**
 * Goes to each road in `ofShops` that names no phone of its own.
 */
const manager = '13800000001'

const countOrders = () => orders().length
/**
 * An order counts as paid once its `payTime` is truthy. Three orders of which one has a `payTime`
 * give 1 here and 3 in `countOrders`.
 */
const countPaid = () => orders().filter(({ payTime }) => payTime).length
/**
 * Gives back a function, so the entries are read at the moment of counting and not when the list
 * is built.
 */
const countEntries = (typeName: string) => () => entries().filter(one => one.typeName === typeName).length
/**
 * Counts refunds, not refunded orders: two orders with two refunds and none give 2.
 */
const countRefunds = () => orders().flatMap(({ refunds }) => refunds).length

/**
 * For roads that create an order and pay for it, where an order could be made and yet stay unpaid.
 * The two counts tell these cases apart.
 */
const anOrder = { count: countOrders, paid: countPaid, thanks: '支付成功' }
/**
 * For roads where something to pay exists beforehand: a new payment shows in the paid orders, so
 * `count` itself looks at those.
 */
const aPayment = { count: countPaid, thanks: '支付成功' }

/**
 * The outer call only notes the fields; the order is made when the inner function runs as
 * `before`. The fields are spread after the phone, so they could replace it. Only the id is passed
 * on, for `page` to put into the address.
 */
const makeOrder = (order: object) => async () =>
  (await control('makeOrder', { phone: customer, ...order })).id
/**
 * Orders three of dish 712 at shop 301, the shop that the delivery's address names in `data=301`.
 */
const addDishes = () => asUser(orderDish, { shopId: 301, shopGoodsId: 712, num: 3, flag: 1 })
/**
 * Must stand above `ofCustomers`, whose address for the meal eaten in is built from it as soon as
 * the module loads.
 */
const dishes = [{ goodsId: 712, name: '油焖春笋', price: 36, stock: 2, allStock: 200, purchase: 0 }]
const payMeal = '/order/payFoodOrder.json'
const payGoods = '/order/payPointOrder.json'

const ofShops: Road[] = [
  {
    name: 'a restock order',
    // The catalogue is read only when this runs. Its first variant is taken, and the optional
    // chaining turns an empty catalogue into an undefined id instead of an error here.
    before: () => orderStock({ skuId: goodsList()[0]?.skuList[0]?.id, flag: 1, stock: 1 }),
    // Needs the stock ordered in `before`. The answer must be in the store before the page opens,
    // because the address has no parameters to load it by.
    async page() {
      commit('setShoppingCartPlaceOrder', (await findOrderingInfo()).data)
      return '/subShopPages/pages/shoppingCartOrder/index'
    },
    steps: ['下单'],
    calls: ['/dealer/createCartOrder.json'],
    thanks: '下单成功',
    count: countOrders,
  },
  {
    name: 'a withdrawal',
    page: '/subShopPages/pages/balance/submitApplicat',
    steps: [
      {
        请输入银行卡持有人: '林晓棠',
        请输入银行名称: '江岸银行',
        请输入银行卡号: '6222',
        请输入提现金额: '77',
      },
      '提交申请',
    ],
    calls: ['/user/addWithdrawal.json'],
    thanks: '提交成功',
    count: () => withdrawals().length,
  },
  {
    name: 'an equity top-up',
    // Comes before the steps so that the picture is arranged by the time '0/1' is tapped.
    before: async () => choosePictures('a.png'),
    page: '/subShopPages/pages/balanceEquity/index',
    steps: ['充值', { 请输入费用金额: '77' }, '0/1', '提交申请'],
    calls: ['/userBalance/balanceApplication.json'],
    thanks: '提交成功',
    // Takes in entries of all types, unlike `countEntries`, which the customer's top-up uses.
    count: () => entries().length,
  },
  {
    name: 'a payout',
    page: '/packagesA/withdrawal/main?shopId=401',
    steps: [{ 请输入提现金额: '77' }, '提交', { 交易密码: '246810' }, '确认'],
    calls: ['/shop/shopReplyTx.json'],
    thanks: '提现申请已提交',
    count: () => payouts().length,
  },
  {
    name: 'a gift of vouchers',
    page: '/packagesA/forGive/main?shopId=201&navs=4',
    steps: [['赠送', 0], { 用户电话号码: customer }, '确定', '确定'],
    calls: ['/voucher/sendUserVoucher.json'],
    thanks: '赠送成功',
    // The receiver is the customer, so the list is not narrowed to the manager.
    count: () => vouchers().length,
  },
]

const ofCustomers: Road[] = [
  {
    name: 'one goods',
    page: '/packagesC/conversionDetail/main?id=502',
    steps: ['立即购买', '确认', '支付'],
    calls: ['/order/createPointOrder.json', payGoods],
    ...anOrder,
  },
  {
    name: 'a cart',
    // The cart is filled first and the limit on the balance set next. Neither result is returned,
    // as the cart's address needs no id.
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
    // The order was made with status 0 for the same customer who walks this road.
    page: id => `/packagesC/exchangeOrderDetail/main?id=${id}`,
    steps: ['去支付'],
    calls: [payGoods],
    ...aPayment,
  },
  {
    name: 'a vending machine',
    // Less than the 19.9 in the address: the balance of 5 falls 14.9 short of the price.
    before: () => control('setWallet', { phone: customer, balance: 5 }),
    page: '/packagesC/codeDin/main?amount=19.9&orderId=7788',
    steps: ['去支付'],
    calls: ['/order/payAndCreateMachineOrder.json'],
    ...anOrder,
  },
  {
    name: 'a top-up',
    page: '/packagesA/recharge/main',
    steps: ['充500元', '立即充值', '确定'],
    calls: ['/userBalance/buyBalance.json'],
    thanks: '充值成功',
    count: countEntries('充值'),
  },
  {
    name: 'a card',
    page: '/packagesD/interestsCard/main',
    steps: ['去购买'],
    calls: ['/equityCard/buyEquityCard.json'],
    thanks: '购买成功',
    count: () => heldCards().length,
  },
  {
    name: 'the day’s sign-in',
    page: '/packagesD/signIn/main',
    steps: ['签到'],
    calls: ['/usersign/userSign.json'],
    thanks: '并获赠',
    count: countEntries('每日签到'),
  },
  {
    name: 'a coupon',
    page: '/packagesB/discountDetail/main?id=22',
    steps: ['领取'],
    calls: ['/voucher/addUserVoucher.json'],
    thanks: '领取成功',
    count: () => vouchers().length,
  },
  {
    name: 'a bill',
    page: '/packagesB/giveMoney/main?id=301',
    steps: [{ 请询问服务员后输入: '60' }, '去支付'],
    calls: ['/order/payAndCreateFoodOrder.json'],
    ...anOrder,
  },
  {
    name: 'a bill from the balance',
    page: '/packagesB/giveMoney/main?id=301',
    steps: [{ 请询问服务员后输入: '60' }, '当前余额', '去支付'],
    calls: ['/order/payAndCreateFoodOrder.json'],
    ...anOrder,
  },
  {
    name: 'a meal eaten in',
    page: `/packagesB/sureDin/main?shopId=301&orderObj=${encodeURIComponent(JSON.stringify(dishes))}`,
    steps: ['当前余额', '去支付'],
    calls: ['/order/createFoodOrder.json', payMeal],
    ...anOrder,
  },
  {
    name: 'a delivery',
    before: addDishes,
    page: '/packagesB/takeSureOrder/main?data=301&orderDishesType=1',
    steps: ['去支付'],
    calls: ['/takeOut/createOrder.json', payMeal],
    ...anOrder,
  },
  {
    name: 'a table’s dishes',
    // Table 30106 appears here and in the commit below; the two must change together.
    before: () => control('addTableDish', { tableId: 30106, shopGoodsId: 712, num: 1 }),
    // The table reaches the page through the store, so the commit has to come before the address
    // is returned.
    page() {
      commit('setTsTableId', 30106)
      return '/packagesH/sureFoodTypeByTS/main'
    },
    steps: ['确认提交'],
    calls: ['/table/createOrder.json'],
    count: countOrders,
  },
  {
    name: 'a table’s bill',
    // First a dish, then an order from that table. The order is there before the user sets out, so
    // the road counts payments and passes the `orderId` on to the address.
    async before() {
      await control('addTableDish', { tableId: 30106, shopGoodsId: 712, num: 1 })
      return (await asUser(createOrder, { id: 30106, remarks: '' })).orderId
    },
    page: id => `/packagesH/orderDishesByTSFather/main?orderId=${id}`,
    steps: ['去支付'],
    calls: [payMeal],
    ...aPayment,
  },
  {
    name: 'a meal paid later',
    before: makeOrder({ kind: 'meal', shopId: 301, status: 0 }),
    page: id => `/packagesB/readyToPay/main?id=${id}`,
    steps: ['去支付'],
    calls: [payMeal],
    ...aPayment,
  },
  {
    name: 'a ticket',
    page: '/packagesH/cinemaIndex/main?id=1',
    steps: ['明天', ['购票', 0], '3排4座', '确认选座', '去支付'],
    calls: ['/yy/createMovieOrder.json', '/yy/payMovieOrder.json'],
    ...anOrder,
    thanks: '购票成功',
  },
  {
    name: 'a refund of goods',
    before: makeOrder({ balance: 50 }),
    // The choices are made one after the other: '货物状态' and '退款原因' are each followed by an option
    // and its own '确认', and '提交' comes last.
    page: id => `/packagesC/exchangeOrderDetail/main?id=${id}`,
    steps: ['申请退款', '货物状态', '未收到货', '确认', '退款原因', '质量问题', '确认', '提交'],
    calls: ['/order/saveOrderReturn.json'],
    thanks: '提交成功',
    count: countRefunds,
  },
  {
    name: 'a refund of a meal',
    before: makeOrder({ kind: 'meal', shopId: 301 }),
    // A refund leaves the number of orders as it was, which is why `countRefunds` is used.
    page: id => `/packagesB/applyToRefund/main?id=${id}`,
    steps: ['提交'],
    calls: ['/order/saveOrderReturn.json'],
    thanks: '提交成功',
    count: countRefunds,
  },
]

/**
 * The phone stands before the spread, so it is a default that a road's own phone replaces. 'a
 * payout' names none and gets 13800000001; 'a coupon' gets 13800000021. A road with `phone:
 * undefined` written out would lose the default. The entries are copied, and the shops' roads come
 * first.
 */
export const roads = [
  ...ofShops.map(road => ({ phone: manager, ...road })),
  ...ofCustomers.map(road => ({ phone: customer, ...road })),
]
