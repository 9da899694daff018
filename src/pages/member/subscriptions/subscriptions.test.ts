import { expect, onTestFinished, test, vi } from 'vitest'
import { miniProgram } from '@/platform/miniProgram'
import { openApp } from '@/testing/openApp'

const page = '/packagesG/subscribeSet/main'
const switches = () =>
  [...document.querySelectorAll('[role=switch]')].map(one => one.getAttribute('aria-checked'))

test('without subscription messages the page says so', async () => {
  const app = await openApp(page)
  expect([app.has('不支持订阅消息'), switches()]).toEqual([true, []])
})

test('a switch goes on with the host’s consent only, and is never asked about again', async () => {
  const errMsg = 'requestSubscribeMessage:ok'
  const phone = { ...miniProgram }
  onTestFinished(() => void Object.assign(miniProgram, phone))
  const subscribe = vi
    .fn()
    .mockResolvedValueOnce({ errMsg, 'card-level': 'reject' })
    .mockResolvedValueOnce({ errMsg, 'card-level': 'accept' })
  const subscriptions = async () => ({ 'withdrawal-paid': 'accept', 'points-changed': 'reject' })
  Object.assign(miniProgram, { present: true, subscribe, subscriptions })

  const app = await openApp(page)
  await app.tap('权益卡等级变动提醒')
  expect(switches().slice(0, 3)).toEqual(['false', 'true', 'false'])
  await app.tap('权益卡等级变动提醒')
  await app.pullDown()
  expect(switches().slice(0, 3)).toEqual(['true', 'true', 'false'])
  await app.tap('权益卡等级变动提醒')
  expect([app.has('如需取消订阅'), subscribe.mock.calls.length]).toEqual([true, 2])
})
