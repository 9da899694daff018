import { orders } from '../../../sandbox/subjects/common/orders/ledger'
import { control } from '../openApp'

/** A text to tap, with its place among equal ones; or fields to fill, which may be known only then. */
export type Step = string | [text: string, nth: number] | Fields | (() => Promise<Fields>)
type Fields = Record<string, string>

/** One way to move money, points, vouchers or stock. */
export interface Road {
  name: string
  /** By default the customer's. */
  phone?: string
  /** What is there before the user sets out. May return the id that `page` needs. */
  before?(): Promise<unknown>
  /** Returns the address at which the steps begin. */
  page: string | ((id: unknown) => string | Promise<string>)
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

export const customer = '13800000021'
export const countOrders = () => orders().length
const countPaid = () => orders().filter(({ payTime }) => payTime).length
export const countRefunds = () => orders().flatMap(({ refunds }) => refunds).length

export const anOrder = { count: countOrders, paid: countPaid, thanks: '支付成功' }
export const aPayment = { count: countPaid, thanks: '支付成功' }

export const makeOrder = (order: object) => async () =>
  (await control('makeOrder', { phone: customer, ...order })).id
