/*
 * Mounts a page with one button and an imitated server, to check that a write with an uncertain
 * outcome is not made twice. `pageWith` takes the fate of each sending in order; the tests then
 * tap, let time pass, and compare the requests sent with the records made.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { NoAnswer, Refused } from '@/backend/reply'
import { showPage } from '@/testing/showPage'
import { useWrite, type Write } from './useWrite'

/**
 * The last three all end in `NoAnswer`, so the sender can't tell them apart: "lost" makes no
 * record, "unanswered" makes one at once, and "arrives late" makes one ten seconds after the
 * error.
 */
type Fate = 'answered' | 'refused' | 'lost' | 'unanswered' | 'arrives late'

/** A button that adds a record, on a server that treats each sending as `fates` say. */
async function pageWith(fates: Fate[], more: Partial<Write<[], number, number>> = {}) {
  // One record exists beforehand, so a single successful write brings the count to 2.
  const server = { records: 1, sent: 0, reachable: true }
  const done = vi.fn()
  async function send() {
    // Sendings beyond the end of `fates` are answered, which lets a second try succeed.
    const fate = fates[server.sent++] ?? 'answered'
    await new Promise(resolve => setTimeout(resolve, 1000))
    if (fate === 'refused') throw new Refused()
    if (fate === 'arrives late') setTimeout(() => server.records++, 10_000)
    else if (fate !== 'lost') server.records++
    if (fate !== 'answered') throw new NoAnswer()
    return server.records
  }
  // The record count doubles as the newest record's number, so a rise shows that a sending got
  // through.
  const newest = async () => (server.reachable ? server.records : Promise.reject(new NoAnswer()))
  const app = await showPage({
    setup() {
      const { act } = useWrite({ send, newest, done, once: true, ...more })
      return () => h('button', { onClick: () => act() }, '提交')
    },
  })
  async function submit(wait = 6000) {
    await app.tap('提交')
    await app.pass(wait)
  }
  return { app, server, done, submit }
}

test.each<[Fate, sent: number]>([
  ['answered', 1],
  ['refused', 2],
  ['lost', 2],
  ['unanswered', 1],
  ['arrives late', 1],
])('a sending that is %s, and more taps, make one record', async (fate, sent) => {
  const { server, done, submit } = await pageWith([fate])
  // Twelve seconds outlast the 1 + 10 that a late record needs, so it exists before the next tap.
  for (let tap = 0; tap < 3; tap++) await submit(12_000)
  expect(server).toMatchObject({ records: 2, sent })
  expect(done.mock.calls).toEqual([[2]])
})

test('nothing is sent again while the earlier sending cannot be looked up', async () => {
  const { app, server, done, submit } = await pageWith(['unanswered'])
  await submit(500)
  // The sending is still halfway through its 1000 ms here, so the look-up is cut off before the
  // missing answer is noticed.
  server.reachable = false
  await app.pass(5000)
  expect(app.text()).toContain('结果还不确定')
  await submit()
  expect([server.sent, done.mock.calls.length]).toEqual([1, 0])
})

test('what must never be there twice leads to its records in place of a second sending', async () => {
  const records = { name: '消息', path: '/pages/msg/main' }
  const { app, server, submit } = await pageWith(['lost'], { records })
  await submit()
  await app.tap('稍后')
  await submit()
  await app.tap('去查看')
  expect([server.sent, app.path()]).toEqual([1, records.path])
})

test('a page that is sending cannot be left', async () => {
  const { app, submit } = await pageWith([])
  await submit(500)
  await app.back()
  expect(app.path()).toBe('/here')
  await app.pass(500)
  await app.back()
  expect(app.path()).not.toBe('/here')
})
