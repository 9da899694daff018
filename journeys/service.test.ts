/*
 * Covers two chores of a shop: handling an after-sale request and keeping the customer list. The
 * request comes from `control`, and the call is read from the numbers the phone collected. The
 * customer test leaves its search in place, so the later steps act on the one row it found.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

/** A shop that has neither requests nor customers yet. */
const phone = '13800000003'

async function swipeLeft(row: Locator) {
  const touch = await row.page().context().newCDPSession(row.page())
  // Touches are sent in viewport coordinates: 20 pixels below the row's top and from 260 to 150
  // across, in steps, so that the page sees a drag.
  const y = ((await row.boundingBox())?.y ?? 0) + 20
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 260, y }] })
  for (const x of [230, 190, 150])
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y }] })
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('an after-sale request counts in the badge until its customer is called and it is completed', async () => {
  const { page, screen, dialled, openAs, tap, sees, putAway } = await pickUpPhone()
  const badges = () => screen.getByRole('button', { name: /管理/ }).allTextContents()
  await control('openAfterSale', { phone })
  await openAs(phone, '/pages/index/manage')
  // One open request shows as a 1 on two buttons. Without a match the result is null, which fails
  // and is polled again.
  await expect.poll(async () => (await badges()).join().match(/1/g)).toHaveLength(2)
  await screen.getByRole('button', { name: /^售后管理/ }).click()
  await tap('联系客户')
  await sees('处理中')
  expect(dialled).toEqual(['13900001000'])
  await tap('瓶身有裂纹，希望更换。')
  await sees('售后商品')
  await tap('完成售后')
  await tap('确定')
  await sees('状态已更新')
  await page.goBack()
  await sees('提交时间', /^已完成$/)
  await page.goBack()
  await sees('客户资料')
  // This looks once, so the page must be back first: an empty list of badges would pass as well.
  expect((await badges()).join()).not.toMatch(/\d/)
  await putAway()
})

test('a customer is added, found, edited and deleted', async () => {
  const { screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await openAs('13800000001', '/pages/index/manage')
  await tap('客户资料')
  await tap('新增客户')
  await fill('输入客户名称', '何青禾')
  await fill('输入手机号码', '19900001234')
  await tap('确认')
  await sees('新增成功', '客户管理(24)')

  await tap('搜索客户')
  // The first seven digits of the new number are enough to leave one customer.
  await fill('请输入手机号码', '1990000')
  await tap('搜索')
  await sees('客户管理(1)')
  await tap('编辑何青禾')
  await fill('输入客户名称', '何老师')
  await tap('确认')
  await sees('更新成功', '客户管理(1)', '何老师')

  await swipeLeft(screen.getByRole('listitem'))
  await expect.poll(async () => (await screen.getByText('删除').boundingBox())?.x).toBeLessThan(310)
  await tap('删除')
  await tap('确定')
  await sees('删除成功', '没有找到符合条件的客户')
  await putAway()
})
