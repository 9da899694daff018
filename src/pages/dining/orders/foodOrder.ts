/*
 * Decides by tables of rules which label and which buttons an order gets on each page. An entry
 * maps pages to rules, and `holds` tests the rule of the page at hand against the status, kind and
 * further condition of the order. `statusOn` takes the first label that holds, while `buttonsOn`
 * keeps each button that does. The order of the entries therefore matters: among labels it settles
 * which one wins, among buttons it is the order of display.
 */
import type { Id } from '@/backend/records/basics'
import { type OrderStatus, orderStatus } from '@/backend/records/common/orderCodes'
import type { OrderInfo } from '@/backend/records/common/orders'
import type { StatusLook } from '@/components/Status.vue'
import { isAt, kindOf, type MealKind, toneOf } from '@/pages/common/meals/mealOrder'
import { awaitsBooking } from '@/pages/common/payment/openPayments'

/** What a guest's pages need of a meal to name it and to act on it. */
export type FoodOrder = Pick<
  OrderInfo,
  'foodType' | 'refundFlag' | 'assess' | 'hostOrderFlag' | 'hostOrderId' | 'totalPoint' | 'vId'
> &
  Partial<Pick<OrderInfo, 'status' | 'balance' | 'shopId' | 'shopName' | 'shopImg'>> & { id: Id }

/** The list, the page of a bill, and the page of a meal that is served, delivered or picked up. */
export type OrderPage = 'list' | 'bill' | 'served'

/** Holds for an order at one of these statuses, and of one of these kinds; by default any. */
interface Rule {
  /**
   * The parts that are given must hold together; a part left out sets no condition.
   */
  at?: OrderStatus[]
  kinds?: MealKind[]
  when?(order: FoodOrder): boolean
}

/**
 * A page without a rule does not show the entry at all.
 */
type Rules = Partial<Record<OrderPage, Rule>>

const { unpaid, paid, accepted, shipped, done, cancelled, refunding, refunded } = orderStatus

/**
 * Meant to be spread into an entry. A page key written after the spread replaces the shared rule
 * for that page, so the spread has to come first.
 */
const everywhere = (rule: Rule): Rules => ({ list: rule, bill: rule, served: rule })
const exceptOnBill = (rule: Rule): Rules => ({ list: rule, served: rule })
const takenAway: MealKind[] = ['delivery', 'pickUp']
const verifiedByCode: MealKind[] = ['table', 'pickUp']

/** The guest has paid, and the server still counts the order as unpaid. */
export const isBeingBooked = ({ id, status }: Pick<FoodOrder, 'id' | 'status'>) =>
  status === unpaid && awaitsBooking({ kind: 'meal', target: id })

/**
 * Narrower than the status alone: while a payment is being booked this is false, which takes away
 * the buttons for paying and cancelling.
 */
export const isUnpaid = (order: FoodOrder) => order.status === unpaid && !isBeingBooked(order)

/**
 * Compares strictly, so an order whose `assess` is undefined is not offered a review.
 */
const isUnreviewed = ({ assess }: FoodOrder) => assess === 0
const isRefundable = ({ refundFlag }: FoodOrder) => refundFlag === 'Y'

/** The first that holds is shown. */
const labels: [text: string, Rules][] = [
  ['支付确认中', everywhere({ when: isBeingBooked })],
  ['待付款', everywhere({ at: [unpaid] })],
  ['待核销', { bill: { at: [paid] } }],
  ['已付款', { list: { at: [paid], kinds: ['bill', ...takenAway] } }],
  ['已付款', { served: { at: [paid], kinds: ['table', ...takenAway] } }],
  ['已付款', exceptOnBill({ at: [accepted], kinds: ['delivery'] })],
  ['待核销', exceptOnBill({ at: [accepted], kinds: verifiedByCode })],
  ['已发货', { served: { at: [shipped] } }],
  ['已完成', everywhere({ at: [done] })],
  ['退款中', everywhere({ at: [refunding] })],
  ['已关闭', everywhere({ at: [cancelled, refunded] })],
  // The rows of the reviewed filter may come without a status.
  ['已评价', { list: { when: ({ status, assess }) => status === undefined && assess === 1 } }],
  ['未评价', { list: { when: ({ status, assess }) => status === undefined && assess === 0 } }],
]

/**
 * The action `pay` appears twice, with different texts. The two never show together, since
 * `isUnpaid` excludes an order that `isBeingBooked`.
 */
const buttons = [
  {
    action: 'cancel',
    text: '取消订单',
    ...exceptOnBill({ when: isUnpaid, kinds: ['bill', ...takenAway] }),
    bill: { when: isUnpaid },
  },
  {
    action: 'pay',
    text: '去支付',
    main: true,
    ...everywhere({ when: isUnpaid }),
    list: { when: order => isUnpaid(order) && order.hostOrderFlag === 1 },
  },
  { action: 'pay', text: '查询支付结果', main: true, ...everywhere({ when: isBeingBooked }) },
  {
    action: 'askRefund',
    text: '申请退款',
    bill: { at: [paid], when: isRefundable },
    served: { at: [paid, accepted, done], kinds: takenAway, when: isRefundable },
  },
  {
    action: 'showCode',
    text: '出示核销码',
    main: true,
    list: {
      kinds: ['bill', ...verifiedByCode],
      // In the list, a bill shows its code once it is paid, the other kinds once they are
      // accepted. A table that is paid but not yet accepted gets no code there.
      when: order => isAt(order, kindOf(order) === 'bill' ? paid : accepted),
    },
    bill: { at: [paid] },
    served: { at: [paid, accepted], kinds: verifiedByCode },
  },
  {
    action: 'review',
    text: '去评价',
    list: { when: order => isUnreviewed(order) && !isAt(order, unpaid, cancelled, refunded) },
    bill: { at: [done], when: isUnreviewed },
    served: { at: [accepted, done], when: isUnreviewed },
  },
  {
    action: 'withdrawRefund',
    text: '取消退款',
    ...exceptOnBill({ at: [refunding], kinds: takenAway }),
    bill: { at: [refunding] },
  },
  {
    action: 'showRefund',
    text: '退款详情',
    ...everywhere({ at: [refunding, refunded] }),
    list: { at: [refunding, refunded], kinds: takenAway },
  },
] as const satisfies ({ action: string; text: string; main?: boolean } & Rules)[]

/**
 * Derived from the table, so a new action widens this type and the compiler points to typed
 * handlers that lack it.
 */
export type FoodAction = (typeof buttons)[number]['action']

/**
 * For example, `askRefund` on the served page needs a delivery or pick-up that is paid, accepted
 * or done, and refundable. The same order on the list fails at once, as that button has no rule
 * for the list.
 */
function holds(rules: Rules, page: OrderPage, order: FoodOrder) {
  const rule = rules[page]
  if (!rule) return false
  const { at, kinds, when } = rule
  return (!at || isAt(order, ...at)) && (!kinds || kinds.includes(kindOf(order))) && (!when || when(order))
}

/**
 * An order that is being booked also has the status unpaid; it reads 支付确认中 because that label
 * stands first. Where no label holds, as for a paid table in the list, the text is blank.
 */
export const statusOn = (page: OrderPage, order: FoodOrder): StatusLook => ({
  text: labels.find(([, rules]) => holds(rules, page, order))?.[0] ?? '',
  tone: toneOf(order),
})

export const buttonsOn = (page: OrderPage, order: FoodOrder) =>
  buttons.filter(button => holds(button, page, order))

/**
 * Counts a delivery from its acceptance on, and still when it is done; a paid one that waits for
 * acceptance has no rider yet.
 */
export const hasRider = (order: FoodOrder) => kindOf(order) === 'delivery' && isAt(order, accepted, done)
