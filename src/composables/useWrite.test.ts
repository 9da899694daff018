import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { NoAnswer, Refused } from '@/backend/reply'
import { showPage } from '@/testing/showPage'
import { useWrite, type Write } from './useWrite'

type Fate = 'answered' | 'refused' | 'lost' | 'unanswered' | 'arrives late'

/** A button that adds a record, on a server that treats each sending as `fates` say. */
async function pageWith(fates: Fate[], more: Partial<Write<[], number, number>> = {}) {
  const server = { records: 1, sent: 0, reachable: true }
  const done = vi.fn()
  async function send() {
    const fate = fates[server.sent++] ?? 'answered'
    await new Promise(resolve => setTimeout(resolve, 1000))
    if (fate === 'refused') throw new Refused()
    if (fate === 'arrives late') setTimeout(() => server.records++, 10_000)
    else if (fate !== 'lost') server.records++
    if (fate !== 'answered') throw new NoAnswer()
    return server.records
  }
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
  for (let tap = 0; tap < 3; tap++) await submit(12_000)
  expect(server).toMatchObject({ records: 2, sent })
  expect(done.mock.calls).toEqual([[2]])
})

test('nothing is sent again while the earlier sending cannot be looked up', async () => {
  const { app, server, done, submit } = await pageWith(['unanswered'])
  await submit(500)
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

test.each<[string, (id: number) => unknown[]]>([
  ['a bare id', id => [id]],
  ['a list of ids', id => [[id]]],
  ['a record', id => [{ id, readAt: Date.now() }]],
  ['a record in second place', id => ['reason', { id }]],
])('the doubt about one row, named by %s, answers for that row and for no other', async (_, argsOf) => {
  const sent: number[] = []
  const gone = new Set<number>()
  const idIn = (args: unknown[]) => Number(JSON.stringify(args).match(/\d+/))
  const done = vi.fn()
  const app = await showPage({
    setup() {
      const { act } = useWrite({
        async send(...args: unknown[]) {
          if (sent.push(idIn(args)) === 1) throw new NoAnswer()
        },
        lookUp: async (...args) => gone.has(idIn(args)),
        done: (_, ...args) => done(idIn(args)),
      })
      return () =>
        h(
          'div',
          [1, 2].map(id => h('button', { onClick: () => act(...argsOf(id)) }, `删除${id}`)),
        )
    },
  })
  await app.tap('删除1')
  await app.pass(6000)
  gone.add(1)
  await app.tap('删除2')
  await app.tap('删除1')
  expect(sent).toEqual([1, 2])
  expect(done.mock.calls).toEqual([[2], [1]])
})

test('an unconfirmed payout is not sent again with another amount', async () => {
  const send = vi.fn((_amount: number) => Promise.reject(new NoAnswer()))
  const app = await showPage({
    setup() {
      const { act } = useWrite({ send, records: { name: '消息', path: '/pages/msg/main' } })
      return () =>
        h(
          'div',
          [100, 200].map(amount => h('button', { onClick: () => act(amount) }, `${amount}元`)),
        )
    },
  })
  await app.tap('100元')
  await app.tap('稍后')
  await app.tap('200元')
  expect([send.mock.calls, app.has('去查看')]).toEqual([[[100]], true])
})
