import { isSending, mention, toast } from '@/host'

export const signedOutState = 401
/** A refusal that only matters to who waits for it: a reading may fail quietly, but not what the user has sent. */
export const quietState = 502

/** What every call is answered with. */
export interface ApiReply<T = unknown> {
  state?: number | string
  /** 0 for success, in the few replies that have it in place of a `state`. */
  code?: number | string
  msg?: string
  data: T
}

/** A call that did not succeed. The user has been told; it ends the action that made the call. */
export class Failed extends Error {}

/** The server has said no, and has done nothing. */
export class Refused extends Failed {
  constructor(readonly reply?: Partial<ApiReply>) {
    super(reply?.msg)
  }

  get state() {
    return Number(this.reply?.state)
  }
}

/** The session is over. The session itself tells the user, and no page has to: it waits below the sign-in page. */
export class SignedOut extends Failed {}

/** The server has not said how it went: what was asked is perhaps done. */
export class NoAnswer extends Failed {}

/** For `catch`: a failed call ends here, and any other fault travels on. */
export function ignoreFailed(problem: unknown): undefined {
  if (!(problem instanceof Failed)) throw problem
}

/** For `catch`: what the server refuses to tell counts as absent; a call without an answer still fails. */
export function noneIfRefused(problem: unknown): undefined {
  if (!(problem instanceof Refused)) throw problem
}

/** For `catch`, on what is read just before a change: without that answer the change has not left, which is no doubt. */
export function notSentYet(problem: unknown): never {
  throw problem instanceof NoAnswer ? new Failed() : problem
}

/** For `catch`: runs when the server has refused, and lets every failure travel on. */
export const whenRefused =
  (run: (refusal: Refused) => unknown) =>
  (problem: unknown): never => {
    if (problem instanceof Refused) run(problem)
    throw problem
  }

export const isSuccess = ({ state }: Partial<ApiReply>) => !state || [200, 0].includes(Number(state))

/** A few calls report success in a state of their own. Their `msg` is shown, and its absence is no failure. */
export const isOtherSuccess = ({ state }: Partial<ApiReply>) => ['SUCCESS', '201'].includes(String(state))

/** Returns the `data` of a call of either client; throws unless its state means success, or is one of `alsoGood`. */
export async function dataOf<T>(call: Promise<Partial<ApiReply<T>>>, ...alsoGood: (number | string)[]) {
  const reply = await call
  const { state = 200, data = {} as T } = reply
  if (state === 'lost') throw new NoAnswer()
  if (Number(state) === signedOutState) throw new SignedOut(reply.msg)
  if (![200, 0, ...alsoGood].map(String).includes(String(state))) throw new Refused(reply)
  return data
}

/** The record that a page cannot do without: an answer that lacks it counts as failed. */
export function needed<T>(record: T | undefined): T {
  if (record === undefined) throw new Failed()
  return record
}

export interface Session {
  token(): string
  /** Hears of a call that the server refused for its token. */
  expired(token: unknown): void
}

/** Who is signed in; connected at start-up by the session, which stands above the backend. */
export let session: Session = { token: () => '', expired() {} }

export function connectSession(to: Session) {
  session = to
}

/** What the user has sent is answered aloud; a reading that fails can wait. */
export const complain = (msg: string | undefined) =>
  (isSending() ? toast : mention)(msg || '操作失败，请稍后重试')

let isQuiet = false

/**
 * Runs a reading that nobody has asked for, or that follows a change. The calls that it makes at once fail without a
 * word, which would speak over what the user was just told: the page itself shows what has not loaded.
 */
export function quietly<T>(run: () => T) {
  isQuiet = true
  try {
    return run()
  } finally {
    isQuiet = false
  }
}

/** What tells the user how the call went that is being made now. */
export const teller = () => (isQuiet ? () => {} : complain)

/** What the user reads when no answer came at all. */
export const lost = '网络不给力，请稍后重试'
