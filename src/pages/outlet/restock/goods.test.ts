/*
 * Covers the goods page of the chain's shop: choosing a variant, fitting pasted markup to a phone,
 * discounts that run out, previews, shared codes and reading again after a pause. The first two
 * tests call the helpers directly, and the others run the whole app. These change the sandbox's
 * catalogue in `before`, so that the page's first reading already sees the change.
 */
import { expect, test } from 'vitest'
import { fitToPhone } from '@/pages/common/goods/markup'
import { findVariant, firstChoice } from '@/pages/common/goods/variants'
import { store, stored } from '@/platform/storage'
import { openApp } from '@/testing/openApp'
import { type Goods, goodsList } from '../../../../sandbox/subjects/outlet/restock/catalogue'

const page = '/subShopPages/pages/productDetails/index'
const discounted = () => goodsList().find(({ discount }) => discount) as Goods
const varied = () => goodsList().find(({ keyList }) => keyList.length > 1) as Goods

test('a variant is found by its values, in whatever order its path names them', () => {
  const attribute = (...ids: number[]) => ({
    attrName: '',
    attrValList: ids.map(id => ({ id, attrValue: '' })),
  })
  const variants = ['12,6', '12,5', '5,12', ''].map((attrPath, id) => ({ id, attrPath, attrVal: '' }))
  // The first case chooses 12 and 5, which fits both “12,5” and “5,12”; the later variant, 2, is
  // expected. The second skips the attribute without values and finds “12,6” from 6 and 12. No
  // attributes lead to the variant with the empty path, and 7 fits none.
  const cases = [
    [[attribute(12, 13), attribute(5, 6)], 2],
    [[attribute(6), attribute(), attribute(12)], 0],
    [undefined, 3],
    [[attribute(7)], undefined],
  ] as const
  // Copied because `as const` makes the lists readonly.
  for (const [attributes, found] of cases)
    expect(findVariant(variants, firstChoice(attributes && [...attributes]))?.id).toBe(found)
})

test('pasted markup is made to fit a phone', () => {
  const pasted =
    '<section style=""><IMG src="a.png" width="900"><p style="Vertical-align: middle; box-sizing: border-box;">x</p><img src="b.png" style="width:24px"></section>'
  // The added style comes before the picture's own, so `width:24px` still applies, while
  // `max-width` keeps wide pictures within the screen. The paragraph loses its style altogether.
  expect(fitToPhone(pasted)).toMatch(
    /^<div><img style="max-width:100%;[^"]*" src="a.png" width="900"><p>x<\/p><img src="b.png" style="max-width:100%;[^"]*;width:24px"><\/div>$/,
  )
})

test('the variant that shows is the one that goes into the cart', async () => {
  // Reversing the list moves its first variant to the end. The page has to send the id of the
  // variant it shows, which is now the last one, and not simply that of the first entry.
  const app = await openApp(`${page}?id=9`, { before: () => varied().skuList.reverse() })
  expect(app.text()).toContain('整箱（6瓶），53度')
  await app.tap('加入购物车')
  expect(app.has('添加成功!')).toBe(true)
  expect(app.sent('/dealer/ordering.json')).toMatchObject([{ skuId: String(varied().skuList.at(-1)?.id) }])
})

test.each([
  ['on the page', false],
  ['on the way back to it', true],
])('the end of a discount is told once, %s, and the usual price returns', async (_, isCovered) => {
  const app = await openApp(`${page}?id=15`, {
    today: '2026-05-06',
    before() {
      // Set in `before`, so the discount ends five seconds after the catalogue is prepared.
      discounted().discountEnd = Date.now() + 5000
    },
  })
  expect(app.text()).toContain('原价:￥398')
  // Covers the page with other goods while the discount runs out, so the notice has to wait until
  // the way back.
  if (isCovered) await app.open(`${page}?id=9`)
  await app.pass(5000)
  expect(app.has('知道了')).toBe(false)
  await app.pass(1000)
  if (isCovered) await app.back()
  await app.tap('知道了')
  expect(app.text()).not.toContain('原价')
  // Another 20 seconds show that the notice is not repeated once it has been dismissed.
  await app.pass(20000)
  expect(app.has('知道了')).toBe(false)
})

test('goods are only shown to a shop that looks at its own, and previewed without a server', async () => {
  const shown = await openApp(`${page}?id=9&type=1`)
  expect(shown.has('加入购物车')).toBe(false)
  expect(shown.sent('/goods/getGoods.json')).toMatchObject([{ previewFlag: '1' }])

  const goods = { name: '自酿米酒', status: 3, price: 48, content: '<img src="x" onerror="alert(1)">' }
  const preview = await openApp(`${page}?id=&type=2`, {
    // The draft comes from storage, and the empty call list below proves that the server was not
    // asked for it.
    before: () => store('goods_preview_data', { goods, skuList: [{ id: 1, attrVal: '500ml' }] }),
  })
  expect(preview.text()).toMatch(/自酿米酒.*￥48.*规格-/s)
  // The picture in the draft carries a script handler, which must not survive into the document.
  expect(document.querySelector('[onerror]')).toBeNull()
  expect(preview.has('分享')).toBe(false)
  expect(preview.sent('/goods/getGoods.json')).toEqual([])
})

test('a scanned code brings the goods and who shared them', async () => {
  // The code holds three parts: 9 is the goods, 34 the `superId` and 3 the `roleId`. The last two
  // are stored as text.
  const app = await openApp(`${page}?scene=9_34_3`)
  expect(app.text()).toContain('砚秋窖藏十年')
  expect(stored('shareScene')).toEqual({ superId: '34', roleId: '3' })
})

test('what the chain adds to a price is shown with it', async () => {
  const app = await openApp(({ id }) => `${page}?id=${id}`, {
    // The goods returned here are what the address function above takes the id from.
    before: () => goodsList().find(({ name }) => name === '砚秋匠心酱香') as Goods,
  })
  expect(app.text()).toContain('￥588+20')
})

test('back from another app, the page stays as it was while it is read again, also when that fails', async () => {
  const app = await openApp(`${page}?id=9`)
  await app.tap('产品参数')
  const before = app.text()
  await app.leave()
  // The first 500 is a delay in milliseconds and the second the state of a failure. The page must
  // be unchanged during the wait; afterwards its old text must still be there, though a message
  // may have joined it.
  await app.control('nextCall', { path: '/goods/getGoods.json', slow: 500, state: 500 })
  await app.comeBack()
  expect(app.text()).toBe(before)
  await app.pass(500)
  expect(app.text()).toContain(before)
  expect(app.sent('/goods/getGoods.json')).toHaveLength(2)
})
