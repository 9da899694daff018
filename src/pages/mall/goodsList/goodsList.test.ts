/*
 * Each test opens its own app on the goods list and judges the page mostly by the parameters of
 * the list requests it has sent, read in order. Taps, typing and pull-downs are awaited one by
 * one, so the last recorded request belongs to the step just before it.
 */
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'

const address = '/packagesE/moreCommodityList/main'
const path = '/goods/goodsListNew.json'

test('the price turns round at each tap, and the chosen sort takes no second one', async () => {
  const app = await openApp(address)
  await app.tapAll('价格', '价格', '价格', '销量', '销量')
  // The first entry is the request made on opening. The three price taps give 3asc, 3desc, 3asc,
  // and the second tap on 销量 adds nothing.
  const asked = app.sent(path).map(({ sortFlag, orderBy }) => `${sortFlag}${orderBy}`)
  expect(asked).toEqual(['0', '3asc', '3desc', '3asc', '1'])
})

test('brands count through "确定" only; pulling down clears sort and screen, but not keyword and category', async () => {
  const app = await openApp(address)
  await app.tap('筛选')
  expect(app.has('皮匠铺')).toBe(false)
  await app.tapAll('查看更多', '皮匠铺', '鹿屿', '包邮', '101-200')
  await app.back()
  await app.tap('销量')
  // The service and the price range are in force although the screen was left with back, while the
  // two tapped brands are not yet sent.
  expect(app.sent(path).at(-1)).toMatchObject({ brandIds: '', pinkageFlag: '1', minPrice: '101' })

  await app.tap('筛选')
  await app.fill('最高价', '500')
  await app.tap('确定')
  // The brands tapped on the earlier visit were kept, and "确定" is what puts them into the request.
  // The typed 500 replaces the upper bound of 101-200.
  expect(app.sent(path).at(-1)).toMatchObject({ brandIds: '4,10', maxPrice: '500' })
  expect(app.text()).toMatch(/托特包/)

  await app.fill('请输入搜索内容...', '伞')
  await app.tapAll('分类', '服饰配件', '包袋雨具')
  // The screen still in force empties this result: once the pull-down clears it, the same keyword
  // and category find the umbrella.
  expect(app.has('空空如也哦~')).toBe(true)
  await app.pullDown()
  expect(app.sent(path).at(-1)).toMatchObject({
    sortFlag: '0',
    brandIds: '',
    catalogId: '32',
    goodsKeyword: '伞',
  })
  expect(app.has('晴雨两用折叠伞')).toBe(true)

  await app.tapAll('分类', '图书文具')
  expect(app.has('改分类暂无数据~')).toBe(true)
  await app.tap('重置')
  // No category means that the parameter is absent, not that it is sent empty.
  expect(app.sent(path).at(-1)).not.toHaveProperty('catalogId')
})

test('a category is chosen for the list on top, and not for another one below it', async () => {
  const app = await openApp(address)
  await app.open(address, { id: 100006 })
  await app.tapAll('分类', '糕点零食')
  // Two lists are open and each asked once without a category. A choice that reached both would
  // add two entries instead of one.
  expect(app.sent(path).map(({ catalogId }) => catalogId)).toEqual([undefined, undefined, expect.any(String)])
})

test('the cart button takes the first variant, and asks a guest to sign in', async () => {
  const adding = '/shoppingcart/addShoppingCart.json'
  const app = await openApp(`${address}?catalogId=12`)
  await app.tap('将明前龙井加入购物车')
  expect(app.sent(adding)).toMatchObject([{ goodsId: '501', skuId: '50101', price: '120', stock: '1' }])
  expect([app.path(), app.has('加入购物车成功')]).toEqual([address, true])

  const guest = await openApp(`${address}?catalogId=12`, { phone: null })
  // With `phone: null` nobody is signed in, so the tap must end in the dialog and send no cart
  // request.
  await guest.tap('将明前龙井加入购物车')
  expect([guest.has('再想想'), guest.sent(adding)]).toEqual([true, []])
})
