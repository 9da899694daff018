/*
 * Drives the map page of a delivery while time passes, and checks the rider's position requests
 * along with the text on the page. `openMap` moves the seeded order on before the page opens,
 * which decides whether polling starts at all.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const position = '/takeOut/getRiderPosition.json'

/** The seeded delivery that is paid, after so many steps of its rider. */
const openMap = (steps: number) =>
  openApp('/packagesH/distributionMap/main?id=3001', {
    phone: '13800000021',
    async before() {
      for (let step = 0; step < steps; step++) await control('moveRider', { id: 3001 })
    },
  })

const inProgress = () => document.querySelector('[aria-current="step"]')?.textContent?.trim()

test('before the kitchen has begun, nobody asks for a rider', async () => {
  const app = await openMap(0)
  // Long enough for several polls at five seconds each, so an empty list means that none was
  // begun.
  await app.pass(20_000)
  expect([inProgress(), app.sent(position)]).toEqual(['接单', []])
  expect(app.text()).toMatch(/支付成功.*预计送达 \d{4}-/s)
})

test('the rider comes to the restaurant and on to the guest, until the page is left', async () => {
  const app = await openMap(1)
  // Each row holds the time to let pass, the rider's label, the latest remark and the current
  // step.
  for (const [ms, label, remark, step] of [
    [5000, '已分配', '骑手已接单', '配送'],
    [40_000, '已到店', '骑手已到店', '配送'],
    [20_000, '配送中', '骑手已取餐', '配送'],
    [180_000, '已送达', '订单已完成', '完成'],
  ] as const) {
    await app.pass(ms)
    expect(app.text()).toMatch(new RegExp(`${remark}.*${label}.*林小峰`, 's'))
    expect(inProgress()).toBe(step)
  }
  await app.tap('刷新')
  // Reloading forgets the rider, whose label returns only with the next poll.
  expect([inProgress(), app.has('已送达')]).toEqual(['完成', false])

  const asked = app.sent(position).length
  await app.pass(10_000)
  await app.back()
  await app.pass(20_000)
  // The ten seconds on the page hold two polls, and the twenty after leaving it add none.
  expect(app.sent(position)).toHaveLength(asked + 2)
})

test('a lost answer leaves the rider where they were seen, and the next one is asked for', async () => {
  const app = await openMap(3)
  await app.pass(5000)
  await app.control('nextCall', { path: position, lost: true })
  await app.pass(5000)
  // The marker keeps its label, but the expected time takes the place of the rider's name until an
  // answer names them again.
  expect(app.text()).toMatch(/配送中.*预计送达/s)
  await app.pass(5000)
  expect(app.text()).toContain('林小峰')
})
