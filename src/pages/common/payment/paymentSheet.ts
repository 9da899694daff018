import type { PayParams } from '@/backend/records/common/payments'
import { openOverlays } from '@/platform/overlay'
import { type PaymentParams, pay, type SheetAnswer } from '@/platform/payment'

const patience = 5 * 60_000

/** Returns what opens the sheet, from the nested answer or the flat one. */
export function sheetParamsIn(answer: PayParams): PaymentParams | undefined {
  const { appId, timeStamp = '', nonceStr = '', signType = '', paySign } = answer.pay ?? answer
  const prepaid = answer.pay?.packageVal ?? answer.package
  if (prepaid && paySign) return { appId, timeStamp, nonceStr, package: prepaid, signType, paySign }
}

/** Waits until the sheet answers, or the user is back without its answer. A late answer still fills `answer`. */
export function showSheet(params: PaymentParams) {
  const sheet: { answer?: SheetAnswer } = {}
  const overlaysBefore = openOverlays()

  return new Promise<typeof sheet>(resolve => {
    function end() {
      clearInterval(timer)
      document.removeEventListener('visibilitychange', endIfBack)
      resolve(sheet)
    }
    // A sheet that is drawn within the app is still there when the user comes back.
    function endIfBack() {
      if (!document.hidden && openOverlays() <= overlaysBefore) end()
    }
    const timer = setInterval(endIfBack, patience)
    document.addEventListener('visibilitychange', endIfBack)
    void pay(params).then(answer => {
      sheet.answer = answer
      end()
    })
  })
}
