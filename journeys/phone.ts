import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import type { Locator, Page } from 'playwright-core'
import { preview } from 'vite'
import { expect, onTestFinished } from 'vitest'
import { askSandbox, handset, keepSignIn, openBrowser, reach } from '../scripts/handset.mjs'
import { plugInCamera, withCamera } from './camera'

const root = resolve(import.meta.dirname, '..')

// Every worker has its own server, and so its own sandbox. Both server and browser end with the worker.
const [server, browser] = await Promise.all([
  preview({ root, logLevel: 'error', preview: { port: 0, host: '127.0.0.1' } }),
  openBrowser(withCamera),
])
const address = server.resolvedUrls?.local[0] ?? ''

/** Does what the other side does: ships an order, approves an application, lets the next call fail. */
export const control = (name: string, params: Record<string, unknown> = {}) =>
  askSandbox(address, name, params)

export type Phone = Awaited<ReturnType<typeof pickUpPhone>>

/** The user's phone: the built app in a real browser, on a sandbox that starts anew for all but `another`. */
export async function pickUpPhone({ another = false } = {}) {
  if (!another) await control('reset')
  plugInCamera()
  // Chrome on a Mac need not follow the time zone of its process.
  const phone = await browser.newContext({ ...handset, timezoneId: process.env.TZ })
  phone.setDefaultTimeout(20_000)
  const page = await phone.newPage()
  onTestFinished(async ({ task }) => {
    if (task.result?.state === 'fail' && !page.isClosed()) await keepLastSight(page, task.name)
    await phone.close()
  })
  const complaints: string[] = []
  page.on('console', message => message.type() === 'error' && complaints.push(message.text()))
  page.on(
    'response',
    reply => reply.status() === 404 && complaints.push(`the sandbox does not know ${reply.url()}`),
  )
  page.on('pageerror', problem => complaints.push(problem.message))

  // After a second or so Chromium asks which app shall dial, and from then on no tap reaches the page.
  const dialled: string[] = []
  await page.exposeFunction('dial', (number: string) => dialled.push(number))
  await page.addInitScript(`window.navigation?.addEventListener('navigate', event => {
    if (!event.destination.url.startsWith('tel:')) return
    event.preventDefault()
    dial(event.destination.url.slice(4))
  })`)

  // The app drops the second half of a double tap. A finger that rests a moment keeps two steps from looking like one.
  await page.addInitScript(`addEventListener('click', ({ detail, clientX, clientY }) => {
    if (!detail || window.tapsTwice) return
    const finger = document.documentElement.appendChild(document.createElement('div'))
    finger.style = 'position:fixed;z-index:9999;padding:24px;translate:-50% -50%;left:' + clientX + 'px;top:' + clientY + 'px'
    setTimeout(() => finger.remove(), 500)
  }, true)`)

  const { screen, thing, field } = reach(page)
  const open = (path = '') => page.goto(`${address}${path ? `#${path}` : ''}`)

  return {
    page,
    screen,
    thing,
    open,
    dialled,
    async tap(...texts: string[]) {
      for (const text of texts) await thing(text).last().click()
    },
    /** A double tap. With `below`, it is aimed at what the thing covers, and its second half falls when that lies open. */
    async tapTwice(target: Locator, below?: Locator) {
      await target.hover()
      const { x = 0, y = 0, width = 0, height = 0 } = (await (below ?? target).boundingBox()) ?? {}
      const finger = { x: x + width / 2, y: y + height / 2, button: 'left', clickCount: 1 } as const
      const browser = await phone.newCDPSession(page)
      // The taps bring their own times, so that a busy machine does not turn them into two single ones.
      async function tapAt(time: number) {
        for (const type of ['mousePressed', 'mouseReleased'] as const)
          await browser.send('Input.dispatchMouseEvent', { ...finger, type, timestamp: time / 1000 })
      }
      const first = Date.now()
      await page.evaluate('window.tapsTwice = true')
      await tapAt(first)
      await below?.hover()
      await tapAt(Math.min(Date.now(), first + 300))
      await page.evaluate('window.tapsTwice = false')
    },
    fill: (name: string, value: string) => field(name).fill(value),
    async sees(...texts: (string | RegExp)[]) {
      for (const text of texts) await screen.getByText(text).filter({ visible: true }).first().waitFor()
    },
    /** Opens the app as somebody who signed in earlier. */
    async openAs(number: string, path = '') {
      await keepSignIn(page, await control('signIn', { phone: number }))
      await open(path)
    },
    /** Puts the phone away; nothing may have gone wrong behind the user's back. */
    async putAway() {
      await phone.close()
      expect(complaints).toEqual([])
    },
  }
}

type File = { name: string; buffer: Buffer }

/** Answers the file chooser that a tap opens. The page gets paths, since large files take long to send into it. */
export async function addFiles(page: Page, files: File | File[], tapping: () => Promise<void>) {
  const folder = mkdtempSync(join(tmpdir(), 'files-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const paths = [files].flat().map(({ name, buffer }) => {
    const path = join(folder, name)
    writeFileSync(path, buffer)
    return path
  })
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), tapping()])
  await chooser.setFiles(paths)
}

export async function addPhoto(page: Page, tapping: () => Promise<void>) {
  await addFiles(page, { name: 'a.png', buffer: await page.screenshot() }, tapping)
}

async function keepLastSight(page: Page, journey: string) {
  const path = `${root}/shots/failed-${journey.replace(/\W+/g, '-').slice(0, 60)}.png`
  await page.screenshot({ path })
  console.error(`The journey ended at ${page.url()}, see ${path}`)
}
