/*
 * Works as a manager who runs both a supplier and a restaurant: switching between the two homes,
 * scanning codes, writing off a voucher and reading the turnover by day, week and range. `control`
 * and `showCode` prepare what the screen cannot, namely orders, the clock and the camera's view.
 * Settings are checked after a reload, so that they come from the server.
 */
import { expect, test } from 'vitest'
import { showCode } from './camera'
import { control, pickUpPhone } from './phone'

const manager = '13800000001'
const restaurant = '/subShopPages/pages/index/index'

test("from the entry to the supplier's home and over to the restaurant's, which stops delivering", async () => {
  const { openAs, tap, sees, screen, page, putAway } = await pickUpPhone()
  // Gives the restaurant a turnover; the pattern below wants a figure that does not begin with
  // zero.
  await control('makeOrder', { kind: 'meal' })
  await openAs(manager, '/subShopPages/pages/login/login')
  await tap('供应商端')
  await sees('山岚茶事(', '手续费：2.50%', /^1\s*仓库中/, '佣金统计')
  await tap('店铺名片')
  const download = page.waitForEvent('download')
  await tap('下载图片')
  await download
  await page.reload()

  await tap('餐饮')
  await sees('棠溪小馆(', '手续费：0.60%', /^7\s*出售中/, /^[1-9][\d.]*\s*总成交额/)
  await tap('外卖')
  await sees('是否关闭餐饮外卖功能？')
  // Set up before the tap and awaited before the reload, which could otherwise cut the change off
  // or show the old state.
  const changed = page.waitForResponse(/updateFlagByShopId/)
  await tap('确定')
  await changed
  await page.reload()
  // The switches are filled in after the page has loaded, so the number that are on is polled.
  await expect.poll(() => screen.getByRole('switch', { checked: true }).count(), { timeout: 20_000 }).toBe(2)
  await screen.getByRole('switch', { name: '外卖', checked: false }).waitFor()
  await putAway()
})

test('a restaurant scans order codes, and writes a typed voucher off once', async () => {
  const { openAs, tap, fill, sees, page, putAway } = await pickUpPhone()
  const own = await control('makeOrder', { kind: 'meal', foodType: 2 })
  await openAs(manager, restaurant)
  async function scan(data: object) {
    // The code has to be before the camera when scanning starts.
    await showCode(JSON.stringify({ data }))
    await tap('订单扫码')
  }

  await scan({ orderType: 1, shopId: 301, foodType: 8, id: 3021 })
  await sees('扫码核销不成功,不是该店铺订单')
  await tap('确定')
  await scan({ orderType: 2, shopId: 401, type: 'hx', id: 2003 })
  await sees('该订单为兑换订单,请到供应端操作')
  await tap('确定')
  // This order belongs to shop 201 and opens; the one of shop 301 and the exchange order were
  // refused with different messages.
  await scan({ orderType: 1, shopId: 201, foodType: 2, id: own.id })
  await sees(own.orderNum)
  await page.goBack()

  await fill('手动输入优惠券号', '880000012131')
  await tap('提交')
  await tap('确定')
  await sees('核销成功!')
  await tap('我知道了')
  // The number is still in the field, so the same voucher is sent a second time.
  await tap('提交')
  await tap('确定')
  await sees('优惠券已使用')
  await putAway()
})

test('a figure today, two days back and forward again, by the week, and over a range of two pages', async () => {
  const { openAs, tap, sees, screen, thing, page, putAway } = await pickUpPhone()
  // Page and server get the same time before anything is opened, or they would disagree on what
  // today is. Timers go on running under a fixed time.
  await page.clock.setFixedTime('2026-05-20T15:00')
  await control('setClock', { to: '2026-05-20T15:00' })
  await openAs(manager, restaurant)
  await screen.getByRole('button', { name: '总成交额' }).click()
  await sees('05-20 15:00:00 今日', '14:00-16:00')
  await tap('往前')
  await tap('往前')
  await sees('05-18 昨日', '2026-05-18')
  await tap('往后')
  await sees('05-19 昨日', '2026-05-19')
  await tap('周')
  // 20 May 2026 is a Wednesday, so the last full week runs from Monday the 11th to Sunday the
  // 17th.
  await sees('05-11至05-17 上周', '较上周')

  await tap('自定义')
  // Of the dates shown, the first is the start of the range; it is moved back to April.
  await thing('2026-05-20').first().click()
  await thing('04').first().click()
  await tap('确认')
  await tap('查询')
  // Counted back from 20 May, 6 May is the 15th day and 21 April the 30th, so the later rows must
  // be fetched by scrolling on.
  await thing('2026-05-06').scrollIntoViewIfNeeded()
  await page.mouse.wheel(0, 2000)
  await sees('2026-04-21')
  await putAway()
})
