/*
 * Drives the dish page through the whole app: tests tap visible texts, then compare what is shown,
 * which requests went out, where the user ended up and what lies in storage. Anything that must
 * hold at the first reading is set in the before hook, while later changes go through the running
 * app. The cases cover the cart, prizes, discounts and group buys.
 */
import { expect, test } from 'vitest'
import { updateFlagByShopId } from '@/backend/tableService'
import { store, stored } from '@/platform/storage'
import { asUser } from '@/session'
import { control, openApp } from '@/testing/openApp'

const page = '/packagesB/foodDetails/main'
const restaurant = '/packagesB/diningroom-take/main'
const ordering = '/takeOut/ordering.json'
const phone = '13800000021'

// Leaving the app and returning keeps the choice of two large portions, whereas coming back from
// the restaurant's page counts as a new entry and resets it to the first variant and one piece.
test('the chosen variant goes into the cart, and the page starts anew on the way back', async () => {
  const app = await openApp(`${page}?itemId=701`, {
    phone,
    before() {
      store('hotmId', 1)
      // Left by an earlier visit to a restaurant, which is not the page below.
      store('orderDishesType', 2)
    },
  })
  expect(app.text()).toContain('优惠套餐(2)')
  await app.tapAll('大份', '增加一件')
  await app.leave()
  await app.comeBack()
  expect(app.text()).toMatch(/已选规格：大份\s*￥72\s*2/)
  await app.tap('加入购物车')
  expect(app.sent(ordering)).toMatchObject([
    { shopId: '201', shopGoodsId: '701', skuId: '70102', num: '2', type: '2' },
  ])
  expect([app.path(), app.query()]).toEqual([restaurant, { id: '201', marketId: '1' }])

  await app.back()
  expect(app.text()).toMatch(/已选规格：例份\s*￥48\s*1/)
})

// Both taps ask for the sold-out variant: the first by choosing it, the second because confirmed
// asks again while no answer is known. Nothing reaches the cart.
test('a variant that has not come is not bought as the one before', async () => {
  const app = await openApp(`${page}?itemId=701`, {
    before: () => control('stockDish', { goodsId: 701, skuId: 70102, stock: 0 }),
  })
  await app.tapAll('大份', '加入购物车')
  expect([app.has('该规格已售罄'), app.has('规格不可选'), app.sent(ordering)]).toEqual([true, false, []])
})

// The first row is stopped by its origin although delivery is open. The next two fail because both
// flags are 0, with a text that depends on the origin. In the last, one flag of 1 is enough and
// the dish is sent.
test.each([
  ['orderPage=1', 1, '请先扫码开台'],
  ['orderPage=2', 0, '该商家已关闭自取与外卖服务'],
  ['collectPage=1', 0, '请扫码开台'],
  ['collectPage=1', 1, '请选择用餐方式'],
])('opened with %s while delivery is %i: %s', async (origin, takeOutFlag, told) => {
  const app = await openApp(`${page}?itemId=703&${origin}`)
  // The flags can still change after the page has opened, as they are asked for at the tap.
  await asUser(updateFlagByShopId, { id: 201, dineInFlag: 1, helpOneselfFlag: 0, takeOutFlag })
  await app.tap('加入购物车')
  expect(app.text()).toContain(told)
  expect(app.sent(ordering)).toHaveLength(app.path() === restaurant ? 1 : 0)
})

test("the coupons are those of the dish's own restaurant", async () => {
  const app = await openApp(`${page}?itemId=733`, { before: () => store('restaurantId', 201) })
  await app.tapAll('会员9折', '满50可用')
  expect(app.text()).toMatch(/满50可用\s*已领/)
  // The set folds repeated requests, so this checks that none went to the stored restaurant 201.
  expect(new Set(app.sent('/voucher/getVoucherList.json').map(({ shopId }) => shopId))).toEqual(
    new Set(['301']),
  )
})

test('a prize is only exchanged', async () => {
  const app = await openApp(`${page}?itemId=714&bingoID=21`, {
    phone,
    before: () => store('orderDishesType', 2),
  })
  expect(app.has('加入购物车')).toBe(false)
  await app.tap('兑换')
  expect(app.query()).toEqual({ data: '301', orderDishesType: '2', activityFlag: '3', activeityId: '21' })
  // A dish without variants is stored with an empty skuId.
  expect(stored('goodsList')).toEqual({ goodsId: '714', skuId: '', stock: 1 })
})

test('the end of a discount is told once, and the full price shown', async () => {
  const app = await openApp(`${page}?itemId=732`, {
    before: () => control('timeDishDiscount', { goodsId: 732, endsIn: 5 }),
  })
  expect(app.text()).toMatch(/￥58.50\s*￥78/)
  // Seven seconds outlast the five of the discount. The further three after the dialog is closed
  // show that it does not come back.
  await app.pass(7000)
  await app.tap('知道了')
  await app.pass(3000)
  expect(app.text()).not.toMatch(/58.50|限时折扣/)
})

test('a group buy starts and ends while the user looks on', async () => {
  const app = await openApp(`${page}?itemId=731`, {
    before: () => control('timeGroupBuy', { groupId: 21, startsIn: 65, endsIn: 75.5 }),
  })
  expect(app.text()).toMatch(/3人拼团\s*距开始 00:01:05/)
  await app.pass(65_000)
  expect(app.text()).toContain('距结束 00:00:10')
  await app.pass(10_000)
  expect(app.text()).toContain('团购已结束')
})

test('an invitation joins its group; one that was closed is forgotten', async () => {
  const app = await openApp(`${page}?itemId=731&groupFlag=PT20260022`, { phone })
  expect(app.text()).toContain('仅剩2个人名额')
  await app.tap('参与拼团')
  expect(app.query()).toMatchObject({ teamPayFlag: 'true', groupFlag: 'PT20260022', activeityId: '21' })
  expect(stored('goodsList')).toEqual({ goodsId: '731', skuId: 73101, stock: 1 })

  await app.back()
  await app.tap('开团')
  // Opening a group of one's own after the invitation must not carry the old groupFlag along.
  expect([app.path(), app.query()?.groupFlag]).toEqual(['/packagesB/takeSureOrder/main', undefined])
})
