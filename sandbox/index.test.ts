/*
 * Tests the sandbox server from outside: calls of the app go through `answer` or a signed-in
 * caller, and deeds of the other side through `control`. World state and clock are shared by the
 * whole module, so the hooks reset the world and put fake timers in place before a test. The tests
 * cover injected faults, delayed work, ids, and the markup of the panel and the entrance page.
 * Where delayed work matters, time is moved by hand and a control is then called to have the due
 * work done.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { later, newId, now, refuse } from './core'
import { answer, control, reset } from './index'
import { panel } from './panel'
import { areas } from './panel/areas'
import { entrance } from './panel/entrance'
import { gather, subjects } from './subjects'
import { paymentSheet } from './subjects/common/world/payments'
import { signIn } from './testing'

beforeEach(() => {
  reset()
  vi.useFakeTimers()
})
// Real timers come back even after a failed test, so that a frozen clock doesn't leak into later
// code.
afterEach(() => vi.useRealTimers())

// Without this error the later of two files would silently win the path.
test('a path that two files answer is an error that names both', () => {
  const file = { handlers: { '/a.json': () => 1 } }
  expect(() => gather(({ handlers }) => handlers, { one: file, other: file })).toThrow(
    '/a.json is in both one and other',
  )
})

// `slow` waits before the handler runs and `late` after it, which is why only `late` has its work
// done at once. A `state` or `status` replaces the handler altogether, so `{ state: 402, late: 500
// }` changes nothing and still answers after 500 ms.
test.each([
  // the fault; whether the work is done at once, and in the end; what the caller gets
  [{ slow: 500 }, false, true, 200],
  [{ late: 500 }, true, true, 200],
  [{ lost: true }, false, false, 'nothing'],
  [{ unanswered: true }, true, true, 'nothing'],
  [{ state: 402, late: 500 }, false, false, 402],
  [{ status: 502 }, false, false, 502],
])('a call with the fault %j', async (fault, atOnce, inTheEnd, heard) => {
  const call = await signIn('13800000001')
  // Asks through another path than the faulty one, so the check doesn't use up the fault.
  const isDone = async () => JSON.stringify(await call('/user/getUserInfo')).includes('小林')
  await control('nextCall', { path: '/user/updateUserInfo.json', ...fault })
  const ended = vi.fn()
  // Not awaited, because a delayed call can only end once the clock is moved below.
  call('/user/updateUserInfo', { nickName: '小林' }).then(
    ({ state }) => ended(state),
    () => ended('nothing'),
  )
  // One millisecond short of the 500, so the delayed faults must still be pending; the step of 1
  // ms further down completes them.
  await vi.advanceTimersByTimeAsync(499)
  expect(await isDone()).toBe(atOnce)
  expect(ended).toHaveBeenCalledTimes('slow' in fault || 'late' in fault ? 0 : 1)
  await vi.advanceTimersByTimeAsync(1)
  expect(await isDone()).toBe(inTheEnd)
  expect(ended).toHaveBeenCalledWith(heard)
})

test('a fault strikes as often as it was asked to, and a late answer tells how things stood', async () => {
  const path = '/sys/getAppData.json'
  const ask = async () => (await answer({ path, params: {}, files: [] })).body
  await control('nextCall', { path, state: 402, times: 2 })
  await control('nextCall', { path, late: 500 })
  expect([await ask(), await ask()]).toMatchObject([{ state: 402 }, { state: 402 }])
  // Left pending on purpose: the handler has already run when the next line offers version 101, so
  // the delayed answer must still say 100.
  const late = ask()
  await control('offerVersion', { version: 101 })
  await vi.advanceTimersByTimeAsync(500)
  expect(await late).toMatchObject({ data: { versionData: { version: 100 } } })
})

/** Lets time pass, and has the server look at its clock. */
async function pass(ms: number) {
  vi.advanceTimersByTime(ms)
  // The control's own effect is of no interest here. `run` calls `catchUp` before any handler it
  // finds, and that is what gets due work done.
  await control('smsCode')
}

test('a payment is booked a moment after it was made, once, and not after a reset', async () => {
  const book = vi.fn()
  const sheet = paymentSheet(100, book)
  await control('settlePayment', sheet)
  // The same sheet can be settled only once; the second attempt is refused with 402 and must not
  // book again.
  expect((await control('settlePayment', sheet)).body).toMatchObject({ state: 402 })
  // 1499 ms and then 1 ms pin the booking to 1500 ms after the payment.
  await pass(1499)
  expect(book).not.toHaveBeenCalled()
  await pass(1)
  expect(book).toHaveBeenCalledOnce()

  await control('settlePayment', paymentSheet(100, book))
  reset()
  await pass(5000)
  // Still one call in all, the one from the first sheet: the reset dropped the second booking
  // while it was waiting.
  expect(book).toHaveBeenCalledOnce()
})

test('work that has come due is done in its order and at its own time, also after one that refused', async () => {
  const start = Date.now()
  const times: number[] = []
  // Queued as 300 before 100, so the expected `[100, 300]` proves sorting by due time. `now()`
  // inside the work must give the due time, although the clock has already jumped to 1000.
  for (const ms of [300, 100]) later(ms, () => times.push(now().getTime() - start))
  later(200, () => refuse('太晚了'))
  await pass(1000)
  expect(times).toEqual([100, 300])
  expect(now().getTime()).toBe(start + 1000)
})

test('new ids start anew with the world', () => {
  const first = newId()
  reset()
  expect(newId()).toBe(first)
})

test('the panel shows what users have typed as text', async () => {
  await (await signIn('13800000001'))('/user/updateUserInfo', { nickName: '<b>小林' })
  expect(panel()).toContain('&#60;b&#62;小林')
})

test('every page has a name on the panel, also where its title comes with its content', () => {
  const names = [...panel().matchAll(/<a class="tile".*?<b>(.*?)<\/b>/g)].map(([, name]) => name)
  // Guards the next check, which would pass on an empty list if the pattern stopped matching
  // tiles.
  expect(names.length).toBeGreaterThan(270)
  // A name fails if it is empty or holds no Han character, as a bare path would.
  expect(names.filter(name => !name || /^[^\p{Script=Han}]*$/u.test(name))).toEqual([])
})

test('every subject belongs to a chapter of the panel, and has a heading if it shows something', () => {
  const lost = [...subjects()].filter(([folder, files]) => {
    const shows = files.some(file => file.controls || file.panel || file.scannable)
    const hasChapter = areas.some(area => folder.startsWith(`${area.folder}/`))
    // The comparison works both ways: content without a heading fails, and so does a heading
    // without content.
    return !hasChapter || shows !== files.some(file => file.panelTitle)
  })
  expect(lost.map(([folder]) => folder)).toEqual([])
})

test('the address of a page cannot break out of the script that opens it', async () => {
  const page = await entrance({ phone: '13800000001', page: '</script><script>alert(1)' })
  // The one closing tag left is the page's own; the one in the address must have been escaped.
  expect(page.match(/<\/script>/g)).toHaveLength(1)
})
