import { type Handlers, newId, now, part, refuse, text } from '../core'

const open = part(() => new Map<string, () => void>())

/** What opens the app's payment sheet; `settle` runs when the user has paid there. */
export function paymentSheet(settle: () => void) {
  const packageVal = `prepay_id=${newId()}`
  open().set(packageVal, settle)
  const timeStamp = String(Math.floor(now().getTime() / 1000))
  return {
    appId: 'sandbox',
    timeStamp,
    packageVal,
    nonceStr: packageVal,
    signType: 'MD5',
    paySign: 'sandbox',
  }
}

export const controls: Handlers = {
  /** The user pays on the sheet that was opened with this `packageVal`. */
  settlePayment({ params }) {
    const settle = open().get(text(params.packageVal)) ?? refuse('支付单不存在或已支付')
    settle()
    open().delete(text(params.packageVal))
  },
}
