import { expect, vi } from 'vitest'
import { answer, control, knows } from '../../sandbox'
import type { Upload } from '../../sandbox/core'

export interface Sent {
  path: string
  params: Record<string, unknown>
}

/** The calls that the sandbox is slow with. */
const waiting = new Set<{ until: number; goOn(): void }>()
let run = 0

const wait = (ms: number) =>
  new Promise<void>(resolve => {
    const call = { until: Date.now() + ms, goOn }
    function goOn() {
      waiting.delete(call)
      resolve()
    }
    waiting.add(call)
    setTimeout(goOn, ms)
  })

/** As when the app is closed: its timers end and no answer reaches it, but the server goes on with what it was asked. */
export function cutOff() {
  const now = Date.now()
  run++
  vi.clearAllTimers()
  vi.setSystemTime(now)
  for (const { until, goOn } of waiting) setTimeout(goOn, until - now)
}

/** Answers the app's requests from the sandbox in the same process, and keeps what was asked. */
export function sandboxFetch(sent: Sent[]) {
  waiting.clear()
  return async (address: string, { body }: RequestInit = {}) => {
    const { pathname, searchParams } = new URL(address, 'http://app')
    // Tests have no pictures to download.
    if (pathname.endsWith('.png')) return new Response('', { status: 404 })
    const params: Record<string, unknown> = Object.fromEntries(searchParams)
    const files: Upload[] = []
    if (typeof body === 'string') Object.assign(params, JSON.parse(body))
    if (body instanceof FormData)
      for (const [name, value] of body.entries())
        if (typeof value === 'string') params[name] = value
        else
          files.push({ name: value.name, type: value.type, bytes: new Uint8Array(await value.arrayBuffer()) })

    const path = pathname.replace(/^.*?\/wine\/api/, '')
    sent.push({ path, params })
    const isControl = pathname.startsWith('/sandbox/')
    // Softly, because the app would take an error that is thrown here for a bad network.
    if (!isControl && !knows(path))
      expect.soft(path, 'the sandbox has no handler for this path').toBeUndefined()
    const askedIn = run
    const asked = isControl
      ? control(pathname.slice('/sandbox/'.length), params)
      : answer({ path, params, files }, wait)
    const reply = await asked.finally(() => askedIn === run || new Promise(() => {}))
    return new Response(JSON.stringify(reply.body), { status: reply.status })
  }
}

/** The browser's upload with progress, on top of `fetch`: half of the file has left until the answer comes. */
export class SandboxUpload extends EventTarget {
  upload = new EventTarget()
  responseText = ''
  address = ''

  open(_method: string, address: string) {
    this.address = address
  }

  async send(body: FormData) {
    this.upload.dispatchEvent(Object.assign(new Event('progress'), { loaded: 1, total: 2 }))
    const reply = await fetch(this.address, { body }).catch(() => undefined)
    this.responseText = (await reply?.text()) ?? ''
    this.dispatchEvent(new Event(reply ? 'load' : 'error'))
  }

  abort() {}
}
