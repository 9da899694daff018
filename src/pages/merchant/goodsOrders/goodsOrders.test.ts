/*
 * Plays a supplier who works through orders of goods: listing, shipping, answering refunds and
 * verifying. Tests make their orders through `control`, act on the screen, and then compare the
 * requests that were sent with what the list and the order's page show. Faults are set for the
 * next call to a path, and a colleague's or buyer's step is slipped in between two taps. Many
 * tests guard one rule: a write without an answer is looked up first, and success is told only
 * where the change is found.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { Values } from '@/host'
import { choosePictures } from '@/testing/chooseFiles'
import { type App, control, openApp } from '@/testing/openApp'
import { objectionTo } from './refundAnswers'

const shopOrders = '/packagesB/supplyMyWorkbench/main'
const detail = '/packagesC/supplyStoreHandling/main'
const listing = '/order/getFoodOrderList.json'
const agreeing = '/order/comfirmOrderReturn.json'
const shipping = '/order/addOrderPost.json'

// Spies that one test has set must not reach the next.
afterEach(() => vi.restoreAllMocks())

/**
 * The buyer's phone is only a default, since `order` is spread after it.
 */
const makeOrder = (order: Values) =>
  control<{ id: number; orderNum: string; lineIds: number[] }>('makeOrder', {
    phone: '13800000022',
    ...order,
  })

/** The supplier's list, narrowed to one new order. By itself it has two lines: 39.90 and 120, with 8 for postage. */
async function listWith(order: Values = {}) {
  const app = await openApp(`${shopOrders}?shopId=401`, {
    before: () => makeOrder({ lines: [{ goodsId: 503 }, { goodsId: 501 }], ...order }),
  })
  // The search leaves one card, so a tap without an index can only hit the new order.
  await app.fill('搜索订单', app.made.orderNum)
  await app.tap('搜索')
  return app
}

/**
 * Stops before 确认, so that a test can first plant a fault or let a colleague act.
 */
async function enterParcel(app: Pick<App, 'tap' | 'fill'>) {
  await app.tap('实物发货')
  await app.fill('请输入快递单号', 'YC1')
}

/**
 * A global match gives null when nothing is found, hence the empty list.
 */
const orderNumbers = (app: Pick<App, 'text'>) => app.text().match(/(?<=订单号：)[A-Z]+\d+/g) ?? []

test.each([
  [`${shopOrders}?shopId=201&channel=ps`, { shopId: '201', channel: 'ps', status: 'exc' }],
  ['/subShopPages/pages/supplyMyWorkbench/supplyMyWorkbench?channel=ps', { shopId: '401', status: '6' }],
  ['/packagesG/marketDataSupplyWorkbench/main?marketId=1', { marketId: '1', status: 'exc' }],
])('%s asks for the closed orders of its owner', async (address, asked) => {
  const app = await openApp(address)
  await app.tap('已关闭')
  const { token, ...sent } = app.sent(listing).at(-1) ?? {}
  // The comparison is exact, so an extra parameter fails as well. The second address has no
  // `shopId` but its request must carry one, and its `channel` must not be passed on.
  expect(sent).toEqual({ ...asked, orderType: '2', assess: '', curPage: '1' })
})

test.each([
  [`${shopOrders}?shopId=401`, listing, '订单金额'],
  [`${detail}?id=2005`, '/order/getShopOrder.json', '实付金额'],
])('%s offers to ask again when its first reading is lost', async (address, path, content) => {
  const app = await openApp(address, { before: () => control('nextCall', { path, lost: true }) })
  // Neither the content nor the words for an empty list may stand beside the failure, as a lost
  // reading does not mean that there are no orders.
  expect([content, '空空如也', '没有加载成功'].filter(app.has)).toEqual(['没有加载成功'])
  await app.tap('重试')
  expect(app.has(content)).toBe(true)
})

test('a search that finds nothing says so, and pulling down returns to all orders', async () => {
  const app = await openApp(`${shopOrders}?shopId=401&status=1`)
  await app.fill('搜索订单', 'nothing')
  await app.tap('搜索')
  expect(app.text()).toContain('未找到该订单')
  await app.pullDown()
  expect(app.value('搜索订单')).toBe('')
  expect(orderNumbers(app)).toHaveLength(10)
})

test('no paid order is skipped after one of them was shipped', async () => {
  const app = await openApp(`${shopOrders}?shopId=403&status=1`, {
    phone: '13800000002',
    async before() {
      const made = []
      for (let count = 0; count < 12; count++) made.push(await makeOrder({ lines: [{ goodsId: 521 }] }))
      return made
    },
  })
  // The shipped order leaves the paid ones, so those after it move up by one. A next page that is
  // counted from the old positions would skip an order; all twelve must be listed, the shipped one
  // too.
  await enterParcel(app)
  await app.tap('确认')
  await app.reachBottom()
  await app.reachBottom()
  expect(orderNumbers(app)).toEqual(expect.arrayContaining(app.made.map(({ orderNum }) => orderNum)))
})

test('a shipment names the lines that go by post, and is changed from what was stored', async () => {
  const app = await listWith()
  await app.tap('实物发货')
  await app.fill('请输入物流公司', '云程速运')
  await app.fill('请输入快递单号', 'YC1')
  await app.tap('确认')
  expect(app.sent(shipping)).toMatchObject([{ type: '1', extids: app.made.lineIds.join() }])

  await app.control('nextCall', { path: '/order/getOrderPost.json', state: 402, msg: '系统繁忙' })
  await app.tap('修改实物发货')
  // Without the stored parcel the form stays closed, as it would otherwise open with empty fields.
  expect(app.has('填写物流信息')).toBe(false)

  await app.tap('修改实物发货')
  await app.fill('请输入快递单号', ' YC2 ')
  await app.tapAll('确认', '修改实物发货')
  expect([app.value('请输入物流公司'), app.value('请输入快递单号')]).toEqual(['云程速运', 'YC2'])
  // Still the one request from the first shipment: the change goes to another path.
  expect(app.sent(shipping)).toHaveLength(1)
})

test('codes are sent with the stored address of their one picture', async () => {
  const app = await listWith({ lines: [{ goodsId: 507 }] })
  await app.tap('虚拟发货')
  await app.fill('请填写兑换码', 'A1，B2')
  choosePictures('code.png')
  // The first tap uploads the picture. The second meets the limit of one.
  await app.tapAll('上传(0/1)', '上传(1/1)')
  expect(app.has('只能上传一张图片')).toBe(true)
  await app.tap('确认')
  // No line goes by post, so `extids` is empty. The full-width comma becomes a plain one, and the
  // picture goes by the address that the upload gave.
  expect(app.sent(shipping)).toMatchObject([
    { type: '2', extids: '', remarks: 'A1,B2', codeImg: expect.stringMatching(/^\/oss\//) },
  ])
  expect(app.has('修改虚拟发货')).toBe(true)
})

test('a shipment that a colleague has made is refused with the reason, and the row follows', async () => {
  const app = await listWith()
  await enterParcel(app)
  // The colleague ships after the form was filled in but before it is confirmed.
  await app.control('stepOrder', { id: app.made.id, step: 'ship' })
  await app.tap('确认')
  expect(app.text()).toContain('订单不是待发货状态')
  // The form stays open with its entries, while the card behind it already offers to change the
  // parcel.
  expect(['填写物流信息', '修改实物发货'].filter(app.has)).toHaveLength(2)
})

test.each([
  [{ price: 70, balance: 20 }, undefined],
  [{ price: 70.01, balance: 99 }, '退款金额大于实付金额'],
  [{ price: 0, balance: 20.01 }, '退款余额大于实付余额'],
  [{ price: -1, balance: 0 }, '请输入正确的退款金额'],
  [{ price: 0, balance: 0 }, '请输入退款金额'],
  [{ price: 0.001, balance: 0 }, '请输入正确的退款金额'],
])('of 100.10 and 20 paid, with 30.10 back for another line, %o meets %s', (given, objection) => {
  const order = { realPrice: 100.1, balance: 20, refundPrice: 80.3, refundBalance: 5 }
  expect(objectionTo(given, { price: 50.2, balance: 5 }, order)).toBe(objection)
})

test('the refund form keeps its limit however often it opens, and sends an emptied amount as 0', async () => {
  const app = await listWith({ status: 9, balance: 50 })
  for (const _time of [1, 2]) {
    await app.tap('同意退款')
    await app.back()
  }
  await app.tap('同意退款')
  // Paid in money were 39.90 + 120 + 8 - 50 of balance = 117.90, so this is one cent over. It is
  // stopped before anything is sent, and the only request is the one with 117.9.
  await app.fill('退款金额：', '117.91')
  await app.tapAll('提交', '确认')
  expect(app.text()).toContain('退款金额大于实付金额')
  await app.fill('退款金额：', '117.9')
  await app.fill('退款余额：', '')
  await app.tapAll('提交', '确认')
  expect(app.sent(agreeing)).toMatchObject([
    { orderId: String(app.made.lineIds[0]), price: '117.9', balance: '0' },
  ])
  expect(['同意退款', '退款信息', '退款详情'].filter(app.has)).toEqual(['退款详情'])
})

test('a refund of points alone needs no form', async () => {
  const app = await openApp(`${shopOrders}?shopId=402&status=9`, {
    before: () => makeOrder({ status: 9, selfTaking: 2, lines: [{ goodsId: 515 }], phone: '13800000021' }),
  })
  // The form could not give this answer, since `objectionTo` refuses two zeros. A plain question
  // takes its place.
  await app.tap('同意退款', 0)
  expect(app.text()).toContain('退款只有积分，确定要同意退款吗？')
  await app.tap('确认')
  expect(app.sent(agreeing)).toMatchObject([{ price: '0', balance: '0' }])
})

test.each([
  [agreeing, { status: 9 }, '同意退款', ['提交', '确认'], '确认成功'],
  ['/order/refuseOrderReturn.json', { status: 9 }, '拒绝退款', ['确认'], '拒绝退款成功'],
  [shipping, {}, '实物发货', ['确认'], '发货成功'],
])(
  'without an answer to %s, success is said only where the change is found',
  async (path, order, button, taps, thanks) => {
    // A lost call changes nothing, so the look-up finds nothing and the result stays uncertain. An
    // unanswered one did its work and earns the thanks. Either way the request goes out once.
    for (const fault of ['lost', 'unanswered']) {
      const app = await listWith(order)
      await app.control('nextCall', { path, [fault]: true })
      await app.tap(button)
      if (path === shipping) await app.fill('请输入快递单号', 'YC1')
      await app.tapAll(...taps)
      if (fault === 'lost') await app.pass(4500)
      expect(app.text()).toContain(fault === 'lost' ? '结果还不确定' : thanks)
      expect(app.sent(path)).toHaveLength(1)
    }
  },
)

test("a lost agreement does not take a colleague's amounts for its own", async () => {
  const app = await listWith({ status: 9 })
  await app.tap('同意退款')
  await app.fill('退款金额：', '10')
  // The colleague agrees to what the buyer asked for, not to 10. The line then counts as refunded,
  // so only a comparison of the amounts tells the two agreements apart.
  await app.control('refundOrder', { id: app.made.id, step: 'agree' })
  await app.control('nextCall', { path: agreeing, lost: true })
  await app.tapAll('提交', '确认')
  expect(app.text()).not.toContain('确认成功')
  await app.pass(4500)
  expect([app.text().includes('结果还不确定'), app.has('同意退款')]).toEqual([true, false])
})

test('an agreement that a restart cuts short still counts, and another amount is not paid on top', async () => {
  const app = await listWith({ status: 9 })
  await app.control('nextCall', { path: agreeing, slow: 3000 })
  await app.tap('同意退款')
  await app.fill('退款金额：', '10')
  await app.tapAll('提交', '确认')
  // The first agreement is still on its way when the app restarts, and takes effect during the
  // wait below. The 30 must then be refused, and the details must show 10.
  await app.reload()
  await app.tap('同意退款', 0)
  await app.pass(3000)
  await app.fill('退款金额：', '30')
  await app.tapAll('提交', '确认')
  expect([app.has('退款申请已处理或已撤销'), app.text().includes('确认成功')]).toEqual([true, false])
  await app.tap('退款详情', 0)
  // The word boundary keeps ¥100 from passing for ¥10.
  expect(app.text()).toMatch(/¥10\b/)
})

test("an agreement on the order's own page names no amounts, and the list below hears of it", async () => {
  const app = await listWith({ status: 9 })
  await app.open(detail, { id: app.made.id, isNo_HeXiao: true })
  await app.tapAll('同意退款', '确认')
  expect(app.text()).toContain('同意退款成功')
  // Without amounts, the agreement gives back what was asked for.
  expect(app.sent(agreeing)[0]).not.toHaveProperty('price')
  await app.back()
  // Two seconds later the app must still be on the list, not a page further back.
  await app.pass(2000)
  expect([app.path(), app.has('同意退款')]).toEqual([shopOrders, false])
})

test('a refund that the buyer asked for meanwhile shows on the order, and then on its card', async () => {
  const app = await listWith({ status: 1, lines: [{ goodsId: 503 }] })
  // The card was read before the buyer asked, so only the visit to the order's page can bring it
  // the news.
  await app.control('refundOrder', { id: app.made.id, step: 'ask' })
  await app.tap('白瓷品茗杯')
  await app.back()
  expect([app.path(), app.has('同意退款')]).toEqual([shopOrders, true])
})

test('an order is verified only when it was not opened from a list, and once', async () => {
  const app = await listWith({ selfTaking: 2, lines: [{ goodsId: 503 }] })
  await app.tap('白瓷品茗杯')
  expect([app.path(), app.has('确认核销'), app.has('快递地址')]).toEqual([detail, false, false])
  await app.back()

  // Opened without `isNo_HeXiao`, the same page offers to verify.
  await app.open(detail, { id: app.made.id })
  await app.control('nextCall', { path: '/order/hxPointOrderByOrderNum.json', unanswered: true })
  await app.tapAll('确认核销', '确定')
  expect([app.has('核销成功'), app.has('没有收到答复')]).toEqual([false, true])
  await app.tap('我知道了')
  // The button goes even though no answer came, so the order cannot be verified a second time from
  // here.
  expect(app.has('确认核销')).toBe(false)
  await app.pass(1800)
  expect([app.path(), app.has('已核销')]).toEqual([shopOrders, true])
})

test('a verified order shows as such in the list, also where it cannot be read again', async () => {
  const app = await listWith({ selfTaking: 2, lines: [{ goodsId: 503 }] })
  await app.open(detail, { id: app.made.id })
  // Set after the page has loaded, so that only later readings fail. The list must then learn of
  // the change from the verification itself.
  await app.control('nextCall', { path: '/order/getShopOrder.json', lost: true, times: 9 })
  await app.tapAll('确认核销', '确定')
  await app.pass(1800)
  expect([app.path(), app.has('已核销')]).toEqual([shopOrders, true])
})

test('a shipment in doubt is looked up before it goes again, also from a new sheet', async () => {
  const app = await listWith()
  await app.control('nextCall', { path: shipping, slow: 30_000 })
  await enterParcel(app)
  await app.tap('确认')
  // By now the page has stopped waiting, but the call needs 30 seconds. The 5 seconds below bring
  // it to 31, so the first parcel is stored before the second 确认, which finds it and sends
  // nothing.
  await app.pass(26_000)
  await app.back()
  await enterParcel(app)
  await app.pass(5000)
  await app.tap('确认')
  expect([app.has('发货成功'), app.sent(shipping).length]).toEqual([true, 1])
})

test('a parcel that has left shows on its card, also where the order cannot be read again', async () => {
  const app = await listWith()
  await enterParcel(app)
  // The shipment succeeds and only the reading after it fails, so the card has to change without
  // it.
  await app.control('nextCall', { path: '/order/getShopOrder.json', lost: true })
  await app.tap('确认')
  expect(['已发货', '实物发货'].map(app.has)).toEqual([true, false])
})

test('codes that were bought with other goods are sent apart from the parcel', async () => {
  const app = await listWith({ lines: [{ goodsId: 503 }, { goodsId: 501 }, { goodsId: 507 }] })
  const shipments = { 实物发货: '请输入快递单号', 虚拟发货: '请填写兑换码' }
  for (const [button, field] of Object.entries(shipments)) {
    await app.tap(button)
    await app.fill(field, 'A1')
    await app.tap('确认')
    await app.pass(2000)
  }
  const [first, second] = app.made.lineIds
  // The parcel names its two lines and leaves out the one with codes; the codes go with no line
  // named.
  expect(app.sent(shipping)).toMatchObject([{ extids: `${first},${second}` }, { extids: '' }])
  expect(['已发货', '修改实物发货', '修改虚拟发货'].filter(app.has)).toHaveLength(3)
})

test('an agreement that is answered with state 0 is still under way', async () => {
  const app = await listWith({ status: 9 })
  // State 0 is neither a refusal nor a success, so no thanks may be shown.
  await app.control('nextCall', { path: agreeing, state: 0 })
  await app.tapAll('同意退款', '提交', '确认')
  expect([app.has('订单处理中'), app.has('确认成功')]).toEqual([true, false])
})

test('pulling down under an emptied search field ends the search', async () => {
  const app = await listWith()
  // The field is emptied without tapping 搜索, so the old search is still in force until the list is
  // pulled down.
  await app.fill('搜索订单', '')
  await app.pullDown()
  expect(app.sent(listing).at(-1)?.orderNum).toBeUndefined()
})

test('a picture that is deleted while its upload hangs holds nothing back', async () => {
  const app = await listWith({ lines: [{ goodsId: 507 }] })
  await app.tap('虚拟发货')
  await app.fill('请填写兑换码', 'A1')
  choosePictures('a.png')
  // The upload would take 50 seconds. Once × has removed the picture, 确认 must send at once and not
  // wait for it.
  await app.control('nextCall', { path: '/upload/uploadFile.json', slow: 50_000 })
  await app.tapAll('上传(0/1)', '×', '确认')
  expect(app.sent(shipping)).toHaveLength(1)
})
