/*
 * Walks through the lists a customer chooses from: goods that are sorted, screened and put into
 * the cart, and malls, floors and shops that lead to a coupon. After a change of the list the
 * tests wait for rows to vanish as well as to appear, because old rows may stand for a moment.
 */
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000022'

test('from a goods widget: sorted, screened by brand, a category, the second page, into the cart', async () => {
  const { page, screen, open, openAs, tap, sees, putAway } = await pickUpPhone()
  await openAs(customer, '/pages/index/main')
  await tap('关闭')
  await screen.locator('[data-kind=commodity]').first().getByText('更多').click()
  await sees('综合')
  await tap('价格')
  await tap('筛选', '岭南果园', '禾下', '确定')
  await sees('桂花糖小罐')
  await screen.getByText('手工橄榄皂').waitFor({ state: 'hidden' })

  await tap('分类')
  await tap('时令水果')
  await sees('金钻凤梨两只装')
  await screen.getByText('桂花糖小罐').waitFor({ state: 'hidden' })
  // The category is cleared first, so that the list is long enough again to have a second page.
  await tap('分类')
  await tap('重置')
  // Bringing the hint at the list's end into sight fetches the next rows, among them the honey.
  await screen.getByText('轻轻上拉').scrollIntoViewIfNeeded()
  await tap('将枇杷花蜜 500g加入购物车')
  await sees('加入购物车成功')

  // Sorted anew, the list is read from its beginning, also on a small phone.
  await page.setViewportSize({ width: 390, height: 600 })
  await tap('销量')
  const firstRow = screen.locator('article').first()
  // A list still scrolled down would have its first row above the screen, at a top below zero.
  await expect.poll(() => firstRow.evaluate(row => row.getBoundingClientRect().top)).toBeGreaterThan(0)

  await open('/pages/cart/main')
  await sees('枇杷花蜜 500g')
  await putAway()
})

test("another city's mall, its floors, a shop, a coupon received, and its code among the member's", async () => {
  const { openAs, tap, sees, putAway } = await pickUpPhone()
  // The distance of 0.3km expected below is reckoned from this place.
  await control('placePhone', { place: '木棉天地' })
  await openAs(customer, '/pages/index/main')
  await tap('关闭')
  await tap('楼层导览')
  await sees('木棉天地', 'F4')
  await tap('更多')
  await sees('0.3km')
  await tap('广州市')
  await tap('深圳市')
  await tap('梧桐谷（试营业）')
  await sees(/梧桐谷路/)
  await tap('B1')
  await tap('麦田烘焙')
  await tap('满50减5')
  await tap('立即领取')
  await tap('查看我的优惠券')
  await tap('麦田烘焙到店立减券')
  await sees('付款时请向商家出示此二维码', /券号：8800\d+/)
  await putAway()
})
