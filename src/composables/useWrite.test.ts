/*
 * Taps through small pages to see what becomes of a change whose answer is lost, refused or late.
 * `pageWith` and `pageSetting` each build a page around one write and a server held in plain
 * variables: the first adds records, which would be there twice if sent twice, the second sets a
 * value. Their tests tap, let time pass, and compare what was sent, what `done` received and what
 * the user can read. The last two tests open pages of the app itself and make single calls fail.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { NoAnswer, Refused } from '@/backend/reply'
import { toast } from '@/host'
import { openApp } from '@/testing/openApp'
import { showPage } from '@/testing/showPage'
import { useWrite, type Write } from './useWrite'

/**
 * What is 'lost' never adds a record, 'unanswered' adds one without saying so, and 'arrives late'
 * adds it ten seconds after the error. To the page all three look alike: `NoAnswer`.
 */
type Fate = 'answered' | 'refused' | 'lost' | 'unanswered' | 'arrives late'

/** A button that adds a record, on a server that treats each sending as `fates` say. */
async function pageWith(fates: Fate[], more: Partial<Write<[], number, number>> = {}) {
  const server = { records: 1, sent: 0, reachable: true }
  const done = vi.fn()
  async function send() {
    // Sendings beyond the end of `fates` are answered, so a list of one describes the first
    // sending only.
    const fate = fates[server.sent++] ?? 'answered'
    await new Promise(resolve => setTimeout(resolve, 1000))
    if (fate === 'refused') throw new Refused()
    if (fate === 'arrives late') setTimeout(() => server.records++, 10_000)
    else if (fate !== 'lost') server.records++
    if (fate !== 'answered') throw new NoAnswer()
    return server.records
  }
  // The count stands in for the newest id: read as 1 before sending, it proves the new record once
  // it reads 2.
  const lookUp = async () => (server.reachable ? server.records : Promise.reject(new NoAnswer()))
  const app = await showPage({
    setup() {
      const { act } = useWrite({ send, lookUp, countsTwice: true, done, once: true, ...more })
      // The closure keeps the click event out of the write's arguments, which are compared as
      // text.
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
  ['unanswered', 1],
  ['arrives late', 1],
])('a sending that is %s, and more taps, make one record', async (fate, sent) => {
  const { server, done, submit } = await pageWith([fate])
  // Twelve seconds outlast the 1 + 10 after which a late record arrives, so a later tap meets a
  // server that already has it.
  for (let tap = 0; tap < 3; tap++) await submit(12_000)
  expect(server).toMatchObject({ records: 2, sent })
  expect(done.mock.calls).toEqual([[2]])
})

test('what is not found yet goes again only when the user says so', async () => {
  const { app, server, submit } = await pageWith(['lost'])
  await submit()
  await submit()
  await app.tap('取消')
  expect(server.sent).toBe(1)
  await submit()
  await app.tap('再次提交')
  // One second is what `send` takes; the second sending has no fate of its own and is answered.
  await app.pass(1000)
  expect(server).toMatchObject({ records: 2, sent: 2 })
})

test('the doubt is told, whatever the reading that follows says', async () => {
  const { app, server, done, submit } = await pageWith(['unanswered'], { failed: () => toast('网络不给力') })
  // The reading before the sending must still succeed: if it got no answer, nothing would be sent.
  // Half a second later the sending is under way, and only the readings after it fail.
  await submit(500)
  server.reachable = false
  await app.pass(5000)
  expect([app.has('结果还不确定'), app.has('网络不给力'), done.mock.calls]).toEqual([true, true, []])
})

test('a refused reading holds no sending back, and proves nothing afterwards', async () => {
  let readings = 0
  // Only the first reading, the one before sending, is refused. The later ones return 1, which
  // must not count as found, because there is no clue to compare it with.
  const lookUp = async () => (readings++ ? 1 : Promise.reject(new Refused()))
  const { app, server, done, submit } = await pageWith(['lost'], { lookUp })
  await submit()
  expect([server.sent, done.mock.calls, app.has('结果还不确定')]).toEqual([1, [], true])
})

test('a page that is sending shows it, and cannot be left', async () => {
  const { app, submit } = await pageWith([])
  await submit(500)
  expect(app.has('正在处理')).toBe(true)
  await app.back()
  expect(app.path()).toBe('/here')
  await app.pass(500)
  await app.back()
  expect(app.path()).not.toBe('/here')
})

/** A button for each value, on a server whose first answer is lost and whose first change shows only later. */
async function pageSetting(more: Partial<Write<[number], void, boolean>>, takesSecond = true) {
  const server = { value: 0, sent: [] as number[] }
  const done = vi.fn()
  async function send(value: number) {
    // `push` returns the new length, so 1 marks the first sending, which leaves the value as it
    // was.
    if (server.sent.push(value) === 1) throw new NoAnswer()
    if (!takesSecond) throw new Refused()
    server.value = value
  }
  const app = await showPage({
    setup() {
      const lookUp = async (value: number) => server.value === value
      const { act } = useWrite({ send, lookUp, doneText: '成功', done: (_, value) => done(value), ...more })
      return () =>
        h(
          'div',
          [10, 30].map(value => h('button', { onClick: () => act(value) }, `${value}元`)),
        )
    },
  })
  await app.tap('10元')
  await app.pass(6000)
  // The first change shows only now, after the page has stopped looking for it.
  server.value = 10
  await app.tap('30元')
  return { app, server, done }
}

// Without options, the 10 that turned up is passed to `done` before 30 is sent. With a `key` per
// value, 30 has no doubt to settle, so nobody looks for 10. In the last two cases `done` runs only
// after the user has been told, so it has not been called yet.
test.each<[string, Parameters<typeof pageSetting>, sent: number[], done: number[], told: string]>([
  ['a harmless change is sent', [{}], [10, 30], [10, 30], '成功'],
  ['another target is sent', [{ key: value => value }], [10, 30], [30], '成功'],
  ['a change that comes too late is named', [{}, false], [10, 30], [10], '之后修改的内容没有提交'],
  ['what counts twice is not sent', [{ countsTwice: true }], [10], [], '之后修改的内容没有提交'],
  ['a spent form is not sent', [{ once: true }], [10], [], '之后修改的内容没有提交'],
])('when an earlier value has turned up, %s', async (_, options, sent, doneWith, told) => {
  const { app, server, done } = await pageSetting(...options)
  expect([server.sent, done.mock.calls.flat(), app.has(told)]).toEqual([sent, doneWith, true])
  // Success must not be announced beside the notice that the later value was not sent.
  expect(app.has('成功')).toBe(told === '成功')
})

test.each([
  {
    page: '/packagesG/applicationPartner/main',
    tap: '确认申请',
    change: { path: '/user/addUserReply.json', state: 402, msg: '资料不全' },
    reading: { path: '/user/getUserReply.json', state: 402, msg: '系统维护中' },
    told: '资料不全',
  },
  {
    page: '/pages/getCoupon/main?hotId=1',
    tap: '领取',
    reading: { path: '/voucher/getVoucher.json', lost: true },
    told: '领取成功',
  },
])(
  '“$told” stays readable when the reading that follows fails',
  async ({ page, tap, change, reading, told }) => {
    const app = await openApp(page, { phone: '13800000022' })
    if (change) await app.control('nextCall', change)
    await app.control('nextCall', reading)
    // Counted before the tap, to prove that the failing reading really took place; otherwise the
    // text would stay for want of anything to replace it.
    const readings = app.sent(reading.path).length
    await app.tap(tap)
    expect([app.sent(reading.path).length > readings, app.text()]).toEqual([
      true,
      expect.stringContaining(told),
    ])
  },
)

test.each([{ lost: true }, { state: 402, msg: '系统繁忙' }])(
  'the word of a page that closes stays readable when the page below cannot read again: %j',
  async fault => {
    const app = await openApp('/pages/personInfo/main', { phone: '13800000022' })
    await app.open('/pages/label/main')
    // Set once both pages are open, so that it meets the reading that follows the return, not the
    // one at opening.
    await app.control('nextCall', { path: '/user/getUserInfo.json', ...fault })
    await app.tap('保存')
    expect([app.path(), app.text()]).toEqual(['/pages/personInfo/main', expect.stringContaining('保存成功')])
  },
)
