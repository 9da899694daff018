import { computed, ref } from 'vue'
import { ignoreFailed, NoAnswer } from '@/backend/reply'
import { ask, type Question, replacePage, toast, whileSending } from '@/host'
import { keepAsking } from './keepAsking'

/** A value, or how it follows from what the action was called with. */
type Given<Value, Args extends unknown[]> = Value | ((...args: Args) => Value)

export interface Write<Args extends unknown[], Result, Found> {
  /** What the user is asked first. */
  question?: Given<Question | undefined, Args>
  /** The text of the loading indicator, where a busy button does not say enough. */
  loadingText?: Given<string, Args>
  send(...args: Args): Promise<Result>
  /** After no answer, for a change of a record: reads it, and answers something only where the change is there. */
  lookUp?(...args: Args): Promise<Found>
  /** The same for a new record: the id of the newest one like it. It is also read before sending, to tell the two apart. */
  newest?(...args: Args): Promise<Found>
  /** For what must never be there twice: while one is unconfirmed, none is sent, and the user is led to this page. */
  records?: { name: string; path: string }
  /** For a new record that no call lists: after no answer, it is sent again only when the user says so. */
  unlisted?: boolean
  doneText?: Given<string | undefined, Args>
  /** For a step that somebody else could have taken: told in place of the thanks where it was only found. */
  ifFound?: Question
  /** Runs with what the server has answered, or with what was found in its place. */
  done?(result: Result | Exclude<Found, false | undefined>, ...args: Args): unknown
  /** Runs after a refusal, and when nothing was found: the moment to show how things stand. */
  failed?(...args: Args): unknown
  /** Once done, it stays spent. */
  once?: boolean
}

const given = <Value extends Question | string | undefined, Args extends unknown[]>(
  value: Given<Value, Args>,
  args: Args,
) => (typeof value === 'function' ? value(...args) : value)

/** What tells one target from another: a record's id, or a bare value. A draft stays the same however it is edited. */
const identify = (arg: unknown): unknown =>
  Array.isArray(arg) ? arg.map(identify) : typeof arg === 'object' ? Object(arg).id : arg

/**
 * A change on the server, with its three endings: done, refused, and no answer, which means "perhaps done" and is
 * looked up before anything is sent again. Meanwhile the page takes no taps and cannot be left.
 */
export function useWrite<Args extends unknown[], Result, Found = never>(write: Write<Args, Result, Found>) {
  type Ending = { result: Result | Exclude<Found, false | undefined>; args: Args; found?: true } | undefined
  const running = ref(false)
  const spent = ref(false)
  /** What looks for a thing that was sent, for as long as nobody knows what became of it. */
  const doubts = new Map<string, () => Promise<Ending>>()
  /** One write may serve all rows of a list: what is unknown of one record says nothing of another. */
  const about = (args: Args) => (write.once ? '' : JSON.stringify(identify(args)))

  /** Tells whether it is done. */
  async function act(...args: Args) {
    if (running.value || spent.value) return false
    const question = given(write.question, args)
    running.value = true
    try {
      if (question && !(await ask(question))) return false
      const ending = await attempt(args).catch(ignoreFailed)
      if (ending) await finish(ending)
      else await write.failed?.(...args)
      return Boolean(ending)
    } finally {
      running.value = false
    }
  }

  async function attempt(args: Args): Promise<Ending> {
    const earlierDoubt = doubts.get(about(args))
    const earlier = earlierDoubt && (await whileSending(earlierDoubt(), checking))
    if (earlier) return earlier
    // Another amount is no way round an open doubt.
    if (write.records && doubts.size) return tellDoubt()
    if (write.unlisted && earlierDoubt && !(await ask(sendAgain))) return
    doubts.delete(about(args))
    try {
      return { result: await whileSending(send(args), given(write.loadingText ?? '', args)), args }
    } catch (problem) {
      const doubt = doubts.get(about(args))
      if (!doubt) throw problem
      const canLook = write.lookUp ?? write.newest
      return (canLook && (await whileSending(keepAsking(doubt, 2000), checking))) ?? tellDoubt()
    }
  }

  async function send(args: Args) {
    const before = write.newest && (await write.newest(...args))
    return write.send(...args).catch(problem => {
      if (problem instanceof NoAnswer) doubts.set(about(args), () => find(args, before))
      throw problem
    })
  }

  async function find(args: Args, before: unknown): Promise<Ending> {
    const found = await (write.lookUp ?? write.newest)?.(...args)
    return isThere(found) && found !== before ? { result: found, args, found: true } : undefined
  }

  async function tellDoubt(): Promise<undefined> {
    const { records } = write
    if (!records) return void toast('没有收到答复，结果还不确定，请稍后再试', { duration: 3000 })
    const text = `没有收到答复，这次提交可能已经生效。请先到${records.name}查看，不要重复提交。`
    if (await ask({ title: '结果还不确定', text, cancelText: '稍后', confirmText: '去查看' }))
      replacePage(records.path)
  }

  async function finish({ result, args, found }: NonNullable<Ending>) {
    doubts.delete(about(args))
    spent.value = Boolean(write.once)
    const doneText = given(write.doneText, args)
    if (found && write.ifFound) await ask(write.ifFound)
    else if (doneText) toast(doneText, { icon: doneText.length > 7 ? undefined : 'success' })
    return write.done?.(result, ...args)
  }

  return { act, busy: computed(() => running.value), spent: computed(() => spent.value) }
}

const checking = '正在确认结果'
const sendAgain = {
  title: '结果还不确定',
  text: '上一次提交没有收到答复，可能已经生效。',
  confirmText: '再次提交',
}

const isThere = <Found>(found: Found | undefined): found is Exclude<Found, false | undefined> =>
  Boolean(found)
