/*
 * Drives a restaurant page through the opened app, from menu and search to cart and checkout. The
 * tests check the visible text, the query that the checkout receives, and the cart that is kept as
 * JSON under the storage key `cart`. Where a case needs earlier orders or a longer menu, `control`
 * prepares them before the page opens.
 */
import { expect, test } from 'vitest'
import { topPage } from '@/host'
import { stored } from '@/platform/storage'
import { control, openApp } from '@/testing/openApp'

const page = '/packagesB/diningroom/main'

test('each restaurant keeps its own cart, which goes whole to the checkout', async () => {
  const app = await openApp(`${page}?id=201`)
  expect(topPage.value?.card?.().path).toContain('id=201')
  await app.tapAll('点菜', '去结算')
  expect(app.has('请先下单')).toBe(true)
  await app.tapAll('饮品', '增加一件', '增加一件', '增加一件')

  await app.open(page, { id: 302 })
  // Both restaurants use the same storage key, so opening the second must not show the first one's
  // three portions, and going back must bring them in again.
  expect(stored('cart')).toBe('[]')
  await app.tapAll('点菜', '增加一件', '购物车', '清空购物车')
  await app.back()
  await app.tapAll('点菜', '去结算')

  // Three portions at 15.8 make 47.4, which travels as text with two decimals.
  expect(app.query()).toEqual({ orderObj: stored('cart'), allMoney: '47.40', shopId: '201' })
  expect(JSON.parse(stored('cart'))).toMatchObject([
    { goodsId: 707, name: '桂花酒酿', stock: 3, price: 15.8, allStock: 200 },
  ])
})

// Each row holds the dish, the units bought earlier, the message expected, and the units that end
// up in the cart.
test.each([
  ['老鸭煲', 0, '库存不足', 0],
  ['醉蟹', 0, '每个用户限购2份', 2],
  ['醉蟹', 2, '该商品每人限购2件', 0],
])('%s, of which %i were bought before: %s', async (name, bought, told, units) => {
  const app = await openApp(`${page}?id=301`, {
    before: async () =>
      bought && control('makeOrder', { kind: 'meal', shopId: 301, lines: [{ goodsId: 733, stock: bought }] }),
  })
  await app.tap('搜索')
  await app.fill('搜索店内商品', name)
  await app.enter('搜索店内商品')
  // Three taps go one beyond the limit of two, so the second row gets its message and keeps 2
  // units; with 2 bought before, the third row keeps none.
  for (let taps = 0; taps < 3; taps++) await app.tap('增加一件')
  expect([app.has(told), JSON.parse(stored('cart'))[0]?.stock ?? 0]).toEqual([true, units])
})

test('a limited-time price holds from the menu to the checkout', async () => {
  const app = await openApp(`${page}?id=301`)
  await app.tap('搜索')
  await app.fill('搜索店内商品', '西湖醋鱼')
  await app.enter('搜索店内商品')
  await app.tapAll('增加一件', '去结算')
  expect(app.query()?.allMoney).toBe('58.50')
  expect(app.text()).toContain('合计：¥63.50')
})

test('a category comes page by page, and the best sellers whole', async () => {
  const app = await openApp(`${page}?id=301`, {
    before: () => control('growMenu', { shopId: 301, count: 24 }),
  })
  await app.tap('点菜')
  await app.reachBottom()
  await app.tap('招牌')
  for (let pulls = 0; pulls < 3; pulls++) await app.reachBottom()
  // The bottom was reached four times, but only two requests carry a page number, so the other two
  // pulls asked for nothing.
  expect(app.sent('/shopgoods/getGoodsList.json').map(({ curPage }) => curPage)).toEqual([
    undefined,
    undefined,
    '2',
    '3',
  ])
  expect(document.querySelectorAll('.dish')).toHaveLength(15)
})
