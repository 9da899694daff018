import { toast } from '@/host'

/** What every call is answered with. */
export interface ApiReply<T = unknown> {
  state?: number | string
  msg?: string
  data: T
}

/** A refusal that the user has been told of already; it ends the action that made the call. */
export class Refused extends Error {
  constructor(readonly reply?: Partial<ApiReply>) {
    super(reply?.msg)
  }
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

export const complain = (msg: string | undefined) => toast(msg || '操作失败，请稍后重试')

/** What the user reads when no answer came at all. */
export const lost = '网络不给力，请稍后重试'
