/*
 * Tests the ordering tab, where the shelf, the cart and the totals have to agree while answers
 * arrive late, out of order or not at all. Taps change the shown quantity at once, and the
 * server's state decides in the end. Delays and faults are set for the next call to a path, and
 * `app.pass` then moves time on, so the order of these steps matters. `emptyGoods` is called
 * directly to change the cart behind the page's back.
 */
import { expect, test } from 'vitest'
import { emptyGoods } from '@/backend/purchasing'
import { getters } from '@/session'
import { control, openApp } from '@/testing/openApp'

const tab = '/pages/index/placeOrder'
const ordering = '/dealer/ordering.json'
const quantity = () => document.querySelector('.goods .stepper')?.textContent?.trim()
const lines = () => document.querySelectorAll('[role=dialog] article').length

test('the shop fills its cart, and the confirmation gets it as the server keeps it', async () => {
  const app = await openApp(tab)
  await app.tap('选好了')
  expect(app.has('您还没有选择商品!')).toBe(true)
  expect(app.path()).toBe(tab)
  expect(document.querySelectorAll('article')).toHaveLength(30)

  // Three units of the first goods and one of the second, tapped without waiting in between. They
  // add up to the 4 that is tapped next to open the cart.
  await Promise.all([0, 0, 0, 1].map(row => app.tap('增加一件', row)))
  await app.tap('4')
  expect(lines()).toBe(2)
  await app.tap('减少一件')
  // Flag 1 adds a unit and flag 2 takes one away.
  const changes = app.sent(ordering).map(({ flag, stock }) => `${flag}×${stock}`)
  expect(changes.join(' ')).toBe('1×1 1×1 1×1 1×1 2×1')
  expect(lines()).toBe(1)
  await app.tap('选好了')
  expect(app.path()).toBe('/subShopPages/pages/shoppingCartOrder/index')
  // Four units less the one removed leave 3, and 3 × 588 makes 1764.
  expect(getters.getShoppingCartPlaceOrder()).toMatchObject({ totalCount: 3, totalPrice: 1764 })
})

test('the shelf no longer counts what another phone has taken out of the cart', async () => {
  const app = await openApp(tab)
  await app.tap('增加一件', 0)
  // Empties the cart on the server while the shelf still shows 1, so the tab has to read the cart
  // again before it goes on.
  await emptyGoods()
  await app.tap('选好了')
  expect(app.has('您还没有选择商品!')).toBe(true)
  expect(quantity()).toBe('0')
})

test('what was tapped just before “选好了” is on the order', async () => {
  const app = await openApp(tab)
  // The unit is still on its way when “选好了” is tapped, so the confirmation has to wait for the
  // answer or it would miss it.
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
  expect(app.text()).toContain('剩余购买数量：37件')
  // 41 is above the remaining 37, so the dialog stays open with a complaint; 12 fits and closes
  // it.
  await app.fill('请输入购买数量', '41')
  await app.tap('确定')
  expect(app.text()).toContain('超出可购买数量')
  await app.fill('请输入购买数量', '12')
  await app.tap('确定')
  expect(app.has('购买数量：')).toBe(false)
  // `modifyNum` marks a typed quantity: 12 goes out as one call and not as twelve single
  // additions.
  expect(app.sent(ordering).at(-1)).toMatchObject({ flag: '1', stock: '12', modifyNum: '1' })

  await app.tap('12')
  await app.tap('清空购物车')
  await app.tap('确定')
  expect(lines()).toBe(0)
  expect(app.text()).toContain('¥0选好了')
})

test('goods of a category that was left are not shown', async () => {
  const app = await openApp(tab)
  // Only the first reading, that of the wines, is slow. Its answer comes after the gift packs have
  // been chosen and must not replace them.
  await app.control('nextCall', { path: '/dealer/goodsListPage.json', slow: 500 })
  await app.tap('葡萄酒')
  await app.tap('礼包')
  await app.pass(500)
  expect(app.has('Orvessa臻享礼包')).toBe(true)
  expect(app.has('知夏桃红')).toBe(false)
})

test('goods that have no price yet do not look free', async () => {
  const app = await openApp(tab)
  await app.tap('品牌名酒')
  expect(app.text()).toContain('岚汀典藏纪念版暂无报价')
})

test('goods that were refused can be asked for again', async () => {
  const app = await openApp(tab)
  await app.control('nextCall', { path: '/dealer/goodsListPage.json', state: 500 })
  await app.tap('葡萄酒')
  await app.tap('重试')
  expect(app.has('知夏桃红')).toBe(true)
})

test('quick taps count at once, and no reading that began before the last of them takes one back', async () => {
  const app = await openApp(tab)
  // The second answer takes longest, so the delays do not follow the order of the taps.
  for (const slow of [100, 900, 500]) {
    await app.control('nextCall', { path: ordering, slow })
    await app.tap('增加一件', 0)
  }
  // The waits add up to 0, 100, 500 and 1000 ms. The count has to be 3 at all four moments, since
  // a reading begun too early could briefly show less.
  for (const wait of [0, 100, 400, 500]) {
    await app.pass(wait)
    expect(quantity()).toBe('3')
  }
  expect(app.text()).toContain('¥1764')
})

test.each([
  ['refused', { state: 402, msg: '库存不足', slow: 300 }, '0'],
  ['lost', { lost: true, slow: 300 }, '0'],
  ['taken without an answer', { unanswered: true, slow: 300 }, '1'],
])('a "+" that was %s ends at what the server has', async (_case, fault, kept) => {
  const app = await openApp(tab)
  await app.control('nextCall', { path: ordering, ...fault })
  await app.tap('增加一件', 0)
  // Shown before the answer, which takes 300 ms. After 7 seconds the count has to match the
  // server: back to 0, or still 1 where only the answer was missing.
  expect(quantity()).toBe('1')
  await app.pass(7000)
  expect(quantity()).toBe(kept)
})

test('pots and a cart that have not come are not 0, and can be asked for again', async () => {
  const paths = ['/userBalance/countUserBalance.json', '/dealer/findOrderingInfo.json']
  const app = await openApp(tab, {
    // Both faults are set before the app opens, because the tab reads these paths as it loads.
    before: () => Promise.all(paths.map(path => control('nextCall', { path, state: 500 }))),
  })
  expect(app.text()).not.toMatch(/0余额|¥0/)
  // There is one retry for the balances and one for the cart, hence two taps. The ¥0 that follows
  // is a real total of an empty cart.
  await app.tap('重试')
  await app.tap('重试')
  expect(app.text()).toMatch(/[1-9]\d*余额.*¥0/s)
})

test('a unit that was added on the goods page shows when its answer comes late', async () => {
  const app = await openApp(tab)
  await app.tap(document.querySelector('.goods .name')?.textContent ?? '')
  // The answer takes 2 seconds, so the tab is on top again before the unit is confirmed and cannot
  // rely on the cart it reads on return.
  await app.control('nextCall', { path: ordering, slow: 2000 })
  await app.tap('加入购物车')
  await app.back()
  await app.pass(2000)
  expect(quantity()).toBe('1')
})
