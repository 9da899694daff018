/*
 * Moves an after-sale request from waiting to handling to completed, and supplies the buttons that
 * do so. A step rereads the request, sends the new status if the server still has the one shown,
 * and then emits the changed request through `requestChanged`. The buttons depend on the status of
 * the request they are given, so they must be asked for again after a change.
 */
import { getAfterSalesServiceById, updateStatus } from '@/backend/backOffice'
import type { Id } from '@/backend/records/basics'
import type { AfterSale } from '@/backend/records/outlet/afterSales'
import { Failed, needed, notSentYet } from '@/backend/reply'
import type { StatusLook } from '@/components/Status.vue'
import { useWrite } from '@/composables/useWrite'
import { appEvent, type Question, toast } from '@/host'
import { callPhone } from '@/platform/phone'
import { asUser } from '@/session'

const waiting = 1
const handling = 2
const completed = 3
const cancelled = 4

export const statuses: Record<number, StatusLook> = {
  [waiting]: { text: '待处理', tone: 'pending' },
  [handling]: { text: '处理中', tone: 'pending' },
  [completed]: { text: '已完成', tone: 'good' },
  [cancelled]: { text: '已取消', tone: 'closed' },
}

export const readRequest = async (id?: Id) =>
  needed((await asUser(getAfterSalesServiceById, { id })).afterSalesService)

/** The list hears it from the detail page too: a stale card would offer to reopen what has been completed. */
export const requestChanged = appEvent<AfterSale>()

const tell = (request: AfterSale) => void requestChanged.emit(request)

/** A server that takes every step would reopen what a colleague has completed since the card was read. */
async function checkUnchanged({ id, status }: AfterSale) {
  // If this read fails, no update has gone out yet, so its failure is caught here, apart from one
  // of the update itself.
  const now = await readRequest(id).catch(notSentYet)
  if (now.status === status) return
  toast(`该售后${statuses[now.status]?.text}`)
  // Throwing keeps `send` from reaching `updateStatus`: a card with status 1 whose request is now
  // 4 shows 该售后已取消 and sends nothing.
  throw new Failed()
}

const useStep = (status: number, words?: { question: Question; doneText: string }) =>
  useWrite({
    key: ({ id }: AfterSale) => id,
    question: words?.question,
    async send(request: AfterSale) {
      await checkUnchanged(request)
      return asUser(updateStatus, { id: request.id, status })
    },
    // When the outcome is unknown, the step counts as done if the server has the status it was to
    // set.
    lookUp: async ({ id }) => (await readRequest(id)).status === status,
    done(_, request) {
      if (words) toast(words.doneText, { icon: 'success', duration: 2000 })
      tell({ ...request, status, statusName: statuses[status]?.text })
    },
    // The request is read again and emitted after a failure too, so that a stale card takes on the
    // state that stopped the step.
    failed: async ({ id }) => tell(await readRequest(id)),
  })

/** Gives the buttons of a request, on its card and on its page. */
export function useRequestButtons() {
  const takeOn = useStep(handling)
  const complete = useStep(completed, {
    question: { title: '提示', text: '确定该售后订单已完成吗？' },
    doneText: '状态已更新',
  })

  // Dials before the step, so the call does not wait for the server. Without a number the request
  // is neither phoned nor taken on.
  function contact(request: AfterSale) {
    if (!request.phone) return toast('客户没有留下手机号码')
    callPhone(request.phone)
    if (request.status === waiting) return takeOn.act(request)
  }

  // Status 1 gives 联系客户 as the main button, status 2 adds 完成售后 as the main one, and 3 and 4 leave
  // a plain 联系客户.
  return (request: AfterSale) => [
    { text: '联系客户', main: request.status === waiting, press: () => contact(request) },
    ...(request.status === handling
      ? [{ text: '完成售后', main: true, press: () => complete.act(request) }]
      : []),
  ]
}
