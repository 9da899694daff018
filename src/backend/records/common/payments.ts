import type { Id } from '../basics'

/** Signed by the server, for the payment sheet. */
interface Signature {
  appId?: string
  timeStamp: string
  nonceStr: string
  signType: string
  paySign: string
}

/** How an order is to be paid: what opens the payment sheet stands under `pay`, or flat beside the flag. */
export interface PayParams extends Partial<Signature> {
  /** 1 when coupons, points and balance have settled the order, and no sheet is needed. */
  payFlag?: number
  orderId?: Id
  package?: string
  pay?: Signature & { packageVal: string }
}

declare module '../../calls' {
  interface Calls {
    /** `disCount` is the member's rate in tenths: 9.5 takes off 5 %. */
    '/user/getUserEquityCard.json': { answers: { disCount?: number } }
    /** JSON text of a list of `MallVoucher`s, or the empty text. */
    '/voucher/getUserCyVoucher.json': { answers: { UserVoucher?: string } }
  }
}

/** A voucher of the mall itself: priced by its own amount, and used alone. */
export interface MallVoucher {
  amount: number | string
  couponCode: string
  couponTypeName?: string
  beginDate?: string
  endDate?: string
  /** The least that must be spent; the server's to judge. */
  summary?: number | string
}
