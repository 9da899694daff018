import { onTestFinished, vi } from 'vitest'
import { createOrvessa, isKnown } from '@/app'
import type { SignIn } from '@/backend/records/common/accounts'
import { openPage, pressBack, type Query, registerPages, topPage, type Values } from '@/host'
import { tabBadges } from '@/host/badges'
import { hideToast, notices, warn } from '@/host/feedback'
import { forgetWaits } from '@/host/lifecycle'
import { addressOf } from '@/host/stack'
import { $isResolve } from '@/launch'
import { runningPayments } from '@/pages/common/payment/openPayments'
import { closeOverlay, forgetOverlays, openOverlays } from '@/platform/overlay'
import { storeSignIn } from '@/session'
import { resetStore } from '@/session/store'
import * as sandbox from '../../sandbox'
import { held, plugInCamera } from './camera'
import { cutOff, SandboxUpload, type Sent, sandboxFetch } from './sandboxFetch'
import { find, findAll, findField, isDeaf, screenText } from './screen'

let running: ReturnType<typeof createOrvessa> | undefined
/** What went wrong in the app since the last step; the next step fails with it. */
const faults: unknown[] = []

interface Start<Made> {
  /** The day, or the moment, that the app and the sandbox take for now. */
  today?: string
  /** Who is signed in; `null` for nobody. */
  phone?: string | null
  /** What the other side does before the app opens. The address may be made from what it answers. */
  before?: () => Made | Promise<Made>
}

export type App = Awaited<ReturnType<typeof openApp<unknown>>>

/** Opens the app at an address as a signed-in shop user, for a test to use it by its texts. */
export async function openApp<Made = undefined>(
  address: string | ((made: Made) => string) = '',
  { today, phone = '13800000001', before }: Start<Made> = {},
) {
  await closeApp()
  onTestFinished(closeApp)
  document.body.innerHTML = '<div id="app"></div>'
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] })
  vi.setSystemTime(today ? new Date(today.length > 10 ? today : `${today}T10:00:00`) : new Date())
  const sent: Sent[] = []
  vi.stubGlobal('fetch', sandboxFetch(sent))
  vi.stubGlobal('XMLHttpRequest', SandboxUpload)
  plugInCamera()

  const made = (await before?.()) as Made
  if (phone) {
    const { token, user } = await control<SignIn>('signIn', { phone })
    storeSignIn(token, user)
  }
  await launch(typeof address === 'string' ? address : address(made))

  return {
    ...user,
    made,
    /** What the app has asked the server on a path, oldest first. */
    sent: (path: string) => sent.filter(call => call.path === path).map(call => call.params),
    control,
    settle,
  }
}

async function launch(address: string) {
  running = createOrvessa(address)
  running.config.errorHandler = note
  running.mount('#app')
  $isResolve()
  await settle()
}

/** Starts the app anew on its top page, with what it has stored. What it was waiting for never comes. */
async function reload() {
  const address = topPage.value ? addressOf(topPage.value) : ''
  running?.unmount()
  cutOff()
  clearMemory()
  document.body.innerHTML = '<div id="app"></div>'
  await launch(address)
}

/** Forgets what the app's modules hold besides its pages and its storage. */
function clearMemory() {
  hideToast()
  warn()
  notices.signs = []
  for (const tab of Object.keys(tabBadges)) delete tabBadges[Number(tab)]
  forgetOverlays()
  forgetWaits()
  registerPages([])
  resetStore()
  runningPayments.clear()
}

/** Does something, and waits for all that follows from it at once. */
const step =
  <Args extends unknown[]>(act: (...args: Args) => unknown) =>
  async (...args: Args) => {
    await act(...args)
    await settle()
  }

/** Taps the thing with this text, or with this label where it shows none; the last one wins. */
const tap = step(async (text: string, nth: number = -1) => {
  // Vue drops a bubbling click that is no younger than the thing it meets.
  await vi.advanceTimersByTimeAsync(1)
  const thing = find(text, nth)
  if (!isDeaf(thing)) thing.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
})

/** What the user sees and does. */
const user = {
  text: screenText,
  has: (text: string) => findAll(text).length > 0,
  value: (field: string, nth = 0) => findField(field, nth).value,
  path: () => topPage.value?.row.path,
  query: (): Query | undefined => topPage.value?.query,
  open: step((path: string, query?: Values, given?: Values) => openPage(path, query, given)),
  tap,
  /** Taps one after the other. */
  async tapAll(...texts: string[]) {
    for (const text of texts) await tap(text)
  },
  fill: step((name: string, value: string, nth: number = 0) => {
    const field = findField(name, nth)
    if (isDeaf(field) || field.readOnly) return
    field.value = value
    field.dispatchEvent(new Event('input', { bubbles: true }))
  }),
  /** Presses the keyboard's main key in a field. */
  enter: step(async (name: string) => {
    await vi.advanceTimersByTimeAsync(1)
    const field = findField(name, 0)
    const key = { key: 'Enter', keyCode: 13, bubbles: true, cancelable: true }
    const press = (type: string) => field.dispatchEvent(new KeyboardEvent(type, key))
    if (press('keydown') && press('keypress')) field.form?.requestSubmit()
    press('keyup')
  }),
  /** Holds a code before the camera until the app has read it once. */
  scan: step(async (code: string) => {
    held.code = code
    for (let waited = 0; held.code && waited < 10_000; waited += 20) await vi.advanceTimersByTimeAsync(20)
    const unread = held.code
    held.code = undefined
    if (unread) throw new Error(`no camera reads “${code}” on\n${screenText()}`)
  }),
  pullDown: step(() => tell('pullDown')),
  reachBottom: step(() => tell('reachBottom')),
  reload,
  back: step(() => pressBack()),
  /** Goes to another app. */
  leave: step(() => setHidden(true)),
  comeBack: step(() => setHidden(false)),
  /** Lets time pass. */
  pass: step((ms: number) => vi.advanceTimersByTimeAsync(ms)),
}

/** Does what the other side does, and returns the control's reply. */
export async function control<Data = Values>(name: string, params?: Values) {
  const { body } = await sandbox.control(name, params)
  const { state, msg, data } = body as { state: number; msg: string; data: Data }
  if (state !== 200) throw new Error(`${name}: ${msg}`)
  return data
}

/** Leaves nothing behind, so that tests and their files can share a process. */
async function closeApp() {
  running?.unmount()
  running = undefined
  // What is still under way comes to its end, and takes its toast, its loading sign or its lock with it.
  let rounds = 10
  do {
    for (let left = openOverlays(); left > 0; left--) closeOverlay()
    // A payment may be waiting for the user to come back.
    setHidden(false)
    if (vi.isFakeTimers()) await vi.runOnlyPendingTimersAsync()
  } while (--rounds && (openOverlays() || (vi.isFakeTimers() && vi.getTimerCount())))
  // What takes longer would go on in the next test: it stops where it waits next.
  if (vi.isFakeTimers()) {
    cutOff()
    vi.stubGlobal('fetch', () => new Promise(() => {}))
    await vi.advanceTimersByTimeAsync(0)
  }
  clearMemory()
  vi.useRealTimers()
  document.body.innerHTML = ''
  localStorage.clear()
  sessionStorage.clear()
  sandbox.reset()
  faults.length = 0
}

function setHidden(value: boolean) {
  Object.defineProperty(document, 'hidden', { value, configurable: true })
  document.dispatchEvent(new Event('visibilitychange'))
}

/** A refusal ends what the user did, as in the app itself. */
function note(problem: unknown) {
  if (!isKnown(problem)) faults.push(problem)
}

function tell(name: 'pullDown' | 'reachBottom') {
  for (const listener of topPage.value?.listeners[name] ?? []) Promise.resolve(listener()).catch(note)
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
