/*
 * Checks the mall's home page as a customer meets it: which mall it picks, its widgets, and what
 * happens when the page's definition changes behind an open page. The phone's place and the
 * definition are set through `control`, while the rest goes through the screen. Widgets further
 * down are reached with `scrollTo`, which gives back the widget to act in.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000021'
const home = '/pages/index/main'

/** Scrolls on until a widget with this title has come. */
async function scrollTo(page: Page, title: string) {
  const heading = page.getByRole('heading', { name: title })
  const body = page.locator('.page.on-top .page-body')
  // Each try scrolls by 700 pixels before it counts, so content that loads on scrolling gets its
  // chance. A heading that is already there is scrolled past once, which the scroll into view
  // below makes good.
  const goOn = async () => {
    await body.evaluate(element => element.scrollBy(0, 700))
    return heading.count()
  }
  await expect.poll(goOn, { timeout: 30_000, interval: 100 }).toBeGreaterThan(0)
  // The heading is drawn anew when the widget's content comes, the widget is not.
  const widget = page.locator('.widget', { has: heading })
  await widget.scrollIntoViewIfNeeded()
  return widget
}

test('the home finds its mall without a position and with one, shows all slices, and follows another mall', async () => {
  const { page, screen, open, tap, sees, putAway } = await pickUpPhone()
  await open(home)
  await tap('关闭')
  await sees('广州市-木棉天地')

  await control('placePhone', { place: '榕江汇' })
  // The place was changed while the page stood open; the reload makes it choose its mall again.
  await page.reload()
  await tap('关闭')
  await sees('广州市-榕江汇', '四会砂糖橘')

  // Another tab begins with its first rows, although its strip has stayed in sight.
  const goods = await scrollTo(page, '为你推荐')
  // Going to the end of the first tab pushes its rows above the screen. A list that kept this
  // position would leave the first row of the new tab at a negative top.
  await goods.getByText('查看更多').scrollIntoViewIfNeeded()
  await goods.getByRole('tab', { name: '家居生活' }).click()
  const firstIsInSight = () =>
    goods
      .locator('article')
      .first()
      .evaluate(row => row.getBoundingClientRect().top > 0)
  await expect.poll(firstIsInSight).toBe(true)

  await tap('点击选择门店')
  // Without `exact`, longer texts that contain this name would match too.
  await screen.getByText('木棉天地', { exact: true }).click()
  await tap('关闭')
  await sees('广州市-木棉天地', '头戴式降噪耳机')
  // `count` does not wait, so it must follow the sight of the new mall's goods.
  expect(await screen.getByText('四会砂糖橘').count()).toBe(0)
  await putAway()
})

test('the last copy of a coupon is claimed in its widget, and marked news stands among the favourites', async () => {
  const { page, screen, open, openAs, tap, sees, putAway } = await pickUpPhone()
  await control('placePhone', { place: '榕江汇' })
  await openAs(customer, home)
  await tap('关闭')
  const ticket = screen.locator('article', { hasText: '满199可用' })
  await ticket.getByText('领取').click()
  await sees('领取成功')
  await ticket.getByText('抢空').waitFor()

  const news = await scrollTo(page, '新鲜事')
  await news.locator('article', { hasText: '跨年夜营业至凌晨一点' }).getByLabel('收藏').click()
  await sees('收藏成功')
  await open('/packagesA/collectionGoods/main')
  await tap('热门推荐')
  await sees('跨年夜营业至凌晨一点')
  await putAway()
})

test('after a change of the definition a full list says so, goes back, and the page is built anew', async () => {
  const { page, openAs, sees, putAway } = await pickUpPhone()
  await openAs(customer, '/packagesE/market/main?frameworkId=11&marketId=62')
  await sees('到店好券', '线上好店', '星野数码玩具', '跨年夜', '已报名')
  // The open page still holds the old definition; the tap on the next line is what brings the
  // difference to light.
  await control('changeDefinition', { frameworkId: 11, notice: '本周六营业至 23:00' })
  await page.locator('.widget', { hasText: '到店好券' }).getByText('更多').click()
  await sees('页面已更新，请返回上一页刷新', '本周六营业至 23:00', '木棉天地', '到店好券')
  await putAway()
})
