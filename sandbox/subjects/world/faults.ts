/*
 * Queues up trouble for chosen calls and moves the sandbox's clock. Faults wait in a list for each
 * path: `nextCall` appends to it and `takeFault` removes the oldest, so two faults set for one
 * path come out in the order they were set.
 */
import { type Controls, number, part, refuse, resetWorld, setClock, text } from '../../core'

interface Fault {
  state?: number | string
  msg?: string
  status?: number
  slow?: number
  lost?: boolean
}

const faults = part(() => new Map<string, Fault[]>())

/**
 * Undefined when nothing waits for the path.
 */
export const takeFault = (path: string) => faults().get(path)?.shift()

export const controls: Controls = {
  nextCall: {
    about: '让这个接口的下一次调用出问题',
    example: { path: '/market/getMarket.json', state: 500, msg: '系统繁忙' },
    run({ params }) {
      const path = text(params.path) || refuse('path?')
      const { state, msg, status, slow, lost } = params as Fault
      faults().set(path, [...(faults().get(path) ?? []), { state, msg, status, slow: number(slow), lost }])
    },
  },
  setClock: {
    about: '把沙盒的时钟拨到这个时刻',
    example: { to: '2030-01-01T10:00' },
    run: ({ params }) => setClock(new Date(text(params.to))),
  },
  reset: { about: '让沙盒回到刚启动时的样子', run: resetWorld },
}
