import type { Id } from './common'

/** A coupon that the user may receive. */
export interface VoucherOffer {
  id: number
  /** 1 an amount off, 2 a discount rate, 4 parking. */
  type: number
  minusMoney: number
  targetMoney: number
  rang?: string
  /** "1" when it also counts in the mall's shop. */
  rang1?: string
  /** "Y" while the user may receive it, "N" when they have. */
  getFlag?: string
  remanent?: number
}

declare module '../calls' {
  interface Calls {
    '/voucher/addUserVoucher.json': { asks: { vId: Id } }
  }
}
