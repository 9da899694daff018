/*
 * Mounts small pages through `showPage` and checks what the user can read while loads run, fail,
 * are retried or overtake each other. In the first two tests, `page` leaves each load open and
 * hands it to the test, which settles it by index and reads the text afterwards. The other two
 * cover a page whose drawing throws, and how the host's toast and indicators replace each other.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { Refused } from '@/backend/reply'
import { type Reading, useLoaded } from '@/composables/useLoaded'
import { toast, withLoading } from '@/host'
import { showPage } from '@/testing/showPage'
import Loaded from './Loaded.vue'

/** A page whose loads are answered by the test, in any order. */
async function page() {
  // In the order in which the loads were started, so index 0 is the one made on opening.
  const loads: { resolve(text: string): void; reject(problem: unknown): void }[] = []
  const readings: Reading<string>[] = []
  const app = await showPage({
    setup() {
      const of = useLoaded(() => new Promise<string>((resolve, reject) => loads.push({ resolve, reject })))
      readings.push(of)
      return () => h(Loaded<string>, { of }, { default: ({ data }: { data: string }) => data })
    },
  })
  async function answer(index: number, text: string | Error) {
    if (typeof text === 'string') loads[index]?.resolve(text)
    else loads[index]?.reject(text)
    await app.settle()
    return app.text()
  }
  return { app, answer, reading: readings[0] }
}

test('a page shows its placeholder, why it failed with a retry, and then keeps its content', async () => {
  const { app, answer } = await page()
  expect(app.has('加载中')).toBe(true)
  expect(await answer(0, new Refused({ msg: '系统维护中' }))).toContain('没有加载成功系统维护中')
  await app.tap('重试')
  expect(await answer(1, '十箱')).toContain('十箱')
  await app.pullDown()
  expect(await answer(2, new Refused())).toContain('十箱')
})

test('every newer answer shows, no older one, and none to another question', async () => {
  const { app, answer, reading } = await page()
  // With the load made on opening, three pulls give loads 0 to 3, all open at once.
  for (let pull = 0; pull < 3; pull++) await app.pullDown()
  expect(await answer(1, '二箱')).toContain('二箱')
  expect(await answer(0, '一箱')).toContain('二箱')
  reading?.restart()
  // Load 3 began before the restart, so it answers the old question. Every answer here contains 箱,
  // so this also shows that the earlier content is gone.
  expect(await answer(3, '四箱')).not.toContain('箱')
})

test('a page that cannot be drawn offers to try again', async () => {
  let broken = true
  const opening = showPage(() => {
    if (broken) throw new Refused()
    return h('p', '十箱')
  })
  const app = await opening
  broken = false
  await app.tap('重试')
  expect(app.has('十箱')).toBe(true)
})

test('an indicator ends an old toast, and ends with its own work', async () => {
  const app = await showPage(() => h('p'))
  const lasting = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))
  toast('旧消息')
  withLoading('支付中', lasting(1000))
  withLoading('查询中', lasting(100))
  await app.pass(500)
  // At 500 ms the work of 100 ms is over while that of 1000 ms still runs, so the earlier
  // indicator has to show again.
  expect(['旧消息', '查询中', '支付中'].map(app.has)).toEqual([false, false, true])
  await app.pass(500)
  expect(app.has('支付中')).toBe(false)
})
