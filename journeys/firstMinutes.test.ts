import { expect, test } from 'vitest'
import { pickUpPhone } from './phone'

test('the panel opens the app as a person, and its buttons change what the app shows', async () => {
  const { page, open, putAway } = await pickUpPhone()
  await open()
  await page.goto(new URL('/sandbox/', page.url()).href)
  await page.getByRole('searchbox').fill('生成一笔订单')
  const form = page.locator('form:visible')
  await form.getByLabel('手机号').fill('13800000022')
  await form.getByLabel('数量').fill('7')
  await form.getByRole('button').click()
  await form.getByText('已完成').waitFor()

  await page.getByRole('searchbox').fill('')
  // Listening starts before the click, and the promise is awaited only after it, so the new window
  // can't be missed.
  const opened = page.waitForEvent('popup')
  await page.getByRole('link', { name: '方以南' }).click()
  const app = await opened
  await app.waitForURL(/#\/pages\/index\/main/)
  await app.goto(new URL('/#/packagesC/exchangeOrder/main', page.url()).href)
  // The seven goods ordered in the panel appear only if the window is signed in as that customer.
  await app.getByText('共7件商品').waitFor()
  await putAway()
})

test('on a desktop a sheet keeps to the app, and a code can be picked in place of scanning it', async () => {
  const { page, openAs, tap, sees, putAway } = await pickUpPhone()
  await page.setViewportSize({ width: 1440, height: 900 })
  await openAs('13800000001', '/packagesD/EwmCancel/main?shopId=201')
  await page.getByRole('button', { name: '扫码核销' }).click()
  await tap('选择或粘贴测试码')
  // The app's column of 430 stands in the middle of the window: (1440 - 430) / 2 = 505.
  expect(await page.getByRole('dialog', { name: '测试扫码' }).boundingBox()).toMatchObject({
    x: 505,
    width: 430,
  })
  await page.getByText('顾客出示的订单码').click()
  await page.getByText('棠溪小馆 自取').click()
  await sees('订单详情', /003002/)
  await putAway()
})
