import { type Controls, later, newId, now, number, part, refuse, text } from '../../core'

const open = part(() => new Map<string, () => void>())
const booking = part(() => ({ ms: 1500 }))

/**
 * What opens the app's payment sheet. `check` may refuse when the user pays there. The server hears of the payment
 * a moment later than the user: then `book` runs, and where that refuses, the money has gone back.
 */
export function paymentSheet(book: () => void, check?: () => void) {
  const packageVal = `prepay_id=${newId()}`
  open().set(packageVal, () => {
    check?.()
    later(booking().ms, book)
  })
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
      const pay = open().get(text(params.packageVal)) ?? refuse('支付单不存在或已支付')
      pay()
      open().delete(text(params.packageVal))
    },
  },
  bookingTime: {
    about: '此后的付款要过多少毫秒才入账',
    example: { ms: 8000 },
    run({ params }) {
      booking().ms = number(params.ms)
    },
  },
}
