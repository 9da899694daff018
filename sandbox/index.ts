import { Bare, type Call, type Handler, Refusal, resetWorld, text } from './core'
import { gather } from './subjects'
import { takeFault } from './subjects/world/faults'

const handlers = gather(file => file.handlers)
const controls = gather(file => file.controls)

export interface Answer {
  status: number
  body: unknown
}

/** Answers one call of the app, by its path below the server root. */
export async function answer(call: Call): Promise<Answer> {
  const fault = takeFault(call.path)
  if (fault?.slow) await new Promise(resolve => setTimeout(resolve, fault.slow))
  if (fault?.lost) throw new Error('connection lost')
  if (fault?.status)
    return { status: fault.status, body: { state: fault.state ?? fault.status, msg: fault.msg } }
  if (fault?.state !== undefined) return { status: 200, body: { state: fault.state, msg: fault.msg ?? '' } }
  return run(handlers.get(call.path), call)
}

/** Does what the chain, its staff or the world would do: `control('expireSession', { phone })`. */
export const control = (name: string, params: Record<string, unknown> = {}) =>
  run(controls.get(name)?.run, { path: name, params, files: [] })

export const reset = resetWorld

async function run(handler: Handler | undefined, call: Call): Promise<Answer> {
  if (!handler) return { status: 404, body: { state: 404, msg: `没有这个接口：${call.path}` } }
  try {
    const result = await handler(call)
    return {
      status: 200,
      body: result instanceof Bare ? result.body : { state: 200, msg: '操作成功', data: result ?? {} },
    }
  } catch (problem) {
    if (problem instanceof Refusal)
      return { status: 200, body: { state: problem.state, msg: problem.message, data: problem.data } }
    console.error(`sandbox: ${call.path}`, problem)
    return { status: 500, body: { state: 500, msg: text(problem) } }
  }
}
