/** The statuses that all kinds of order share; each kind uses those that it needs. */
export const orderStatus = {
  unpaid: 0,
  paid: 1,
  shipped: 2,
  signed: 3,
  done: 4,
  verified: 5,
  cancelled: 6,
  exchanging: 7,
  /** Of a meal, which is never exchanged. */
  reviewed: 7,
  exchanged: 8,
  refunding: 9,
  refunded: 10,
  accepted: 11,
  toDiscuss: 12,
  toQuote: 13,
  transferring: 14,
} as const

/** `orderType` in the calls that list, verify and refund orders. */
export const orderTypes = { meals: 1, goods: 2, vending: 3 } as const

/** `orderType` in the calls for balances and points settings, which number the kinds differently. */
export const paymentScopes = { meals: 1, goods: 2, parking: 3, vending: 4, activity: 5, cinema: 6 } as const

/** How a meal is had. */
export const foodTypes = { bill: 2, table: 6, delivery: 7, pickUp: 8 } as const

export type OrderStatus = (typeof orderStatus)[keyof typeof orderStatus]
export type OrderType = (typeof orderTypes)[keyof typeof orderTypes]
export type PaymentScope = (typeof paymentScopes)[keyof typeof paymentScopes]

export const isOneOf = (status: number | undefined, ...codes: OrderStatus[]) =>
  codes.some(code => code === status)
