/** How an order is to be paid. */
export interface PayParams {
  /** 1 when the server has settled the order by itself; any other opens the payment sheet with `pay`. */
  payFlag: number
  pay?: {
    appId?: string
    timeStamp: string
    packageVal: string
    nonceStr: string
    signType: string
    paySign: string
  }
}
