/*
 * Plays through a restaurant's menu from choosing the mode to the checkout. Most checks read the
 * cart bar, whose text combines count, total and what is lacking, and compare it with the requests
 * sent. Faults such as slow, refused or unanswered calls are ordered beforehand for the next call
 * to a path, so they must be set right before the taps they are meant for.
 */
import { expect, test } from 'vitest'
import { store, stored } from '@/platform/storage'
import { type App, control, openApp } from '@/testing/openApp'

const ordering = '/takeOut/ordering.json'
const phone = '13800000021'

async function openMenu(mode: '自取' | '外卖', before?: () => unknown) {
  const app = await openApp('/packagesB/diningroom-take/main?id=301&orderType=2', { phone, before })
  await app.tap(mode)
  return app
}

/** Leaves one dish in sight. */
async function find(app: App, name: string) {
  await app.fill('搜索店内商品', name)
  await app.enter('搜索店内商品')
}

/**
 * Pages below stay in the document, so the bar is looked up in the top one. Without whitespace the
 * count and the total run together: two dishes for 84 read "2¥84".
 */
const bar = () => document.querySelector('.page.on-top .cart-bar')?.textContent?.replace(/\s/g, '')

// One soup at 42 lacks 18 of the minimum of 60; the second brings 84 and with it the way to the
// checkout. The dish stored beforehand must be gone by then.
test('dishes for delivery reach the minimum and go to the checkout', async () => {
  const app = await openMenu('外卖', () => store('goodsList', { goodsId: 1 }))
  expect(bar()).toBe('¥0预计另需配送费￥8￥5改为自取￥60起送')
  await app.tap('汤羹')
  await app.tap('增加一件')
  expect(bar()).toMatch(/^1¥42.*差￥18起送$/)
  await app.tap('增加一件')
  expect(app.text()).toMatch(/汤羹\s*2/)

  await app.tap('去结算')
  expect([app.path(), app.query()]).toEqual([
    '/packagesB/takeSureOrder/main',
    { data: '301', orderDishesType: '1' },
  ])
  expect(stored('goodsList')).toBe('')
})

test('a cart without figures lacks the whole minimum for a delivery', async () => {
  const app = await openMenu('外卖', () =>
    control('nextCall', { path: '/takeOut/findOrderingInfo.json', state: 200 }),
  )
  expect([bar(), app.has('去结算')]).toEqual(['¥0预计另需配送费￥8￥5改为自取￥60起送', false])
})

// One up, one down and two up make 2. The bar shows that at once although the calls are slowed,
// and the tap on the checkout takes effect when they are through.
test('quick taps show at once and all count; the checkout waits for them', async () => {
  const app = await openMenu('自取')
  await app.tap('汤羹')
  await app.control('nextCall', { path: ordering, slow: 300, times: 2 })
  await app.tapAll('增加一件', '减少一件', '增加一件', '增加一件', '去结算')
  expect([bar()?.startsWith('2'), app.path()]).toEqual([true, '/packagesB/diningroom-take/main'])
  await app.pass(1000)
  expect(app.path()).toBe('/packagesB/takeSureOrder/main')
  await app.back()
  expect(bar()).toMatch(/^2¥84/)
})

// A lost call has not reached the server, so the cart stays empty; an unanswered one was carried
// out, so the dish counts. Neither may be sent again, since a repeated addition would add up.
test.each([
  ['refused', { state: 402, msg: '已售罄' }, /^¥0/],
  ['lost', { lost: true }, /^¥0/],
  ['done without an answer', { unanswered: true }, /^1¥42/],
])('a "+" that is %s ends as the server has it', async (_, fault, shown) => {
  const app = await openMenu('自取')
  await app.tap('汤羹')
  await app.control('nextCall', { path: ordering, ...fault })
  await app.tap('增加一件')
  expect(bar()).toMatch(shown)
  expect(app.sent(ordering)).toHaveLength(1)
})

// The 42 in the cart is below the minimum for delivery, which does not hold for pick-up.
test('dishes that cost too little to be delivered can be picked up', async () => {
  const app = await openMenu('外卖')
  await app.tapAll('汤羹', '增加一件', '改为自取')
  expect(bar()).toBe('1¥42去结算')
  await app.tap('去结算')
  expect(app.query()).toEqual({ data: '301', orderDishesType: '2' })
})

test('limits and smallest quantities hold for steps and for typed quantities', async () => {
  const app = await openMenu('自取')
  await app.tap('搜索')
  await find(app, '醉蟹')
  await app.tapAll('减少一件', '增加一件', '增加一件', '增加一件')
  // The step below zero and the third step up, beyond the limit of 2, send nothing, which leaves
  // two requests.
  expect([app.has('该商品限购2件'), app.sent(ordering).length]).toEqual([true, 2])

  await find(app, '定胜糕')
  await app.tap('增加一件')
  // The first step jumps to the smallest quantity of 3, so with the two crabs the bar counts 5.
  // The totals fit 2 × 68 + 3 × 4 = 148, and 176 with ten cakes.
  expect(bar()).toMatch(/^5¥148/)
  await app.tap('3')
  const typed = [
    ['2', '该商品3件起购'],
    ['201', '该商品库存只有200件'],
    ['10', '¥176'],
  ] as const
  for (const [num, told] of typed) {
    await app.fill('请输入您的内容', num)
    await app.tap('确定')
    expect(app.text()).toContain(told)
  }

  await app.tapAll('购物车', '10')
  await app.fill('请输入您的内容', '2')
  await app.tap('确定')
  expect(app.has('点餐未成功，桂花定胜糕3件起购')).toBe(true)
  await app.tapAll('取消', '清空购物车', '确定', '去结算')
  expect([bar(), app.has('请先下单')]).toEqual(['¥0去结算', true])
})

// The sold-out variant sends nothing, even though the default one was known before it. The second
// addition gets no answer but is found in the cart: two at 28 make 56, the box closes, and one
// request was sent.
test('a variant is added once, also without an answer, and never in place of another', async () => {
  const app = await openMenu('自取', () => control('stockDish', { goodsId: 737, skuId: 73702, stock: 0 }))
  await app.tap('饮品')
  expect(app.text()).toMatch(/一壶，可续水\s*￥28\s*选规格/)
  await app.tapAll('选规格', '冷萃', '确定', '加入购物车', '确定')
  expect(app.sent(ordering)).toEqual([])

  await app.control('nextCall', { path: ordering, unanswered: true })
  await app.tapAll('默认', '增加一件', '加入购物车')
  expect(app.sent(ordering)).toMatchObject([{ shopGoodsId: '737', skuId: '73701', num: '2', type: '2' }])
  expect([bar(), app.has('已选规格')]).toEqual(['2¥56去结算', false])
})

// Three steps up from 1 would give 4, more than the 3 that groups may have, so opening is held
// back with a notice. One step down makes it possible.
test('a group is opened from the box, within the stock for groups', async () => {
  const app = await openMenu('外卖')
  await app.tap('搜索')
  await find(app, '叫花鸡')
  await app.tapAll('选规格', '整只', '增加一件', '增加一件', '增加一件', '开团')
  expect(app.text()).toMatch(/￥158\s*单买\s*￥118.50\s*开团.*开团没那么多库存~/s)
  await app.tap('减少一件')
  await app.tap('开团')
  expect(app.query()).toEqual({
    data: '301',
    orderDishesType: '1',
    teamPayFlag: 'true',
    activityFlag: '2',
    activeityId: '21',
  })
  expect(stored('goodsList')).toEqual({ skuId: 73103, goodsId: 731, stock: 3 })
})

test('a dish added on its own page is in the cart on the way back', async () => {
  const app = await openMenu('自取')
  await app.tap('西湖醋鱼')
  expect([stored('restaurantId'), stored('shopId')]).toEqual([301, ''])
  await app.tap('加入购物车')
  // No step back is taken here, because adding the dish leads to the menu by itself.
  expect(bar()).toMatch(/^1¥58.50/)
})

// Of 500 dishes 30 are drawn, and 60 after the bottom is reached. The single request shows that
// neither the second portion nor the step reads the list again.
test('a long menu is drawn a portion at a time, and a step asks for no dishes', async () => {
  const app = await openMenu('自取', () => control('growMenu', { shopId: 301, count: 500 }))
  const rows = () => document.querySelectorAll('.dish').length
  expect(rows()).toBe(30)
  await app.reachBottom()
  await app.tap('增加一件')
  expect([rows(), app.sent('/takeOut/getGoodsList.json').length]).toEqual([60, 1])
})
