import { Bare, type Call, catchUp, type Handler, Refusal, refuse, resetWorld, text } from './core'
import { guide } from './guide'
import { gather } from './subjects'
import { takeFault } from './subjects/common/world/faults'
import { inItsManner, withOwnIds } from './subjects/common/world/manner'

const handlers = gather(file => file.handlers)
const controls = gather(file => file.controls)

export interface Answer {
  status: number
  body: unknown
}

export const knows = (path: string) => handlers.has(path)

const sleep = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))

/** Answers one call of the app, by its path below the server root. Where no answer arrives, it throws. */
export async function answer(call: Call, wait = sleep): Promise<Answer> {
  const { slow, lost, status, state = status, msg = '', late, unanswered } = takeFault(call.path)
  if (slow) await wait(slow)
  if (lost) throw new Error('the call was lost')
  const reply =
    state === undefined
      ? await run(handlers.get(call.path), { ...call, params: withOwnIds(call.params) }, nullForNone)
      : { status: status ?? 200, body: { state, msg } }
  if (late) await wait(late)
  if (unanswered) throw new Error('the answer was lost')
  return { ...reply, body: inItsManner(reply.body) }
}

/** Does what the chain, its staff or the world would do: `control('expireSession', { phone })`. */
export const control = (name: string, params: Record<string, unknown> = {}) =>
  run(controls.get(name)?.run ?? guide.get(name), { path: name, params, files: [] })

export const reset = resetWorld

/** The chain's server says `null` for a value that it doesn't have, and for a list without rows. */
const nullForNone = (data: unknown): unknown =>
  JSON.parse(
    JSON.stringify(data, (_, value) => (Array.isArray(value) && !value.length ? null : (value ?? null))),
  )

async function run(
  handler: Handler | undefined,
  call: Call,
  asSent = (data: unknown) => data,
): Promise<Answer> {
  if (!handler) return { status: 404, body: { state: 404, msg: `没有这个接口：${call.path}` } }
  try {
    catchUp()
    // A call may leave the mall out. An empty one comes from a page that doesn't know its mall.
    if (call.params.marketId === '') refuse('没有指明门店')
    const made = handler(call)
    // No needless wait: the next call must not change what this one answers.
    const result = made instanceof Promise ? await made : made
    if (result instanceof Bare) return { status: 200, body: structuredClone(result.body) }
    return { status: 200, body: { state: 200, msg: '操作成功', data: asSent(result ?? {}) } }
  } catch (problem) {
    if (problem instanceof Refusal)
      return { status: 200, body: { state: problem.state, msg: problem.message, data: problem.data } }
    console.error(`sandbox: ${call.path}`, problem)
    return { status: 500, body: { state: 500, msg: text(problem) } }
  }
}
