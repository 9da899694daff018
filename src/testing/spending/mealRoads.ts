/*
 * Lists the ways to pay for meals: bills typed in by hand, dishes eaten in or delivered, dishes
 * ordered at a table, and orders that wait for payment or are refunded. What a page needs reaches
 * it by one of three ways: in its address, through the session's store, or as the id that `before`
 * returns.
 */
import { ordering as orderDish } from '@/backend/restaurants'
import { createOrder } from '@/backend/tableService'
import { asUser, commit } from '@/session'
import { control } from '../openApp'
import { anOrder, aPayment, countOrders, countRefunds, makeOrder, type Road } from './road'

/**
 * Runs when the road is set out on, not when the list is built.
 */
const addDishes = () => asUser(orderDish, { shopId: 301, shopGoodsId: 712, num: 3, flag: 1 })
/**
 * Travels inside the address of the meal eaten in, so it must stay plain JSON data and be declared
 * above the list, which reads it while loading.
 */
const dishes = [{ goodsId: 712, name: '油焖春笋', price: 36, stock: 2, allStock: 200, purchase: 0 }]
const payMeal = '/order/payFoodOrder.json'

export const mealRoads: Road[] = [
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
    // The table id must equal the one committed in `page`, or the page would look at another
    // table.
    before: () => control('addTableDish', { tableId: 30106, shopGoodsId: 712, num: 1 }),
    // The address carries no table, so the id is committed before the address is returned and the
    // page opens.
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
    // The dish has to be on the table before the order is created from it. `setOut` counts after
    // this, so the order made here is no part of the gain; what must grow by one is the number of
    // paid orders.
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
    // The order exists already with status 0, hence `aPayment` and not `anOrder`.
    page: id => `/packagesB/readyToPay/main?id=${id}`,
    steps: ['去支付'],
    calls: [payMeal],
    ...aPayment,
  },
  {
    name: 'a refund of a meal',
    before: makeOrder({ kind: 'meal', shopId: 301 }),
    // The refund is added to the order made in `before`, so counting orders would show no change.
    page: id => `/packagesB/applyToRefund/main?id=${id}`,
    steps: ['提交'],
    calls: ['/order/saveOrderReturn.json'],
    thanks: '提交成功',
    count: countRefunds,
  },
]
