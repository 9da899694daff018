/*
 * Drives the ordering tab through the whole app by the texts on its screen, while `app.control`
 * delays or refuses the next answer to a path. Each test opens the app anew, taps its way through,
 * and then checks the page, the requests that were sent or the cart left in the session. Slow
 * answers land when `app.pass` moves the time on.
 */
import { expect, test } from 'vitest'
import { getters } from '@/session'
import { openApp } from '@/testing/openApp'

const tab = '/pages/index/placeOrder'
const ordering = '/dealer/ordering.json'
/**
 * The rows of the shelf are articles too, so the dialog in the selector is what limits the count
 * to the cart.
 */
const lines = () => document.querySelectorAll('[role=dialog] article').length

test('the shop fills its cart, and the confirmation gets it as the server keeps it', async () => {
  const app = await openApp(tab)
  await app.tap('选好了')
  expect(app.has('您还没有选择商品!')).toBe(true)
  expect(app.path()).toBe(tab)
  expect(document.querySelectorAll('article')).toHaveLength(30)

  // Three units of the first row and one of the second, tapped without waiting in between, so the
  // total tapped next reads 4.
  await Promise.all([0, 0, 0, 1].map(row => app.tap('增加一件', row)))
  await app.tap('4')
  expect(lines()).toBe(2)
  await app.tap('减少一件')
  const changes = app.sent(ordering).map(({ flag, stock }) => `${flag}×${stock}`)
  expect(changes.join(' ')).toBe('1×1 1×1 1×1 1×1 2×1')
  expect(lines()).toBe(1)
  await app.tap('选好了')
  expect(app.path()).toBe('/subShopPages/pages/shoppingCartOrder/index')
  // The unit taken away was the only one of its line; three of the other goods remain, at 1764 / 3
  // = 588 each.
  expect(getters.getShoppingCartPlaceOrder()).toMatchObject({ totalCount: 3, totalPrice: 1764 })
})

test('what was tapped just before “选好了” is on the order', async () => {
  const app = await openApp(tab)
  // Submitting has to wait for this slow step: a cart read sooner would still be empty, and the
  // tap would end in the notice instead of the confirmation.
  await app.control('nextCall', { path: ordering, slow: 500 })
  await app.tap('增加一件', 0)
  await app.tap('选好了')
  await app.pass(500)
  expect(app.path()).toBe('/subShopPages/pages/shoppingCartOrder/index')
  expect(getters.getShoppingCartPlaceOrder().totalCount).toBe(1)
})

test('a typed quantity stays open until the server takes it', async () => {
  const app = await openApp(tab)
  await app.tap('礼包')
  await app.tap('0', 0)
  expect(app.text()).toContain('剩余购买数量：40件')
  await app.fill('请输入购买数量', '41')
  await app.tap('确定')
  expect(app.text()).toContain('超出可购买数量')
  await app.fill('请输入购买数量', '12')
  await app.tap('确定')
  expect(app.has('购买数量：')).toBe(false)
  expect(app.sent(ordering).at(-1)).toMatchObject({ flag: '1', stock: '12', modifyNum: '1' })

  await app.tap('12')
  await app.tap('清空购物车')
  await app.tap('确定')
  expect(lines()).toBe(0)
  expect(app.text()).toContain('¥0选好了')
})

test('goods of a category that was left are not shown', async () => {
  const app = await openApp(tab)
  // Only the first category is slow, so its goods arrive after those of the second and have to be
  // dropped.
  await app.control('nextCall', { path: '/dealer/goodsListPage.json', slow: 500 })
  await app.tap('葡萄酒')
  await app.tap('礼包')
  await app.pass(500)
  expect(app.has('Orvessa臻享礼包')).toBe(true)
  expect(app.has('知夏桃红')).toBe(false)
})

test('goods that were refused can be asked for again', async () => {
  const app = await openApp(tab)
  await app.control('nextCall', { path: '/dealer/goodsListPage.json', state: 500 })
  await app.tap('葡萄酒')
  await app.tap('加载失败，点此重试')
  expect(app.has('知夏桃红')).toBe(true)
})
