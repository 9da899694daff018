/*
 * Plays a restaurant's staff at work on two meal orders, one of them a delivery. Both are made
 * before sign-in and found again by order number. The delivery goes through its states first, with
 * a change of tab where its card has moved; the other order waits until its dishes are changed.
 */
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

/**
 * Fields in `meal` win over the defaults, as they are spread last.
 */
const makeMeal = (meal: object) =>
  control('makeOrder', { kind: 'meal', shopId: 301, phone: '13800000022', ...meal })

test('a restaurant accepts, prepares and serves a delivery, refuses a refund, and changes the dishes of a table', async () => {
  const { page, screen, openAs, tap, sees, putAway } = await pickUpPhone()
  const table = await makeMeal({ foodType: 6, status: 0 })
  const delivery = await makeMeal({})
  await openAs('13800000013', '/packagesB/myWorkbench/main?shopId=301&nav=3&navs=3')
  const cardOf = ({ orderNum }: typeof table) =>
    screen.locator('article').filter({ hasText: String(orderNum) })
  const press = (order: typeof table, name: string) => cardOf(order).getByRole('button', { name }).click()
  const tab = (name: string) => screen.getByRole('tab', { name }).click()

  await press(delivery, '接单')
  await tap('确认')
  // Accepting takes the card off this list, which is awaited before the next tab is opened.
  await cardOf(delivery).waitFor({ state: 'detached' })
  await tab('已接单')
  await press(delivery, '备餐')
  await tap('确认')
  await press(delivery, '糖醋小排')
  await sees('备餐时间')
  await tap('出菜')
  await tap('确认')
  await sees('出菜时间')
  await page.goBack()
  await cardOf(delivery).getByText('备餐').waitFor()

  await control('refundOrder', { id: delivery.id, step: 'ask' })
  await tab('退款中')
  await press(delivery, '拒绝退款')
  await tap('确认')
  await sees('拒绝退款成功')
  await tab('全部')
  await cardOf(delivery).getByText('已接单').waitFor()

  await press(table, '更改菜品')
  const more = screen.locator('article').filter({ hasText: '油焖春笋' }).last().getByLabel('增加一件')
  await page.setViewportSize({ width: 390, height: 640 })
  // Hovering scrolls the button into view, so that `before` is measured at rest. Adding a dish may
  // not push the button from under the finger.
  await more.hover()
  const top = async () => Math.round((await more.boundingBox())?.y ?? 0)
  const before = await top()
  await more.click()
  await sees('新增（共1件）')
  await expect.poll(top).toBe(before)
  await more.click()
  await tap('选好了')
  await cardOf(table).getByText('订单金额：¥136').waitFor()
  await putAway()
})
