// A phone in Chromium, as the journeys and the pictures of pages use it.
import { chromium } from 'playwright-core'
import { findChromium, quietly } from './chromium.mjs'

/** @param {string[]} args */
export const openBrowser = (args = []) =>
  chromium.launch({ executablePath: findChromium(), args: [...quietly, ...args] })

export const handset = {
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
}

/**
 * Does what the other side does, on the sandbox at `address`.
 * @param {string} address @param {string} name @param {object} params
 */
export async function askSandbox(address, name, params = {}) {
  const reply = await fetch(`${address}sandbox/${name}`, { method: 'POST', body: JSON.stringify(params) })
  const { state, msg, data } = await reply.json()
  if (state !== 200) throw new Error(`${name}: ${msg}`)
  return data
}

/**
 * Lets a page start as that of somebody who signed in earlier.
 * @param {import('playwright-core').Page} page @param {{ token: string, user: object }} signIn
 */
export const keepSignIn = (page, signIn) =>
  page.addInitScript(({ token, user }) => {
    if (!location.protocol.startsWith('http') || localStorage.length) return
    localStorage.setItem('token', JSON.stringify(token))
    localStorage.setItem('userInfo', JSON.stringify(user))
  }, signIn)

/**
 * What the user can reach: the top page, and all that lies over it.
 * @param {import('playwright-core').Page} page
 */
export function reach(page) {
  const screen = page.locator('.page.on-top, #app > :not(main), body > div:not(#app)')
  const labelled = (/** @type {string} */ text) => screen.getByLabel(text, { exact: true })
  return {
    screen,
    thing: (/** @type {string} */ text) =>
      screen.getByText(text, { exact: true }).or(labelled(text)).filter({ visible: true }),
    /** A field by its placeholder or its label. */
    field: (/** @type {string} */ name) =>
      screen
        .getByPlaceholder(name, { exact: true })
        .or(labelled(name).and(page.locator('input, textarea')))
        .filter({ visible: true })
        .first(),
  }
}
