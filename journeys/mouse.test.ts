/*
 * Uses a mouse where a finger is expected: pulling a page down to refresh it, and turning the year
 * in a date picker. Both gestures go through `drag`, and each starts on something that could also
 * be clicked. The refresh is recognised by a figure that was changed on the server while the page
 * stood open.
 */
import { expect, test } from 'vitest'
import { control, type Phone, pickUpPhone } from './phone'

/** Presses, moves on in small steps, and lets go. */
async function drag({ page }: Phone, x: number, y: number, down: number) {
  await page.mouse.move(x, y)
  await page.mouse.down()
  // Intermediate steps give the page a series of moves to follow, as from a hand, instead of a
  // single jump.
  await page.mouse.move(x, y + down, { steps: 10 })
  await page.mouse.up()
}

test('a mouse pulls a page down and turns the wheels of a date, and opens nothing by that', async () => {
  const phone = await pickUpPhone()
  const { page, screen, openAs, sees, putAway } = phone
  const { id } = await control('makeOrder', { kind: 'purchase', phone: '13800000001', status: 1 })
  await openAs('13800000001')
  const shipped = screen.getByRole('button', { name: /已发货/ }).first()
  // A digit shows that the figure has loaded; without the wait, `before` could be the empty tile
  // and the later change would prove nothing.
  await expect.poll(() => shipped.textContent()).toMatch(/\d/)
  const before = await shipped.textContent()
  // One more order is shipped now, and the open page does not know it until it is refreshed.
  await control('stepOrder', { id, step: 'ship' })
  const { x = 0, y = 0 } = (await shipped.boundingBox()) ?? {}
  // The code that follows a mouse comes when the first one moves.
  const coming = page.waitForEvent('requestfinished', request => /\/mouse-/.test(request.url()))
  await page.mouse.move(x, y)
  await coming
  // A finished request does not mean that the script has run; an idle moment gives it time to.
  await page.evaluate(() => new Promise(resolve => requestIdleCallback(resolve)))
  // A pull of 30 pixels is expected to leave the figure alone, and one of 240 to refresh it.
  await drag(phone, x + 20, y + 20, 30)
  await expect.poll(() => shipped.textContent()).toBe(before)
  await drag(phone, x + 20, y + 20, 240)
  await expect.poll(() => shipped.textContent()).not.toBe(before)
  // Both drags began and ended with the mouse button over the page, yet the tile's own page must
  // not have opened.
  expect(await screen.first().getAttribute('data-path')).toBe('/pages/index/workbench')

  await openAs('13800000001', '/subShopPages/pages/purchaseWarehousing/purchaseRequest')
  await screen.getByText('入库时间').click()
  await sees('选择日期')
  const year = screen.locator('.van-picker-column').first()
  const chosen = () => year.locator('.van-picker-column__item--selected').textContent()
  const thisYear = (await chosen()) ?? ''
  // It waits until the sheet has come to rest.
  await year.hover()
  // `boundingBox` does not wait for an animation to end, so it has to come after the hover.
  const wheel = await year.boundingBox()
  await drag(phone, (wheel?.x ?? 0) + 30, (wheel?.y ?? 0) + 60, 88)
  await expect.poll(chosen).not.toBe(thisYear)
  await putAway()
})
