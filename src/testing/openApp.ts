import { vi } from 'vitest'
import type { App } from 'vue'
import { createOrvessa, isKnown } from '@/app'
import type { SignIn } from '@/backend/records/accounts'
import { pressBack, type Query, topPage } from '@/host'
import { storeSignIn } from '@/session'
import { resetStore } from '@/session/store'
import { control, reset } from '../../sandbox'
import { type Sent, sandboxFetch } from './sandboxFetch'

let running: App | undefined
/** What went wrong in the app since the last step; the next step fails with it. */
const faults: unknown[] = []

interface Start {
  /** The day, or the moment, that the app and the sandbox take for now. */
  today?: string
  /** Who is signed in; `null` for nobody. */
  phone?: string | null
  /** What the other side does before the app opens. */
  before?: () => unknown
}

/** Opens the app at an address as a signed-in shop user, for a test to use it by its texts. */
export async function openApp(address = '', { today, phone = '13800000001', before }: Start = {}) {
  running?.unmount()
  document.body.innerHTML = '<div id="app"></div>'
  localStorage.clear()
  resetStore()
  reset()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] })
  vi.setSystemTime(today ? new Date(today.length > 10 ? today : `${today}T10:00:00`) : new Date())
  const sent: Sent[] = []
  vi.stubGlobal('fetch', sandboxFetch(sent))

  await before?.()
  if (phone) {
    const { token, user } = (await told('signIn', { phone })) as SignIn
    storeSignIn(token, user)
  }
  running = createOrvessa(address)
  running.config.errorHandler = note
  running.mount('#app')
  await settle()

  return {
    /** What the user can read: the top page, and all that lies over it. */
    text: () =>
      visible()
        .map(element => element.textContent)
        .join('\n'),
    path: () => topPage.value?.row.path,
    query: (): Query | undefined => topPage.value?.query,
    /** Taps the thing with this text, or with this label where it shows none; the last one wins. */
    async tap(text: string, nth = -1) {
      // Vue drops a bubbling click that is no younger than the thing it meets.
      await vi.advanceTimersByTimeAsync(1)
      find(text, nth).dispatchEvent(new MouseEvent('click', { bubbles: true }))
      await settle()
    },
    has: (text: string) => findAll(text).length > 0,
    async fill(placeholder: string, value: string) {
      const field = visible()
        .flatMap(element => [
          ...element.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>('input, textarea'),
        ])
        .find(input => input.placeholder === placeholder)
      if (!field) throw new Error(`no field “${placeholder}”`)
      field.value = value
      field.dispatchEvent(new Event('input', { bubbles: true }))
      await settle()
    },
    async pullDown() {
      await run('pullDown')
    },
    async reachBottom() {
      await run('reachBottom')
    },
    async back() {
      pressBack()
      await settle()
    },
    /** Lets time pass. */
    async pass(ms: number) {
      await vi.advanceTimersByTimeAsync(ms)
      await settle()
    },
    /** What the app has asked the server on a path, oldest first. */
    sent: (path: string) => sent.filter(call => call.path === path).map(call => call.params),
    control: told,
    settle,
  }
}

/** Does what the other side does, and answers what it says. */
async function told(name: string, params?: Record<string, unknown>) {
  const { body } = await control(name, params)
  return (body as { data: unknown }).data
}

/** A refusal ends what the user did, as in the app itself. */
function note(problem: unknown) {
  if (!isKnown(problem)) faults.push(problem)
}

async function run(name: 'pullDown' | 'reachBottom') {
  for (const listener of topPage.value?.listeners[name] ?? []) Promise.resolve(listener()).catch(note)
  await settle()
}

/** Waits for the code of pages and the answers of the sandbox, without letting the clock move on. */
async function settle() {
  for (let round = 0; round < 3; round++) {
    await vi.dynamicImportSettled()
    await vi.advanceTimersByTimeAsync(0)
    for (let turn = 0; turn < 20; turn++) await Promise.resolve()
  }
  if (faults.length) throw faults.splice(0)[0]
}

const visible = () => [
  ...document.querySelectorAll<HTMLElement>('.page:not([inert]), #app > :not(main), body > :not(#app)'),
]

const label = (element: Element) => element.textContent?.trim() || element.getAttribute('aria-label') || ''

/** The innermost things with this text; those that only contain it count when none is it. */
function findAll(text: string) {
  const all = visible().flatMap(element => [...element.querySelectorAll('*')])
  const innermost = (found: Element[]) =>
    found.filter(one => !found.some(other => other !== one && one.contains(other)))
  const exact = innermost(all.filter(element => label(element) === text))
  return exact.length ? exact : innermost(all.filter(element => label(element).includes(text)))
}

function find(text: string, nth: number): Element {
  const element = findAll(text).at(nth)
  if (!element) throw new Error(`nothing to tap at “${text}” on\n${visible().map(label).join('\n')}`)
  return element
}
