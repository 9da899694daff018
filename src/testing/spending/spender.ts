import { expect } from 'vitest'
import { store } from '@/platform/storage'
import { openApp } from '../openApp'
import { visible } from '../screen'
import { customer, type Road, type Step } from './road'

const start = '/pages/null/main'

/** The mildest answer to the question that is open: "取消", "稍后", or its only button. */
const mildestAnswer = () =>
  document.querySelector('body > :not(#app) .dialog-buttons button')?.textContent?.trim()

/** A user who pays on every sheet and heeds every warning. Whatever they are told on the way must be true. */
export async function setOut(road: Road) {
  const before = () => store('giveMoneyVoucherFlag', '1')
  const app = await openApp(start, { phone: road.phone ?? customer, today: '2026-05-06', before })
  const id = await road.before?.()
  const countPaid = road.paid ?? road.count
  const atFirst = { made: road.count(), paid: countPaid() }
  const made = () => road.count() - atFirst.made
  const paid = () => countPaid() - atFirst.paid
  const user = { knowsItIsDone: false, sheetsPaid: 0 }
  let sentFrom: string | undefined

  function read() {
    const isThanked = Boolean(road.thanks && app.text().includes(road.thanks))
    const hasTurnedUp = /(?<!可能)已经生效/.test(app.text())
    const isLedToIt = Boolean(sentFrom && made()) && ![sentFrom, start].includes(app.path())
    if (isThanked) expect(paid(), road.thanks).toBe(1)
    if (hasTurnedUp) expect(made(), '已经生效').toBe(1)
    user.knowsItIsDone ||= isThanked || hasTurnedUp || isLedToIt
  }

  /** Lets time pass, and answers what comes. */
  async function wait(seconds: number) {
    for (let waited = 0; waited < seconds; waited++) {
      read()
      const answer = app.text().includes('测试支付') ? '确认支付' : mildestAnswer()
      if (answer === '确认支付') user.sheetsPaid++
      if (answer) await app.tap(answer)
      read()
      await app.pass(1000)
    }
  }

  async function take(step: Step) {
    if (typeof step === 'string') await app.tap(step)
    else if (typeof step === 'function') await take(await step())
    else if (Array.isArray(step)) await app.tap(...step)
    else for (const [field, text] of Object.entries(step)) await app.fill(field, text)
  }

  function isOffered(step: Step) {
    if (typeof step === 'string') return app.has(step)
    return Array.isArray(step)
      ? app.has(step[0])
      : visible().some(part => part.querySelector('input, textarea'))
  }

  /** Ends early where the app says that it is done, or does not offer the next step. */
  async function walk() {
    sentFrom = undefined
    await app.open(typeof road.page === 'string' ? road.page : await road.page(id))
    for (const step of road.steps) {
      read()
      if (user.knowsItIsDone || !isOffered(step)) return
      if (step === road.steps.at(-1)) sentFrom = app.path()
      await take(step)
    }
  }

  return { app, user, made, paid, walk, wait }
}
