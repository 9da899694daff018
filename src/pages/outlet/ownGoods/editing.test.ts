/*
 * Checks the page where a shop edits its goods, and what happens when the stored goods change
 * while a form is open. `setStock` alters the sandbox records directly, as a sale outside the app
 * would. What counts is that a save carries the fields that were typed and, for the rest, what is
 * stored by then.
 */
import { expect, test } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { control, openApp } from '@/testing/openApp'
import { goodsOfShop } from '../../../../sandbox/subjects/outlet/ownGoods/records'

const page = '/subShopPages/pages/commodityList/editGoods'
const save = '/goods/appUpdateGoods.json'
const limit = '跑腿费为空时,不设置上限'

test('stock, price and errand fee are saved, time after time', async () => {
  const app = await openApp(`${page}?id=51101`)
  await app.tap('包含跑腿费:')
  expect(app.value(limit)).toBe('')
  await app.fill(limit, '8')
  await app.fill('库存', '70')
  await app.fill('原价', '119.9')
  await app.tap('保存修改')
  expect(app.text()).toContain('保存成功')

  await app.open(page, { id: 51101 })
  expect(['库存', '原价', limit].map(field => app.value(field))).toEqual(['70', '119.9', '8'])
  await app.back()
  await app.tap('包含跑腿费:')
  await app.tap('保存修改')
  // Switching the fee off keeps its limit. It is a number here because it was loaded again, not
  // typed.
  expect(app.sent(save)[1]).toMatchObject({ containErrandExpenses: 0, errandExpensesUpperLimit: 8 })
})

test('a variant needs its value, then its price; goods that wait have no shelf button', async () => {
  const app = await openApp(`${page}?id=51105`)
  expect(app.text()).not.toMatch(/[上下]架/)
  // A blank counts as no value, since `complaints` trims it. Both fields are wrong now, and the
  // value is complained of first.
  await app.fill('规格', ' ')
  await app.fill('原价', '')
  await app.tap('保存修改')
  expect(app.text()).toContain('规格值不能为空')
  await app.fill('规格', '250g')
  await app.tap('保存修改')
  expect(app.text()).toContain('原价不能为空')
  expect(app.sent(save)).toEqual([])
})

test.each([
  [{ unanswered: true }, '保存成功'],
  [{ lost: true }, '结果还不确定'],
])('a save with %o is looked up', async (fault, told) => {
  const app = await openApp(`${page}?id=51101`)
  await control('nextCall', { path: save, ...fault })
  await app.fill('原价', '99.50')
  await app.tap('保存修改')
  // How long the lookup takes is left open: it waits a second at a time, 15 at most, and stops at
  // either outcome.
  for (let waited = 0; waited < 15 && !/保存成功|结果还不确定/.test(app.text()); waited++)
    await app.pass(1000)
  expect(app.text()).toContain(told)
})

test("another shop's goods cannot be changed", async () => {
  const app = await openApp(`${page}?id=52101`)
  await app.tap('保存修改')
  expect(app.text()).toContain('商品不存在')
})

/** The goods are sold, or come back, without the app. */
const setStock = (stock: number) =>
  Object.assign(goodsOfShop(201).find(({ id }) => id === 51101) ?? {}, { stock })

test('a negative stock that nobody has touched is saved as it is', async () => {
  const app = await openApp(`${page}?id=51101`, { before: () => setStock(-3) })
  await app.tap('保存修改')
  // `Number` makes the check hold whether the stock is sent as text or as a number.
  expect(Number(app.sent(save)[0]?.stock)).toBe(-3)
})

test('goods are applied for again with the stock and price that they have by now, and what was typed', async () => {
  choosePictures('a.png')
  const app = await openApp('/subShopPages/pages/commodityList/addGoods?id=51101', {
    before: () => setStock(-3),
  })
  expect(app.value('请输入库存')).toBe('-3')
  setStock(-4)
  const sku = goodsOfShop(201).find(({ id }) => id === 51101)?.skuList[0]
  // The records hold the price in hundredths, so 9900 here is the 99 expected in the call.
  Object.assign(sku ?? {}, { price: 9900 })
  await app.fill('划线价', '188')
  await app.tapAll('0/1', '提交表单')
  // Stock and price were not touched, so they follow the records; the typed price stays the text
  // that was entered.
  expect(app.sent('/goods/applyNewGoods.json')).toMatchObject([
    { stock: -4, skuList: [{ price: 99, underlinedPrice: '188' }] },
  ])
})

test('a new price does not undo what was sold while the form was open', async () => {
  const app = await openApp(`${page}?id=51101`, { before: () => setStock(12) })
  // Sold from 12 to 10 after the form was loaded, so a save that sent the whole form as loaded
  // would put 2 back.
  setStock(10)
  await app.fill('原价', '99')
  await app.tap('保存修改')
  expect([app.value('库存'), app.value('原价')]).toEqual(['10', '99'])
  await app.fill('库存', '70')
  await app.tap('保存修改')
  setStock(69)
  await app.fill('原价', '88')
  await app.tap('保存修改')
  // The first save changes only the price and takes the stock of 10. The second sets 70. One more
  // is sold, so the third, again for the price alone, must send 69.
  const saved = [10, 70, 69].map((stock, nth) => ({ stock, price: [99, 99, 88][nth] }))
  const sent = app.sent(save).map(({ stock, skuList }) => ({
    stock: Number(stock),
    price: Number(Object(skuList)[0].price),
  }))
  expect(sent).toEqual(saved)
})
