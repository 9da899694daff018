import { type Browser, type BrowserContext, chromium } from 'playwright-core'
import { type PreviewServer, preview } from 'vite'
import { afterAll, beforeAll, expect } from 'vitest'
import { findChromium, quietly } from '../scripts/chromium.mjs'
import { withCamera } from './camera'

const root = new URL('..', import.meta.url).pathname

let server: PreviewServer
let browser: Browser
let address = ''

/** Every file of journeys has its own server, and so its own sandbox. */
beforeAll(async () => {
  server = await preview({ root, logLevel: 'error', preview: { port: 0, host: '127.0.0.1' } })
  address = server.resolvedUrls?.local[0] ?? ''
  browser = await chromium.launch({ executablePath: findChromium(), args: [...quietly, ...withCamera] })
})

afterAll(async () => {
  await browser?.close()
  await server?.close()
})

/** Does what the other side does: ships an order, approves an application, lets the next call fail. */
export async function control(name: string, params: Record<string, unknown> = {}) {
  const reply = await fetch(`${address}sandbox/${name}`, { method: 'POST', body: JSON.stringify(params) })
  const { state, msg, data } = await reply.json()
  if (state !== 200) throw new Error(`${name}: ${msg}`)
  return data
}

/** The user's phone: the built app in a real browser, on a sandbox that starts anew. */
export async function pickUpPhone({ context }: { context?: BrowserContext } = {}) {
  await control('reset')
  const phone =
    context ??
    (await browser.newContext({
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      isMobile: true,
      locale: 'zh-CN',
    }))
  const page = await phone.newPage()
  const complaints: string[] = []
  page.on('console', message => message.type() === 'error' && complaints.push(message.text()))
  page.on('pageerror', problem => complaints.push(problem.message))

  /** What the user can reach: the top page, and all that lies over it. */
  const screen = page.locator('.page:not([inert]), #app > :not(main), body > div:not(#app)')
  const thing = (text: string) =>
    screen
      .getByText(text, { exact: true })
      .or(screen.getByLabel(text, { exact: true }))
      .filter({ visible: true })

  const open = (path = '') => page.goto(`${address}${path ? `#${path}` : ''}`)

  return {
    page,
    screen,
    thing,
    open,
    tap: (text: string) => thing(text).last().click(),
    fill: (placeholder: string, value: string) =>
      screen.getByPlaceholder(placeholder, { exact: true }).fill(value),
    async sees(...texts: (string | RegExp)[]) {
      for (const text of texts)
        await screen.getByText(text).filter({ visible: true }).first().waitFor({ timeout: 10000 })
    },
    /** Opens the app as somebody who signed in earlier. */
    async openAs(number: string, path = '') {
      const { token, user } = await control('signIn', { phone: number })
      await page.addInitScript(
        ([key, record]) => {
          if (!location.protocol.startsWith('http') || localStorage.length) return
          localStorage.setItem('token', key)
          localStorage.setItem('userInfo', record)
        },
        [JSON.stringify(token), JSON.stringify(user)] as const,
      )
      await open(path)
    },
    /** Puts the phone away; nothing may have gone wrong behind the user's back. */
    async putAway() {
      await phone.close()
      expect(complaints).toEqual([])
    },
  }
}
