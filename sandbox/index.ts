import { Bare, type Call, type Handlers, Refusal, resetWorld, text } from './core'
import { controls as generalControls, takeFault } from './faults'
import * as accounts from './subjects/accounts'
import * as addresses from './subjects/addresses'
import * as aftersales from './subjects/aftersales'
import * as app from './subjects/app'
import * as cart from './subjects/cart'
import * as checkout from './subjects/checkout'
import * as coupons from './subjects/coupons'
import * as favourites from './subjects/favourites'
import * as figures from './subjects/figures'
import * as files from './subjects/files'
import * as goodsDetail from './subjects/goodsDetail'
import * as groupBuys from './subjects/groupBuys'
import * as mall from './subjects/mall'
import * as messages from './subjects/messages'
import * as notices from './subjects/notices'
import * as orderSteps from './subjects/orderSteps'
import * as outlets from './subjects/outlets'
import * as payments from './subjects/payments'
import * as places from './subjects/places'
import * as pots from './subjects/pots'
import * as profile from './subjects/profile'
import * as programmes from './subjects/programmes'
import * as purchases from './subjects/purchases'
import * as regions from './subjects/regions'
import * as shopinfo from './subjects/shopinfo'

/** One module a subject; each brings the calls it answers and what the other side can do. */
const subjects: { handlers?: Handlers; controls?: Handlers }[] = [
  accounts,
  files,
  aftersales,
  app,
  favourites,
  mall,
  messages,
  notices,
  outlets,
  places,
  profile,
  programmes,
  shopinfo,
  addresses,
  cart,
  goodsDetail,
  checkout,
  coupons,
  figures,
  groupBuys,
  orderSteps,
  payments,
  pots,
  purchases,
  regions,
]

const handlers: Handlers = Object.assign({}, ...subjects.map(subject => subject.handlers))
const controls: Handlers = Object.assign({}, generalControls, ...subjects.map(subject => subject.controls))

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
  return run(handlers[call.path], call)
}

/** Does what the chain, its staff or the world would do: `control('expireSession', { phone })`. */
export const control = (name: string, params: Record<string, unknown> = {}) =>
  run(controls[name], { path: name, params, files: [] })

export const controlNames = Object.keys(controls)

export const reset = resetWorld

async function run(handler: Handlers[string] | undefined, call: Call): Promise<Answer> {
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
