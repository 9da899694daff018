import { vendor } from './vendor'

/** Signed by the server, and handed to the payment sheet as they are. */
export interface PaymentParams {
  appId?: string
  timeStamp: string
  nonceStr: string
  package: string
  signType: string
  paySign: string
}

/** Answers whether the user has paid: false when the sheet was cancelled or failed. */
export async function pay(params: PaymentParams): Promise<boolean> {
  try {
    return await (await vendor()).pay(params)
  } catch {
    return false
  }
}
