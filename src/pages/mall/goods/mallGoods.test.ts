/*
 * Drives the goods page in the test app against the sandbox: price lines, variants, limits, the
 * cart, coupons, discounts and posters. Where a case needs special stock, orders or times, before
 * arranges them ahead of the opening. A purchase is judged by the line left in the session for the
 * checkout, and a write by the requests that were sent.
 */
import { expect, test } from 'vitest'
import { topPage } from '@/host'
import { stored } from '@/platform/storage'
import { getters } from '@/session'
import { control, openApp } from '@/testing/openApp'
import { watchPosters } from '@/testing/watchPosters'
import { findWare } from '../../../../sandbox/subjects/mall/goods/goods'
import { salesOf } from './terms'

const page = '/packagesC/conversionDetail/main'
const checkout = '/packagesC/sureOrder/main'
const handedOver = () => getters.getGoodsListInfo()[0]?.goodsList[0]
const headOfPage = () => document.querySelector('.head')?.textContent

// Goods 503 come twice, because memberGoodsId in the address changes the price line of the very
// same goods.
test.each([
  ['id=503', /正品保障￥39\.90 /],
  ['id=504', /￥64原价:￥80/],
  ['id=505', /300积分\+￥9\.9/],
  ['id=515', /200积分 /],
  ['id=523', /￥53\.20原价:￥56/],
  ['id=522', /久洗不硬￥20\.303人拼单买价:￥29/],
  ['id=503&memberGoodsId=1', /￥0原价:￥39\.9/],
  ['id=508', /暂无报价/],
])('the price line of %s', async (query, words) => {
  await openApp(`${page}?${query}`)
  expect(headOfPage()).toMatch(words)
})

test('large sales are told in tens of thousands', () => {
  // Exactly 10,000 is not yet over the threshold and stays in full, while 25,000 is rounded down
  // to 2. Splitting off 7 shows that both counts are added.
  expect([10_000, 25_000].map(sold => salesOf({ sellCount: sold - 7, sellCount1: 7 }))).toEqual([
    '10000',
    '2万+',
  ])
})

test('the variant that was chosen is bought, no more of it than there is', async () => {
  const app = await openApp(`${page}?id=501`)
  await app.tap('已选')
  await app.tap('250g')
  await app.tap('确认')
  await app.tap('立即购买')
  // From one unit, two taps reach the stock of 3 and the third is refused, so 3 is what the
  // checkout gets.
  for (let taps = 0; taps < 3; taps++) await app.tap('增加一件')
  expect(app.has('仓库没有那么多商品')).toBe(true)
  await app.tap('确认')
  expect([app.path(), app.query()]).toEqual([checkout, {}])
  expect(handedOver()).toMatchObject({ skuId: 50103, stock: 3, price: 270, tagList: ['250g', '罐装'] })

  await app.back()
  // Coming back starts the choice anew: the first values are selected again and the sheet is
  // closed.
  expect(app.text()).toContain('已选100g，罐装')
  expect(app.has('剩余库存')).toBe(false)
})

test('neither a sold-out variant can be bought, nor a choice that no variant has', async () => {
  // Taking out the second variant leaves values that can be tapped but belong to no variant. The
  // stock then counts as 0, so the refusal reads the same as for a sold-out one.
  const app = await openApp(`${page}?id=501`, { before: () => findWare(501).ware.skuList.splice(1, 1) })
  await app.tap('立即购买')
  for (const value of ['礼盒', '250g']) {
    await app.tap(value)
    await app.tap('确认')
    expect(app.has('仓库没有那么多商品')).toBe(true)
    expect(app.path()).toBe(page)
    // Lets the message go, so that the next round cannot pass on the sight of the old one.
    await app.pass(2000)
  }
})

test('the limit for each person holds for the quantity, and for whoever has reached it', async () => {
  const app = await openApp(`${page}?id=505`, {
    before: () => control('makeOrder', { lines: [{ goodsId: 505, stock: 2 }] }),
  })
  await app.tap('加入购物车')
  await app.tap('增加一件')
  expect(app.has('该商品每人限购2件')).toBe(false)
  // The first tap would make it three, over the limit for the quantity. The confirmation comes
  // with an allowed two, but the order made beforehand has already used them up.
  for (const button of ['增加一件', '确认']) {
    await app.tap(button)
    expect(app.has('该商品每人限购2件')).toBe(true)
    await app.pass(2000)
  }
  expect(app.sent('/shoppingcart/addShoppingCart.json')).toEqual([])
})

test('goods go into the cart once, also when the answer is lost', async () => {
  const path = '/shoppingcart/addShoppingCart.json'
  const app = await openApp(`${page}?id=502`)
  // The request arrives but its answer does not, so the page has to find out for itself that the
  // goods are in the cart.
  await app.control('nextCall', { path, unanswered: true })
  await app.tap('加入购物车')
  await app.tap('梅子青')
  await app.tap('确认')
  await app.pass(1000)
  expect(app.has('加入购物车成功')).toBe(true)
  expect(app.text()).toContain('6购物车')
  // toMatchObject also compares the length of an array, so a request sent twice would fail here.
  expect(app.sent(path)).toMatchObject([{ skuId: '50202', skuAttrVal: '梅子青', stock: '1', price: '268' }])
})

test.each(['memberGoodsId', 'winningId'])(
  'with %s there is one unit to buy, and no cart or group',
  async key => {
    const app = await openApp(`${page}?id=513&${key}=2`)
    expect(app.sent('/goods/getGoods.json')).toMatchObject([{ complimentary: '0' }])
    await app.tap('立即购买')
    expect(['加入购物车', '单买', '增加一件'].filter(app.has)).toEqual([])
    await app.tap('确认')
    expect(app.query()).toEqual({ [key]: '2' })
  },
)

test('a guest may look, and is asked to sign in for all else', async () => {
  const app = await openApp(`${page}?scene=501_34_3`, { phone: null })
  // The scene holds the goods, superId and roleId in this order, joined by underscores.
  expect(stored('shareScene')).toEqual({ superId: '34', roleId: '3' })
  expect(topPage.value?.card?.().path).toBe(`${page}?id=501`)
  // Each list is one way to something that needs a sign-in. The third declines the first question
  // inside the coupon sheet, closes the sheet and asks again from the page.
  for (const taps of [['赚'], ['收藏'], ['满100-10', '领取', '再想想', '关闭', '赚'], ['立即购买', '确认']]) {
    await app.tapAll(...taps)
    expect(app.has('该功能需要授权登录，确认去授权吗？')).toBe(true)
    await app.tap('再想想')
  }
})

test('a coupon is taken from the sheet, and a favourite kept and dropped', async () => {
  const app = await openApp(`${page}?id=501`)
  await app.tap('满200打9折')
  expect(app.text()).toMatch(/已领取.*满200元可用.*领取.*抢光啦/s)
  await app.tap('领取')
  expect(app.has('恭喜抢到了！')).toBe(true)
  expect(app.text()).toMatch(/已领取.*已领取.*抢光啦/s)
  await app.tap('关闭')

  // The same button is tapped both times: the first tap keeps the goods, the second drops them.
  for (const thanks of ['收藏成功', '取消收藏']) {
    await app.tap('收藏', 0)
    expect(app.has(thanks)).toBe(true)
  }
})

test('the end of a discount is told once, though the server still offers it', async () => {
  const app = await openApp(`${page}?id=504`, {
    today: '2026-05-06',
    async before() {
      // Leaves 5.4 seconds, so one second later the countdown stands at 4.
      findWare(504).ware.discountEnd = Date.now() + 5400
      await control('setClock', { to: '2026-05-06T09:00:00' })
    },
  })
  await app.pass(1000)
  expect(app.text()).toContain('00:00:04')
  await app.pass(5000)
  await app.tap('知道了')
  await app.pass(10_000)
  expect(app.has('知道了')).toBe(false)
  // One reading for the opening and one for the end of the discount; the ten seconds after it must
  // not add a third.
  expect(app.sent('/goods/getGoods.json')).toHaveLength(2)
})

test('the poster carries the code of whoever shares it', async () => {
  const seen = watchPosters()
  const app = await openApp(`${page}?id=501`)
  expect(topPage.value?.card?.()).toEqual({ title: '明前龙井', path: `${page}?id=501&superId=101&roleId=3` })
  await app.tap('赚')
  await app.tap('生成海报')
  // The code ends in the same superId and roleId that the card's path carries above.
  expect(seen.drawn).toEqual([expect.stringContaining('posters/501'), expect.stringContaining('501_101_3')])
  await app.tap('保存图片到相册')
  expect(seen.saved).toEqual(['2750×4190'])

  await app.open(page, { id: 507 })
  await app.tap('赚')
  await app.tap('生成海报')
  expect(app.has('请先在后台设置海报主图')).toBe(true)
})

test("the shop's card leads to its mall", async () => {
  const app = await openApp(`${page}?id=521`)
  await app.tap('进店逛逛')
  // The mall's id is kept as a number in storage, but as text in the location.
  expect([app.path(), stored('hotmId'), getters.getLocation()?.marketId]).toEqual([
    '/pages/index/main',
    2,
    '2',
  ])
})
