import type { Question } from '@/host'

/** What every desk asks before a step that cannot be taken back. */
export const thinkTwice = (text: string): Question => ({ text, cancelText: '再想想', confirmText: '确认' })

export const agreeQuestion = thinkTwice('确定要同意退款吗？')
export const refuseQuestion = thinkTwice('确定要拒绝退款吗？')
export const verifyQuestion: Question = { text: '不可恢复！确定要核销此订单？', cancelText: '再想想' }
