import { computed, onMounted, ref } from 'vue'
import { ignoreFailed, NoAnswer, quietly, Refused } from '@/backend/reply'
import { ask, hideToast, isSending, type Question, toast, warn, whenAwake, whileSending } from '@/host'
import { type Doubt, endDoubt, findDoubt, noteDoubt } from '@/session/doubts'
import { keepAsking } from './keepAsking'
import {
  askForAnother,
  askToGoOn,
  checking,
  clueOf,
  lookUpStored,
  offerRecords,
  type Spending,
  tellEarlierDone,
} from './spending'

/** A value, or how it follows from what the action was called with. */
type Given<Value, Args extends unknown[]> = Value | ((...args: Args) => Value)

export interface Write<Args extends unknown[], Result, Found> {
  /** Its target, where one write serves several: a doubt about one row says nothing of another. */
  key?: Given<string | number | undefined, Args>
  /** What the user is asked first. */
  question?: Given<Question | undefined, Args>
  loadingText?: Given<string, Args>
  /** Gets all that it sends as arguments: they tell whether the user has changed something since a lost answer. */
  send(...args: Args): Promise<Result>
  /** After no answer: reads the server, and returns something only where the change is there. */
  lookUp?(...args: Args): Promise<Found>
  /**
   * For what would be there twice if it were sent twice. After no answer it goes again only when the user says so.
   * The look-up also runs before sending, and only a different result counts: let it return the newest id like it.
   */
  countsTwice?: boolean | (Spending<Found> & { amount?(...args: Args): number })
  doneText?: Given<string | undefined, Args>
  /** For a step that somebody else could have taken: told in place of `doneText` where it was only found. */
  ifFound?: Question
  /** Runs with what the server has answered, or with what was found in its place, and with what was sent. */
  done?(result: Result | Exclude<Found, false | undefined>, ...args: Args): unknown
  /**
   * What the user still waits for when a spending is done as asked: an order's payment, a draw's result. Where the app
   * is closed meanwhile, the next page tells of the spending; also where this returns the key of a payment whose ending
   * is not known, for as long as that is so.
   */
  sequel?(result: Result | Exclude<Found, false | undefined>, ...args: Args): unknown
  /** Runs when it is not done: the moment to show how things stand. */
  failed?(...args: Args): unknown
  /** Once done, it stays `spent`, unless the page begins anew. */
  once?: boolean
}

const given = <Value extends Question | string | number | undefined, Args extends unknown[]>(
  value: Given<Value, Args>,
  args: Args,
) => (typeof value === 'function' ? value(...args) : value)

/**
 * A change on the server, with its three endings: done, refused, and no answer, which means "perhaps done" and is
 * looked up before anything is sent again. Meanwhile the page takes no taps and cannot be left.
 */
export function useWrite<Args extends unknown[], Result, Found = never>(write: Write<Args, Result, Found>) {
  /** One that an earlier page has left in doubt has no arguments. */
  interface Sending extends Doubt {
    args?: Args
    values?: string
  }
  interface Wish extends Sending {
    args: Args
  }
  type There = Exclude<Found, false | undefined>

  const running = ref(false)
  const spent = ref(false)
  const spending = typeof write.countsTwice === 'object' ? write.countsTwice : undefined
  const kind = spending?.kind ?? ''
  const unanswered = new Map<string, Sending>()

  const targetOf = (args: Args) => String(given(write.key, args) ?? '')

  function inDoubt(target: string): Sending | undefined {
    const stored = spending && findDoubt(kind, target)
    return spending ? stored && { ...unanswered.get(target), ...stored } : unanswered.get(target)
  }

  function note(sending: Sending) {
    const { target, amount, clue } = sending
    unanswered.set(target, sending)
    if (spending) noteDoubt({ kind, target, amount, clue })
  }

  function end(target: string) {
    unanswered.delete(target)
    if (spending) endDoubt(kind, target)
  }

  /**
   * Ends the doubt about what is done. Where the app is closed before its user has come back, the next page tells of it.
   * A sequel goes out at once, and waits for its user itself.
   */
  async function endSeen({ target, amount }: Sending) {
    if (spending) {
      noteDoubt({ kind, target, amount, isDone: true })
      if (!write.sequel) await whenAwake()
    }
    end(target)
  }

  /** Returns whether it is done as it was asked. */
  async function act(...args: Args) {
    if (running.value || spent.value) return false
    running.value = true
    try {
      const question = given(write.question, args)
      if (question && !(await ask(question))) return false
      warn()
      const ending = await attempt(args).catch(ignoreFailed)
      await (ending ? ending.finish() : quietly(() => write.failed?.(...args)))
      return Boolean(ending?.asAsked)
    } finally {
      running.value = false
    }
  }

  async function attempt(args: Args) {
    const target = targetOf(args)
    const wish = { kind, target, amount: spending?.amount?.(...args), args, values: JSON.stringify(args) }
    const earlier = inDoubt(target)
    if (!earlier) return deliver(wish)
    const found = !earlier.isDone && (await whileSending(find(earlier).catch(ignoreFailed), checking))
    // Only the page that has sent it could go on with it.
    if (spending && !earlier.args && (earlier.isDone || found))
      return (await askForAnother(spending, earlier)) ? deliver(wish) : undefined
    if (!found) {
      const goesAgain = !write.countsTwice || (await askToGoOn('再次提交', spending, earlier))
      return goesAgain ? deliver(wish, earlier) : undefined
    }
    const isSame = earlier.values === wish.values
    if (!isSame && (write.countsTwice || write.once)) return overtaken(found, earlier)
    await endSeen(earlier)
    if (isSame) return ending(found, args, { wasFound: true })
    const { args: sent } = earlier
    if (sent) await quietly(() => write.done?.(found, ...sent))
    // A new value in place of the old one does no harm, where the server still takes it.
    const holds = await whileSending(find(wish), checking)
    if (holds) return ending(holds, args, { wasFound: true })
    return deliver(wish).catch(async problem => {
      if (problem instanceof Refused) await tellEarlierDone(notSent)
      throw problem
    })
  }

  async function deliver(wish: Wish, earlier?: Sending) {
    const { args, target } = wish
    const sending = { ...wish }
    async function send() {
      // The record of an earlier sending with other values may still come, and would be taken for this one.
      const isAmbiguous = spending && earlier && earlier.values !== wish.values
      if (write.countsTwice && !isAmbiguous) sending.clue = await readBefore(sending)
      note(sending)
      return write.send(...args).then(
        result => ({ result }),
        problem => {
          if (problem instanceof NoAnswer) return undefined
          // This one has done nothing; the one before it may still arrive.
          if (earlier) note(earlier)
          else end(target)
          throw problem
        },
      )
    }
    const answer = await whileSending(send(), given(write.loadingText ?? '', args))
    const found = answer ? undefined : await keepLooking(sending)
    if (answer || found) await endSeen(sending)
    if (answer) return ending(answer.result, args)
    if (found) return ending(found, args, { wasFound: true })
    // The client has said "try again later", which would be wrong now.
    hideToast()
    if (spending) await offerRecords(spending.records)
    else warn(write.countsTwice ? `${unknown}，请不要重复提交` : unknown)
  }

  const read = (sending: Sending) =>
    spending?.newest?.(sending) ?? (sending.args && write.lookUp?.(...sending.args))
  const canLook = Boolean(write.lookUp ?? spending?.newest)

  /** A refused reading holds nothing back, but leaves no way to tell the new record from an old one. */
  async function readBefore(sending: Sending) {
    try {
      return canLook ? clueOf(await read(sending)) : undefined
    } catch (problem) {
      if (!(problem instanceof Refused)) throw problem
      hideToast()
    }
  }

  async function find(sending: Sending): Promise<There | undefined> {
    if (write.countsTwice && sending.clue === undefined) return
    const found = await read(sending)
    return isThere(found) && clueOf(found) !== sending.clue ? found : undefined
  }

  const keepLooking = (sending: Sending) =>
    canLook
      ? whileSending(
          keepAsking(() => find(sending), 2000),
          checking,
        )
      : undefined

  const ending = (result: Result | There, args: Args, { wasFound = false } = {}) => ({
    asAsked: true,
    async finish() {
      spent.value = Boolean(write.once)
      const text = given(write.doneText, args)
      if (wasFound && write.ifFound) await ask(write.ifFound)
      else if (text) toast(text, { icon: text.length > 7 ? undefined : 'success', outcome: true })
      await quietly(() => write.done?.(result, ...args))
      if (write.sequel) await runSequel(result, args)
    },
  })

  async function runSequel(result: Result | There, args: Args) {
    const target = targetOf(args)
    noteDoubt({ kind, target, isDone: true })
    let openPayment: unknown
    try {
      openPayment = await write.sequel?.(result, ...args)
    } finally {
      await whenAwake()
      if (typeof openPayment === 'string') noteDoubt({ kind, target, isDone: true, openPayment })
      else endDoubt(kind, target)
    }
  }

  /** An earlier sending has turned up with other values: it is the one that counts, and nothing is thanked for. */
  async function overtaken(found: There, earlier: Sending) {
    const { args, target } = earlier
    await tellEarlierDone(notSent, spending, earlier)
    end(target)
    if (!args) return
    spent.value = Boolean(write.once)
    return { asAsked: false, finish: () => quietly(() => write.done?.(found, ...args)) }
  }

  if (spending) onMounted(() => lookUpStored(spending, () => running.value || isSending()))

  return { act, busy: computed(() => running.value), spent }
}

const unknown = '没有收到答复，结果还不确定'
const notSent = '，之后修改的内容没有提交'

const isThere = <Found>(found: Found | undefined): found is Exclude<Found, false | undefined> =>
  Boolean(found)
