/*
 * Checks the subsidy form and the pages that show its records, from the complaints about missing
 * entries to the money that arrives after approval. The tests work through the visible page and
 * set up the server's side with `control`. The last ones open the details by link, including links
 * that are broken.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { choosePictures } from '@/testing/chooseFiles'
import { control, openApp } from '@/testing/openApp'

const form = '/subShopPages/pages/subsidyApplication/index'
const details = '/subShopPages/pages/commonPage/displayDetails'
const add = '/subsidyApplication/addSubsidy.json'

// Undoes a test's spies, so that none of them reaches the next one.
afterEach(() => vi.restoreAllMocks())

// The complaints come in order, amount before pictures: rent without an amount asks for the
// amount, and rent with 500 asks for the invoice.
test.each([
  [form, '人员', '', '请输入人数!'],
  [form, '店租', '', '请输入费用!'],
  [form, '店租', '-500', '请输入正确的金额'],
  [form, '装修', '500', '请上传装修照片'],
  [form, '店租', '500', '请上传发票'],
  ['/subShopPages/pages/problemFeedback/index', '人员', '', '请输入费用'],
])('%s for %s with “%s” says %s', async (page, type, amount, complaint) => {
  const app = await openApp(page)
  await app.fill('请输入费用金额', amount)
  await app.tap(type)
  await app.tap('确定')
  // The message has to be the last text on the page, so similar wording within the form does not
  // count.
  expect(app.text().trim().endsWith(complaint)).toBe(true)
})

test('a subsidy whose answer was lost is found by its invoice, and arrives once it is approved', async () => {
  const app = await openApp()
  await app.open(form)
  await app.fill('请输入费用金额', '500.5')
  choosePictures('a.png', 'b.png')
  await app.tap('0/6')
  // The server keeps the application but its answer does not arrive. The single call expected
  // below shows that the form does not send it twice.
  await app.control('nextCall', { path: add, unanswered: true })
  await app.tap('确定')
  await app.control('reviewSubsidy')
  await app.pass(8000)
  expect(app.sent(add)).toEqual([
    {
      token: expect.anything(),
      type: 1,
      amount: '500.5',
      documentation: '',
      invoice: '/oss/upload/1.png,/oss/upload/2.png',
    },
  ])
  expect(app.text()).toContain('已到账：12500.5元')
  await app.tap('房租补贴')
  expect(app.text()).toContain('类型房租补贴状态已通过金额￥500.50装修图片暂无照片发票')
})

test('a gift pack lists its orders, with a dash for what is not there yet', async () => {
  // Runs before the app starts, so the order exists when the gift pack is first read. It has not
  // been posted, hence the dash for its date.
  const before = () => control('makeOrder', { kind: 'purchase', lines: [{ goodsId: 41, stock: 2 }] })
  const app = await openApp('', { before })
  await app.tap('Orvessa品鉴礼包')
  expect(app.text()).toContain(`发货时间-发货数量2订单号${app.made.orderNum}`)
})

// `constructor` is a name that objects inherit, and the last text is not valid JSON. Both have to
// end at the empty page and not at an error.
test.each([
  ['{"type":"redTravel","value":1}', /时间\d{4}-\d\d-\d\d人数1地点-状态已通过/],
  ['{"type":"replenishment"}', /时间\d{4}-\d\d-\d\d数量/],
  ['{"type":"subsidy","value":2}', /待审核.*已通过/],
  ['{"type":"exchange","value":1}', /相关订单号-产品棠月头曲数量6单位瓶/],
  ['{"type":"constructor"}', /空空如也/],
  ['{"type":', /空空如也/],
])('the details of %s', async (data, shown) => {
  const app = await openApp(`${details}?data=${encodeURIComponent(data)}`)
  expect(app.text()).toMatch(shown)
})
