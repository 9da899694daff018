/*
 * Checks how a paged list behaves when its server fails, shrinks, answers late or knows no pages.
 * Each test hands `usePagedList` a `load` of its own in place of a server, drives the list through
 * the methods it returns, and compares the rows and flags that result. The tests share nothing but
 * `page`, which makes up rows.
 */
import { expect, test } from 'vitest'
import { NoAnswer } from '@/backend/reply'
import { usePagedList } from './usePagedList'

/**
 * The ids keep pages apart: page 2 holds 200 to 209, so rows of different pages never merge by
 * key.
 */
const page = (number: number, size = 10) =>
  Array.from({ length: size }, (_, index) => ({ id: number * 100 + index }))

test('further pages repeat the question, and a failed one is asked for again', async () => {
  const asked: string[] = []
  let fails = false
  const list = usePagedList<{ id: number }, string>({
    key: row => row.id,
    async load(number, ask) {
      asked.push(`${ask}${number}`)
      if (fails) throw new NoAnswer()
      return { rows: page(number, number === 3 ? 4 : 10) }
    },
  })
  await list.restart('a')
  fails = true
  await list.more()
  expect(list.failed.value).toBe(true)
  fails = false
  await list.more()
  await list.more()
  // The page of four rows has ended the list, so this call loads nothing: 10 + 10 + 4 rows.
  await list.more()
  expect(asked).toEqual(['a1', 'a2', 'a2', 'a3'])
  expect(list.rows.value).toHaveLength(24)
  expect(list.ended.value).toBe(true)
})

test.each([false, true])('no row is skipped after others have left the list (total: %s)', async counts => {
  const stock = [...page(1), ...page(2), ...page(3)]
  const list = usePagedList<{ id: number }>({
    key: row => row.id,
    load: async number => ({
      rows: stock.slice(number * 10 - 10, number * 10),
      total: counts ? stock.length : undefined,
    }),
  })
  await list.restart()
  await list.more()
  const [removed, ...renewed] = stock.splice(0, 15)
  list.remove(row => row === removed)
  for (const row of renewed) list.renew(row, true)
  // With 15 rows gone, `more` asks for page 2 + 1 - 2 = 1 instead of 3, then for page 2, whose
  // five rows end the list.
  while (!list.ended.value) await list.more()
  expect(list.rows.value).toEqual(expect.arrayContaining(stock))
})

test('an answer to an earlier question is dropped', async () => {
  const answers: Record<string, (rows: { id: number }[]) => void> = {}
  const list = usePagedList<{ id: number }, string>({
    load: (_, ask) =>
      new Promise(resolve => {
        answers[ask] = rows => resolve({ rows })
      }),
  })
  const first = list.restart('old')
  const second = list.restart('new')
  // Both resolvers exist by now, since `restart` calls `load` before it first waits.
  answers.new?.([{ id: 2 }])
  answers.old?.([{ id: 1 }])
  await Promise.all([first, second])
  expect(list.rows.value).toEqual([{ id: 2 }])
})

test('after a failed refresh the list says so, and goes on from its last page', async () => {
  let fails = false
  const list = usePagedList({ load: async number => (fails ? Promise.reject(new NoAnswer()) : page(number)) })
  const state = () => [list.rows.value.length, list.stale.value]
  await list.restart()
  await list.more()
  fails = true
  await list.refresh()
  fails = false
  // Page 3 loads, but only a load that replaces all rows clears `stale`.
  await list.more()
  expect(state()).toEqual([30, true])
  await list.refresh()
  expect(state()).toEqual([10, false])
})

test('a server without pages is not asked without end, and rows without an id stay apart', async () => {
  const same = Array.from({ length: 10 }, () => ({ price: 5 }))
  // Fresh copies are never the same key, so only the comparison of the page's text can notice the
  // repetition.
  const list = usePagedList({ load: async () => structuredClone(same) })
  await list.restart()
  expect(list.ended.value).toBe(false)
  await list.more()
  expect([list.rows.value.length, list.ended.value]).toEqual([10, true])
})

test('a list that reads until an empty page goes on after a short one, and ends when nothing new comes', async () => {
  const pages = [[{ id: 1 }], [{ id: 2 }], [{ id: 2 }], [{ id: 3 }]]
  const list = usePagedList({ load: async page => pages[page - 1], untilEmpty: true })
  await list.restart()
  // `restart` resolves after page 1, while the next pages load unawaited. Page 3 repeats page 2,
  // so page 4 is never asked for.
  await expect.poll(() => list.ended.value).toBe(true)
  expect(list.rows.value).toEqual([{ id: 1 }, { id: 2 }])
})
