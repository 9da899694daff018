import { shallowRef } from 'vue'
import { ignoreFailed } from '@/backend/reply'
import { ask, toast, whileSending } from '@/host'
import { tellChange } from '@/pages/common/orders/orderChanges'
import { thinkTwice } from '@/pages/common/orders/thinkTwice'
import { agreeQuestion } from '../shared/questions'
import { type Amounts, objectionTo, type RefundRequest, readAmounts, useRefundAnswers } from './refundAnswers'

/** Refunds as a list answers them: the shop sees what is asked for, and may name other amounts. */
export function useRefundForm() {
  const { agree, refuse } = useRefundAnswers('确认成功,(订单状态可能会有延迟，请耐心等等)')
  const shown = shallowRef<{ request: RefundRequest; asked: Amounts }>()

  async function confirmRefunding(request: RefundRequest) {
    const asked = await whileSending(readAmounts(request), '加载中').catch(ignoreFailed)
    // The buyer may have taken it back since the row was read.
    if (!asked) return tellChange(request.order.id)
    if (asked.price || asked.balance) shown.value = { request, asked }
    else await agree(request, { question: thinkTwice('退款只有积分，确定要同意退款吗？'), amounts: asked })
  }

  async function refundSubmit(amounts: Amounts) {
    const form = shown.value
    if (!form || !(await ask(agreeQuestion))) return
    const objection = objectionTo(amounts, form.asked, form.request.order)
    if (objection) return toast(objection)
    await agree(form.request, { amounts })
    shown.value = undefined
  }

  return { shown, confirmRefunding, refundSubmit, refuse }
}
