import { type Controls, later, newId, now, number, part, refuse, text, yuan } from '../../../core'

const open = part(() => new Map<string, { amount: number; pay(): void }>())
const booking = part(() => ({ ms: 1500 }))
const sheet = part(() => ({ manner: '' }))

/**
 * What opens the app's payment sheet for an amount in fen. `check` may refuse when the user pays there. The server hears
 * of the payment a moment later than the user: then `book` runs, and where that refuses, the money has gone back.
 */
export function paymentSheet(amount: number, book: () => void, check?: () => void) {
  const packageVal = `prepay_id=${newId()}`
  open().set(packageVal, {
    amount,
    pay() {
      check?.()
      later(booking().ms, book)
    },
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

/** A pay answer in its flat form: what opens the sheet stands beside the flag. */
export function flat(
  { payFlag, pay }: { payFlag: number; pay?: ReturnType<typeof paymentSheet> },
  orderId?: number,
) {
  if (!pay) return { payFlag, orderId }
  const { appId, packageVal, ...signed } = pay
  return { payFlag, orderId, ...signed, package: packageVal }
}

const sheetOf = (packageVal: unknown) => open().get(text(packageVal)) ?? refuse('支付单不存在或已支付')

export const controls: Controls = {
  paymentAmount: {
    label: '查看应付金额',
    about: '支付窗口要付多少元',
    example: { packageVal: 'prepay_id=100001' },
    run: ({ params }) => ({ amount: yuan(sheetOf(params.packageVal).amount), ...sheet() }),
  },
  settlePayment: {
    label: '代用户付款',
    about: '用户在支付窗口里付款',
    example: { packageVal: 'prepay_id=100001' },
    run({ params }) {
      sheetOf(params.packageVal).pay()
      open().delete(text(params.packageVal))
    },
  },
  paymentSheet: {
    label: '让支付窗口像另一个应用',
    about: '此后的支付窗口像真的一样离开本应用',
    choices: {
      manner: { away: '回来后照常答复', silent: '回来后不答复', fails: '报告出错', '': '恢复原样' },
    },
    example: { manner: 'silent' },
    run({ params }) {
      sheet().manner = text(params.manner)
    },
  },
  bookingTime: {
    label: '设定入账时间',
    about: '此后的付款要过多少毫秒才入账',
    example: { ms: 8000 },
    run({ params }) {
      booking().ms = number(params.ms)
    },
  },
}
