import { hideLoading, toast, type Values } from '@/host'
import { type ApiReply, complain, lost, session } from './reply'
import { type Request, send } from './transport'

/**
 * The client of the mall edition. Every call resolves: callers test `state` (or ask `succeeded`) and bring the
 * session token in their own parameters.
 */
async function call<T>(request: Request): Promise<Partial<ApiReply<T>>> {
  try {
    const { status, statusText, body } = await send(request)
    const reply = record<T>(body)
    hideLoading()
    if (Number(reply.state) === 401) session.expired(request.params?.token)
    if (status !== 200) toast(`请求失败，接口状态${status}:${statusText}`)
    else if (Number(reply.state) !== 200 && Number(reply.state) !== 0) complain(reply.msg)
    return reply
  } catch {
    hideLoading()
    complain(lost)
    return { state: 'lost', msg: lost }
  }
}

const record = <T>(body: unknown): Partial<ApiReply<T>> => (typeof body === 'object' && body ? body : {})

export const apiClient = {
  get: <T>(url: string, params?: Values) => call<T>({ url, params, method: 'get' }),
  post: <T>(url: string, params?: Values) => call<T>({ url, params, method: 'post' }),
}

export const succeeded = <T>(reply: Partial<ApiReply<T>>): reply is ApiReply<T> => Number(reply.state) === 200
