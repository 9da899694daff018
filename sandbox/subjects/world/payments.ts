import { type Controls, newId, now, part, refuse, text } from '../../core'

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

export const controls: Controls = {
  settlePayment: {
    about: '用户在支付窗口里付款',
    example: { packageVal: 'prepay_id=100001' },
    run({ params }) {
      const settle = open().get(text(params.packageVal)) ?? refuse('支付单不存在或已支付')
      settle()
      open().delete(text(params.packageVal))
    },
  },
}
