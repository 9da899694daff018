import { ignoreFailed } from '@/backend/reply'
import { AppDialog, ask, inform, isSending, openPage, replacePage, topPage, whileSending } from '@/host'
import { overlay } from '@/platform/overlay'
import { type Doubt, doubtsOf, endDoubt, findDoubt } from '@/session/doubts'
import { briefly } from '@/utils/briefly'
import DoubtDialog from './DoubtDialog.vue'

/** A kind of write that moves money, vouchers or stock. Its doubts are stored, and outlive page and restart. */
export interface Spending<Found = unknown> {
  /** Its name in storage, unique in the app. */
  kind: string
  /** What the user calls it: "提现". */
  name: string
  /** The page on which the user can see whether it was done. */
  records: { name: string; path: string }
  /** Returns the id of the newest record like the one in doubt. Unlike `lookUp`, it also works after a restart. */
  newest?(doubt: Pick<Doubt, 'target' | 'amount'>): Promise<Found>
  /** Whether the user need not hear of one that is done: it was given up since, or they have seen how it ended. */
  isSettled?(doubt: Pick<Doubt, 'target' | 'amount'>): Promise<boolean>
}

export const checking = '正在确认结果'
const title = '结果还不确定'

/** A reading as text, to be compared with a later one. */
export const clueOf = (reading: unknown) => JSON.stringify(reading || null)

/** "上一次提现（100元）" */
function earlier(spending?: Pick<Spending, 'name'>, doubt?: Pick<Doubt, 'amount'>) {
  const amount = doubt?.amount ? `（${doubt.amount}元）` : ''
  return `上一次${spending?.name ?? '提交'}${amount}`
}

/** Says that an earlier sending has turned up; `rest` tells what became of the present one. */
export const tellEarlierDone = (
  rest: string,
  spending?: Pick<Spending, 'name'>,
  doubt?: Pick<Doubt, 'amount'>,
) => inform({ text: `${earlier(spending, doubt)}已经生效${rest}。` })

/** Tells of an earlier one that is done, and returns whether the user wants another. Only an answer ends the doubt. */
export async function askForAnother(spending: Spending, doubt: Doubt) {
  const { name, records } = spending
  const looks = await overlay<boolean>(AppDialog, {
    show: true,
    text: `${earlier(spending, doubt)}已经生效，结果请到${records.name}查看。`,
    cancelText: `再次${name}`,
    confirmText: '去查看',
  })
  // The phone's back key is no answer.
  if (looks === undefined) return false
  endDoubt(doubt.kind, doubt.target)
  if (looks) replacePage(records.path)
  return !looks
}

/** After a sending without an answer: offers the way to its records. */
export async function offerRecords({ name, path }: Spending['records']) {
  const text = `没有收到答复，这次提交可能已经生效。请先到${name}查看，不要重复提交。`
  if (await ask({ title, text, cancelText: '稍后', confirmText: '去查看' })) openPage(path)
}

/** Asks whether to go on although an earlier sending may still arrive. */
export function askToGoOn(confirmText: string, spending?: Spending, doubt?: Doubt) {
  const text = `${earlier(spending, doubt)}没有收到答复，可能已经生效，也可能稍后才生效。`
  return askDespite(text, confirmText, spending?.records)
}

/** The same question for any doubt that `text` names. */
export async function askDespite(text: string, confirmText: string, records?: Spending['records']) {
  const answer = await overlay<'go on' | 'look'>(DoubtDialog, {
    title,
    text,
    confirmText,
    records: records?.name,
  })
  if (answer === 'look' && records) openPage(records.path)
  return answer === 'go on'
}

async function hasTurnedUp({ newest }: Spending, doubt: Doubt) {
  if (doubt.isDone) return true
  const found = doubt.clue !== undefined && (await newest?.(doubt).catch(ignoreFailed))
  return Boolean(found) && clueOf(found) !== doubt.clue
}

async function isSettled(spending: Spending, doubt: Doubt) {
  if (doubt.openPayment && !findDoubt('payment', doubt.openPayment)) return true
  const asked = spending.isSettled?.(doubt).catch(ignoreFailed)
  return asked && whileSending(briefly(asked), checking)
}

/** Looks up what earlier pages have left in doubt, and asks about each one that has turned up. */
export async function lookUpStored(spending: Spending, isBusy = isSending) {
  const page = topPage.value
  for (const doubt of doubtsOf(spending.kind)) {
    // Meanwhile the form may ask, end it or send anew, and another page or user may take over.
    const isOpen = () =>
      !isBusy() && topPage.value === page && clueOf(findDoubt(doubt.kind, doubt.target)) === clueOf(doubt)
    if (!(await hasTurnedUp(spending, doubt)) || !isOpen()) continue
    const isOver = await isSettled(spending, doubt)
    if (!isOpen()) continue
    if (isOver) endDoubt(doubt.kind, doubt.target)
    else await askForAnother(spending, doubt)
  }
}

/** For a change that would alter what a sending in doubt does when it arrives. Returns whether to go on. */
export async function clearDoubt(spending: Spending, confirmText: string, target = '') {
  const doubt = findDoubt(spending.kind, target)
  if (!doubt) return true
  const isDone = await whileSending(hasTurnedUp(spending, doubt), checking)
  if (isDone) await tellEarlierDone('', spending, doubt)
  const goesOn = !isDone && (await askToGoOn(confirmText, spending, doubt))
  if (isDone || goesOn) endDoubt(spending.kind, target)
  return goesOn
}
