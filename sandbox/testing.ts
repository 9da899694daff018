/*
 * Signs a user in through the sandbox's own login call and returns a function that makes further
 * calls with the token received.
 */
import { answer } from './index'
import { demoPassword, digest } from './subjects/common/people/accounts'

export interface Reply<Data> {
  state: number
  msg: string
  data: Data
}

/** Calls as the user of `phone`. */
export async function signIn(phone: string) {
  const send = async <Data>(path: string, params: Record<string, unknown>) =>
    (await answer({ path: `${path}.json`, params, files: [] })).body as Reply<Data>
  const { data } = await send<{ token: string }>('/user/login', {
    loginName: phone,
    pwd: digest(demoPassword),
  })
  // The token is spread in last, so it replaces any in `params`. Paths go without `.json`, which
  // `send` appends.
  return <Data>(path: string, params = {}) => send<Data>(path, { ...params, token: data.token })
}

export type Caller = Awaited<ReturnType<typeof signIn>>
