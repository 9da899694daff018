import { type Handlers, number, part, refuse, resetWorld, setClock, text } from './core'

interface Fault {
  state?: number | string
  msg?: string
  status?: number
  slow?: number
  lost?: boolean
}

const faults = part(() => new Map<string, Fault[]>())

export const takeFault = (path: string) => faults().get(path)?.shift()

export const controls: Handlers = {
  /** The next call on `path` is refused (`state`, `msg`), answered with an HTTP `status`, `slow` by ms, or `lost`. */
  nextCall({ params }) {
    const path = text(params.path) || refuse('path?')
    const { state, msg, status, slow, lost } = params as Fault
    faults().set(path, [...(faults().get(path) ?? []), { state, msg, status, slow: number(slow), lost }])
  },
  setClock({ params }) {
    setClock(new Date(text(params.to)))
  },
  reset() {
    resetWorld()
  },
}
