import { CircleCheck, CircleX, Clock } from '@lucide/vue'
import type { Id } from '@/backend/records/basics'
import type { OrderedDish } from '@/backend/records/common/meals'
import { foodTypes, isOneOf, type OrderStatus, orderStatus } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import type { Tone } from '@/components/Status.vue'
import { appEvent, onUnload, openPage } from '@/host'

/** What decides how a meal order is named, and what can be done with it. */
export type MealState = Pick<
  OrderInfo,
  'orderNum' | 'status' | 'foodType' | 'refundStatus' | 'hostOrderFlag' | 'mealPreparationFlag' | 'diningNum'
>

export type Meal = MealState & { id: Id }

const { unpaid, paid, accepted, shipped, done, reviewed, cancelled, refunding, refunded } = orderStatus

/** The rows of some filters come without a status. */
export const isAt = ({ status }: { status?: number }, ...statuses: OrderStatus[]) =>
  isOneOf(status, ...statuses)

export type MealKind = 'bill' | 'table' | 'delivery' | 'pickUp'

const kinds: Record<string, MealKind> = {
  [foodTypes.table]: 'table',
  [foodTypes.delivery]: 'delivery',
  [foodTypes.pickUp]: 'pickUp',
}

export const kindOf = ({ foodType = foodTypes.bill }: Pick<Meal, 'foodType'>) => kinds[foodType] ?? 'bill'

/** A bill has none. */
export const hasDishes = ({ orderExtList }: OrderInfo) => Boolean(orderExtList?.length)

/** What a checkout shows of its dishes, to tell whether they have changed. Their rows may hold more, such as the stock. */
export const shownDishes = (rows: OrderedDish[] = []) =>
  rows.map(({ shopGoodsName, skuAttrVal, price, num }) => [shopGoodsName, skuAttrVal, price, num])

/** An order that was added at a table is paid and handled with the table's first. */
export const isAddOn = (order: Meal) => kindOf(order) === 'table' && order.hostOrderFlag !== 1

export type StatusTexts = Record<string, string>

const always = { [unpaid]: '待付款', [done]: '已完成', [cancelled]: '已关闭' }
const refunds = { [refunding]: '退款中', [refunded]: '已关闭' }
const served = { ...always, [accepted]: '已接单', [reviewed]: '已评价' }
const takenAway = { ...served, ...refunds, [paid]: '已付款' }

/** What a status is called: on the restaurant's own list by the kind of order, elsewhere by the page. */
export const statusTexts: Record<MealKind | 'mall' | 'counter' | 'reception', StatusTexts> = {
  table: served,
  delivery: takenAway,
  pickUp: takenAway,
  bill: { ...always, ...refunds, [paid]: '已付款', [reviewed]: '已评价' },
  mall: { ...always, ...refunds, [accepted]: '已接单', [paid]: '已支付' },
  counter: { ...always, ...refunds, [accepted]: '已接单', [paid]: '待核销', [shipped]: '已发货' },
  reception: { ...served, ...refunds, [paid]: '待核销' },
}

export const statusText = (order: Meal, texts = statusTexts[kindOf(order)]) => texts[order.status]

export function toneOf(order: { status?: number }): Tone {
  if (isAt(order, cancelled, refunded)) return 'closed'
  return isAt(order, unpaid, paid, accepted, shipped, refunding) ? 'pending' : 'good'
}

export const statusIcon = (order: { status?: number }) => {
  if (isAt(order, cancelled, refunded)) return CircleX
  return isAt(order, unpaid, refunding) ? Clock : CircleCheck
}

/** Opens any order. By default the restaurant's list follows when the order is dealt with; a mall has its own. */
export const openAtCounter = ({ id }: { id: Id }, from?: 'mall') =>
  openPage('/packagesB/storeHandling/main', { id, ...(from && { from }) })

/** Opens the page on which staff handle an order of its kind. */
export function openMeal(order: Pick<Meal, 'foodType' | 'status'> & { id: Id }, { scanned = false } = {}) {
  const { id, foodType, status } = order
  if (kindOf(order) === 'bill')
    return openPage('/packagesB/storeHandling/main', { id, ...(scanned && { hexiaoFlag: true }) })
  const query = { id, orderType: Number(foodType) - 1, orderStatus: status }
  return openPage('/packagesH/orderDetailByTS/main', { ...query, ...(scanned && { from: 'saocode' }) })
}

/** What a closing page tells the restaurant's list: the order's status, or -1 for "read it again". */
export const handBack = appEvent<{ orderDetailOrderType: number; orderDetailOrderNum: string }>()

export const handBackOnClose = (shown: () => Pick<Meal, 'status' | 'orderNum'> | undefined) =>
  onUnload(() => {
    const order = shown()
    if (order)
      handBack.emit({ orderDetailOrderType: Number(order.status), orderDetailOrderNum: order.orderNum })
  })
