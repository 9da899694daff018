import { type Controls, number, part, refuse, resetWorld, setClock, text } from '../../../core'

/** What befalls a call, in the order of its way there and back. */
interface Fault {
  /** Waits so many ms before the work. */
  slow?: number
  /** The call never arrives. */
  lost?: boolean
  /** It is turned away with this HTTP `status`, or refused with `state` and `msg`. */
  status?: number
  state?: number | string
  msg?: string
  /** The work is done at once, and the answer comes so many ms later. */
  late?: number
  /** The work is done, and the answer never arrives. */
  unanswered?: boolean
}

const faults = part(() => new Map<string, Fault[]>())

export const takeFault = (path: string): Fault => faults().get(path)?.shift() ?? {}

export const controls: Controls = {
  nextCall: {
    label: '让请求出错',
    about:
      '让这个接口接下来的 times 次调用出问题：被拒绝（state、msg）、HTTP 错误（status）、没有送到（lost）、办了但没有回音（unanswered）、等几毫秒再办（slow）、办了再等几毫秒（late）',
    example: {
      path: '/market/getMarket.json',
      times: 1,
      state: 500,
      msg: '系统繁忙',
      status: '',
      lost: false,
      unanswered: false,
      slow: 0,
      late: 0,
    },
    run({ params: { path, times, ...fault } }) {
      const on = text(path) || refuse('请填写 path')
      faults().set(on, [...(faults().get(on) ?? []), ...Array(number(times) || 1).fill(fault)])
    },
  },
  setClock: {
    label: '拨时钟',
    about: '把沙盒的时钟拨到这个时刻',
    example: { to: '2030-01-01T10:00' },
    run({ params }) {
      const to = new Date(text(params.to))
      setClock(Number.isNaN(to.getTime()) ? refuse('请填写正确的时刻') : to)
    },
  },
  reset: {
    label: '复原沙盒',
    about: '让沙盒回到刚启动时的样子',
    run: resetWorld,
  },
}
