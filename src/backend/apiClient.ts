import type { Values } from '@/host'
import { type ApiReply, isOtherSuccess, isSuccess, lost, session, signedOutState, teller } from './reply'
import { isRecord, type Request, saysNothing, send } from './transport'

/**
 * The client of the mall edition. Every call resolves, with the state "lost" where the server has not said how it
 * went. Callers bring the session token themselves, which `asUser` does for them.
 */
async function call<T>(request: Request): Promise<Partial<ApiReply<T>>> {
  const tell = teller()
  const answer = await send(request).catch(() => undefined)
  if (!answer) {
    tell(lost)
    return { state: 'lost', msg: lost }
  }
  const { status, statusText, body } = answer
  const reply: Partial<ApiReply<T>> = { ...(isRecord(body) && body) }
  reply.state ??= String(reply.code) === '0' ? 200 : 'none'
  if (Number(reply.state) === signedOutState) session.expired(request.params?.token)
  if (status !== 200) tell(`请求失败，接口状态${status}:${statusText}`)
  else if (!isSuccess(reply) && (reply.msg || !isOtherSuccess(reply))) tell(reply.msg)
  return saysNothing(answer) ? { ...reply, state: 'lost' } : reply
}

export const apiClient = {
  get: <T>(url: string, params?: Values) => call<T>({ url, params, method: 'get' }),
  post: <T>(url: string, params?: Values) => call<T>({ url, params, method: 'post' }),
}
