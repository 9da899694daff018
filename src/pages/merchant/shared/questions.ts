import type { Question } from '@/host'
import { thinkTwice } from '@/pages/common/orders/thinkTwice'

export const agreeQuestion = thinkTwice('确定要同意退款吗？')
export const refuseQuestion = thinkTwice('确定要拒绝退款吗？')
export const verifyQuestion: Question = { text: '不可恢复！确定要核销此订单？', cancelText: '再想想' }

/** A record tells that it is used up, but not by whom: the customer may have been served already. */
export const foundDone = (state: string): Question => ({
  title: '没有收到答复',
  text: `${state}，但无法确定是否为本次操作，请与同事核对。`,
  confirmText: '我知道了',
  cancellable: false,
})

export const foundVerified = foundDone('该订单现已核销')
