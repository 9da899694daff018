/*
 * Buys set meals through the pages, and checks the price after a change of variant and what
 * reaches the checkout. Goods of the mall take a variant even when the sheet is merely closed,
 * dishes of a restaurant only once it is confirmed. The last test calls choiceOf directly, without
 * a page.
 */
import { expect, test } from 'vitest'
import { store, stored } from '@/platform/storage'
import { getters } from '@/session'
import { openApp } from '@/testing/openApp'
import { findDish } from '../../../../sandbox/subjects/common/meals/dishes'
import { choiceOf } from './mealChoice'

const meal = '/packagesG/mealItem/main'
const pricing = '/discountBetween/getDiscountBetweenCuponPrice.json'

test('a meal is priced anew for a variant, however its sheet is closed, and bought so', async () => {
  const app = await openApp('/packagesG/mealList/main?id=501')
  expect(app.text()).toMatch(/固定套餐:￥387.90节省:￥40.*￥119.90\+300积分/s)
  // The sheet is left by 关闭, and the variant counts all the same: the price rises by 150, from
  // 387.9 to 537.9.
  await app.tapAll('￥387.9', '100g-罐装', '250g-罐装', '关闭')
  expect(app.text()).toContain('固定套餐:￥537.9')
  await app.tap('购买套餐')
  expect(app.query()).toEqual({ isMeal: 'true', activityFlag: '1' })
  expect(getters.getGoodsListInfo()).toMatchObject([
    {
      setMealPrice: 537.9,
      goodsList: [{ skuId: 50103, priceDraw: 270 }, { skuId: 50201 }, { goodsId: 503 }],
    },
  ])
  await app.back()
  expect(app.text()).toContain('固定套餐:￥387.9')
})

test('a meal cannot be bought at the price of another choice', async () => {
  const app = await openApp(`${meal}?id=601`)
  // While the new choice has no price, the old one must vanish and the purchase must not go on.
  // The retry then brings 417.9.
  await app.control('nextCall', { path: pricing, lost: true })
  await app.tapAll('100g-罐装', '100g-礼盒', '确认', '购买套餐')
  expect(app.path()).toBe(meal)
  expect(app.text()).not.toContain('387.9')
  await app.tap('重试')
  expect(app.text()).toContain('固定套餐:￥417.9')
})

test("a restaurant's meal takes only specs that the server has and the user confirms", async () => {
  const app = await openApp(`${meal}?goodsId=705`, {
    before() {
      // Sold out before the page opens, so tapping 微辣 below brings a prompt and 不辣 stays chosen.
      findDish(705, 70502).sku.stock = 0
      store('restaurantId', 201)
      store('orderDishesType', '2')
    },
  })
  // This id must not decide the checkout: buyMeal takes the dish's shopId or else the stored
  // restaurantId, and data is still 201.
  store('shopId', 999)
  await app.tapAll('固定套餐:', '不辣', '微辣')
  expect(app.text()).toMatch(/已选规格：不辣.*提示.*该规格已售罄/s)
  // Closed without 确认, 大份 is dropped and the price stays at 80; confirmed in the next round it
  // becomes 104.
  await app.tapAll('确定', '关闭', '例份', '大份', '关闭')
  expect(app.text()).toContain('固定套餐:￥80')
  await app.tapAll('例份', '大份', '确认')
  expect(app.text()).toContain('固定套餐:￥104')
  await app.tap('大份')
  expect(app.text()).toContain('已选规格：大份')
  await app.tap('关闭')

  await app.tap('购买套餐')
  expect(app.path()).toBe('/packagesB/takeSureOrder/main')
  expect(app.query()).toEqual({ data: '201', orderDishesType: '2', isMeal: 'true', activityFlag: '1' })
  // The page was opened by dish 705, yet setId is the id of the meal. sureListOf gives a dish
  // without a variant an empty skuId.
  expect([stored('setId'), stored('sureList')]).toEqual([
    651,
    [
      { goodsId: 701, skuId: 70102 },
      { goodsId: 705, skuId: 70501 },
      { goodsId: 707, skuId: '' },
    ],
  ])
})

test('without a meal or a dish the page goes back', async () => {
  const app = await openApp('/packagesG/mealList/main?id=501')
  // Neither id nor goodsId is given, so the page returns to the list below it.
  await app.open(meal)
  expect(app.path()).toBe('/packagesG/mealList/main')
})

test('a dish of a restaurant keeps its points, and goods take those of their variant', () => {
  const dish = { id: 7, name: '酸菜鱼', shopId: 201, shopName: '听雨楼' }
  const first = { id: 71, goodsId: 7, attrVal: '例份', point: 100 }
  const picked = { id: 72, goodsId: 7, attrVal: '大份', point: 300 }
  // skuMap holds a single variant and no list, so the points are those of first, 100, though
  // picked has 300. With skuList the 300 of the picked variant count.
  expect(choiceOf({ ...dish, skuMap: { skuList: first } }, picked).jifen).toBe(100)
  expect(choiceOf({ ...dish, skuList: [first, picked] }, picked).jifen).toBe(300)
})
