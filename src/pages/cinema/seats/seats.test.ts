/*
 * Checks the seat page from the first tap to the checkout, and the way back. `openSeats` reaches
 * it through the cinema's home, as a user would, and taps what it is given. The tests then use
 * `control` to let another user take a seat, a call fail or a hall change its size, and look at
 * the page and at the requests sent.
 */
import { expect, test } from 'vitest'
import { control, openApp } from '@/testing/openApp'

const lockPath = '/yy/createMovieOrder.json'
const checkout = '/packagesH/confirmSureOrder/main'

/** Tomorrow's first show, in a hall whose first three rows are empty. */
async function openSeats(...chosen: string[]) {
  const app = await openApp('/packagesH/cinemaIndex/main?id=1', { today: '2026-05-01', phone: '13800000022' })
  await app.tap('明天05-02')
  await app.tap('购票', 0)
  // The names are tapped in the order given, and may include a button such as 确认选座 after the
  // seats.
  await app.tapAll(...chosen)
  return app
}

const seat = (name: string) => document.querySelector<HTMLButtonElement>(`[aria-label="${name}"]`)

test('nothing is locked without a seat or with a gap; the seats go in the order chosen', async () => {
  const app = await openSeats()
  await app.tap('请先选座位')
  expect(app.text()).toContain('请至少选择一个座位~')
  // Seats 6 and 4 leave seat 5 empty between them, which counts as a gap. At 39.9 each the button
  // shows 79.8, and 119.7 once seat 5 is added.
  await app.tapAll('3排6座', '3排4座', '79.8元 确认选座')
  expect(app.text()).toContain('座位旁边请不要留空')
  await app.pass(2000)
  await app.tapAll('3排5座', '119.7元 确认选座')
  expect(app.sent(lockPath)).toMatchObject([
    { totalStock: '3', movieSeat: '3排6座,3排4座,3排5座', areaId: '1,1,1' },
  ])
  expect(app.path()).toBe(checkout)
})

test('a seat that somebody else was quicker for drops out, and the rest of the choice stays', async () => {
  const app = await openSeats('3排4座', '3排5座')
  // The seat is taken after it was chosen here, so the page learns of it only from the refused
  // lock, after which the hall is read again.
  await control('takeSeat', { seat: '3排5座' })
  await app.tap('确认选座')
  expect(app.text()).toContain('3排5座已被选走')
  expect(app.text()).toContain('39.9元 确认选座')
  await app.leave()
  await app.comeBack()
  expect(app.text()).toContain('39.9元 确认选座')
})

test('an order left behind is released once, and the seats are read whatever the answer', async () => {
  const app = await openSeats('3排4座', '确认选座')
  // The release is refused, so the order still holds its seat and the seat stays disabled. Coming
  // back later must not send a second release.
  await control('nextCall', { path: '/yy/celMovieOrder.json', state: 402, msg: '稍后再试' })
  await app.tap('我知道了')
  await app.back()
  expect(seat('3排4座')?.disabled).toBe(true)
  expect(app.text()).toContain('请先选座位')
  await app.leave()
  await app.comeBack()
  expect(app.sent('/yy/celMovieOrder.json')).toHaveLength(1)
})

test('a lock without an answer is found among the unpaid tickets', async () => {
  const app = await openSeats('3排4座')
  // With no answer, the order is looked up by its film and its seats, and the checkout opens
  // without a second lock.
  await control('nextCall', { path: lockPath, unanswered: true })
  await app.tap('确认选座')
  expect(app.path()).toBe(checkout)
  expect(app.sent(lockPath)).toHaveLength(1)
})

test('a tap changes as little of the page in a hall of 600 seats as in one of 60', async () => {
  const app = await openSeats()
  const changes: number[] = []
  for (const seats of [60, 600]) {
    // The new size shows once the hall is read again, hence the way back and the new tap on 购票.
    await control('resizeHall', { seats })
    await app.back()
    await app.tap('购票', 0)
    expect(document.querySelectorAll('button.seat')).toHaveLength(seats)
    let count = 0
    const observer = new MutationObserver(records => {
      count += records.length
    })
    observer.observe(seat('1排1座')?.closest('.hall') ?? document, {
      subtree: true,
      childList: true,
      attributes: true,
    })
    await app.tap('1排1座')
    // `takeRecords` adds the changes that the observer has not yet delivered; `disconnect` would
    // discard them.
    changes.push(count + observer.takeRecords().length)
    observer.disconnect()
  }
  expect(changes[1]).toBe(changes[0])
})

test('a hall without seats is told, and left', async () => {
  const app = await openSeats()
  await control('resizeHall', { seats: 0 })
  // Coming back to the page reads the hall again, which now has no seats.
  await app.leave()
  await app.comeBack()
  expect(app.text()).toContain('获取座位图失败')
  await app.pass(1000)
  expect(app.path()).toBe('/packagesH/cinemaIndex/main')
})
