/*
 * Drives the message page as a user would, against a server that each test can steer. The tests
 * cover which types of message are drawn, where the paging ends, and what is left of a list after
 * the app was in the background.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const phone = '13800000007'

test('the first message takes the place of the empty state, drawn by its type', async () => {
  const app = await openApp('/pages/msg/main', { phone })
  expect(app.text()).toContain('空空如也哦~')
  await app.control('sendMessage', { phone, type: 10, title: '补贴金已到账' })
  // `looks` has an entry for 10 but none for 99, so only the first of these two may appear.
  await app.control('sendMessage', { phone, type: 99, title: '未知类型' })
  await app.pullDown()
  expect(app.text()).toContain('补贴金已到账')
  expect(app.text()).not.toContain('未知类型')
  expect(app.text()).not.toContain('空空如也哦~')
})

test('the list ends with a page without messages', async () => {
  const path = '/userMsg/getUserMsgList.json'
  const app = await openApp('/pages/msg/main', { phone: '13800000004' })
  expect(app.text()).toContain('+50积分')
  while (!app.has('实在没有了')) await app.reachBottom()
  // Counted once the end is in sight: one more pull must show the closing words without asking the
  // server again.
  const asked = app.sent(path).length
  await app.reachBottom()
  expect(app.text()).toContain('没有更多了,别再拉了哦~')
  expect(app.sent(path)).toHaveLength(asked)
})

test('who looks into another app finds the older messages still there', async () => {
  const app = await openApp('/pages/msg/main')
  await app.reachBottom()
  const messages = document.querySelectorAll('li').length
  await app.leave()
  await app.comeBack()
  expect(document.querySelectorAll('li')).toHaveLength(messages)
})
