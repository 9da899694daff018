import { type ApiReply, dataOf } from '@/backend/reply'
import { getters } from './store'

/** Makes a call with the user's token and returns its `data`, or throws a `Failed`. */
export function asUser<Params extends [params?: object], Data>(
  call: (...params: Params) => Promise<Partial<ApiReply<Data>>>,
  ...params: NoInfer<Params>
) {
  params[0] = { token: getters.getToken(), ...params[0] }
  return dataOf(call(...params))
}
