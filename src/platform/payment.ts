import { NotSetUp, vendor } from './vendor'

/** Signed by the server, and handed to the payment sheet as they are. */
export interface PaymentParams {
  appId?: string
  timeStamp: string
  nonceStr: string
  package: string
  signType: string
  paySign: string
}

/** A sheet that has failed says nothing about the money. */
export type SheetAnswer = 'paid' | 'cancelled' | 'failed' | 'not set up'

/** Opens the payment sheet. That is another app as a rule, and it may never answer. */
export async function pay(params: PaymentParams): Promise<SheetAnswer> {
  try {
    return (await (await vendor()).pay(params)) ? 'paid' : 'cancelled'
  } catch (problem) {
    return problem instanceof NotSetUp ? 'not set up' : 'failed'
  }
}
