/*
 * Checks the lists of meal orders in the shop, the mall and the user's own restaurant, from the
 * bare rules to whole runs through the app. `listWith` makes an order before the list opens, so
 * that it is the first row, and `card` cuts out its text. Runs then tap a step and check three
 * things: whether the row stays, changes or leaves its tab, what was sent, and how often. Faults
 * are set just before the tap that triggers the affected call.
 */
import { expect, test } from 'vitest'
import type { Values } from '@/host'
import type { Meal } from '@/pages/common/meals/mealOrder'
import { store, stored } from '@/platform/storage'
import { alterReplies } from '@/testing/alterReplies'
import { control, openApp } from '@/testing/openApp'
import { mallRules, restaurantRules } from './lists'

const shopOrders = '/packagesB/myWorkbench/main?shopId=201'
const ownOrders = '/subShopPages/pages/myWorkbench/myWorkbench'
const mall = '/packagesG/marketDataWorkbench/main?marketId=1'
const listing = '/order/getFoodOrderList.json'
const agreeing = '/order/comfirmOrderReturn.json'

const makeMeal = (meal: Values = {}) =>
  control<{ id: number; orderNum: string }>('makeOrder', { kind: 'meal', phone: '13800000022', ...meal })

/** A list whose first row is a new order: by itself a paid delivery of one dish. */
async function listWith(address: string, meal?: Values) {
  // The order has to exist before the list is read, or its row would appear only after pulling
  // down.
  const app = await openApp(address, { before: () => makeMeal(meal) })
  return {
    ...app,
    /** The text of the new order's card; empty where it is not listed. */
    card: () => app.text().match(`订单号：${app.made.orderNum}.*?(?=订单号：|$)`)?.[0] ?? '',
    // Replaces the `tapAll` spread from `app`, so it must stand after it. It taps the first match
    // of each text, which for a button on the rows is the newest order that has it.
    async tapAll(...texts: string[]) {
      for (const text of texts) await app.tap(text, 0)
    },
  }
}

// Each row gives the status text in the restaurant, its buttons and those in the mall. The same
// paid table order has no name or button in the one and 去核销 in the other; an add-on, with
// `hostOrderFlag` 0, has no buttons in either. The last row goes through JSON to get an empty
// status past the type check.
test.each<[Partial<Meal>, status: string | undefined, buttons: string, inMall: string]>([
  [{ foodType: 2, status: 1 }, '已付款', '去核销 重打', '去核销'],
  [
    { foodType: 3, status: 9, refundStatus: 'N' },
    '退款中',
    '退款详情 拒绝退款 同意退款',
    '退款详情 拒绝退款 同意退款',
  ],
  [{ foodType: 7, status: 9, refundStatus: 'Y' }, '退款中', '退款详情', '退款详情'],
  [{ foodType: 6, status: 0, hostOrderFlag: 1 }, '待付款', '关闭订单 更改茶位 更改菜品', ''],
  [{ foodType: 6, status: 0, hostOrderFlag: 0 }, '待付款', '', ''],
  [{ foodType: 6, status: 1, hostOrderFlag: 1 }, undefined, '', '去核销'],
  [{ foodType: 7, status: 11 }, '已接单', '重打 出菜 备餐', ''],
  [{ foodType: 8, status: 11, mealPreparationFlag: 1 }, '已接单', '重打 去核销 出菜', ''],
  [{ foodType: 7, status: 11, mealPreparationFlag: 2 }, '已接单', '重打 备餐', ''],
  [JSON.parse('{ "foodType": 7, "status": "" }'), undefined, '', ''],
])('the card of %j', (fields, status, buttons, inMall) => {
  const order = { id: 1, orderNum: 'CY1', status: 0, ...fields }
  const offered = [restaurantRules, mallRules].map(one =>
    one
      .buttons(order)
      .map(({ text }) => text)
      .join(' '),
  )
  expect([restaurantRules.status(order, 1), ...offered]).toEqual([status, buttons, inMall])
})

test.each([
  ['"phone":"13800000022"', '方以南'],
  ['"nickName":"方以南"', '13800000022'],
])('a customer without %s is named by the rest', async (missing, buyer) => {
  // Starts on another page, as the replies must be altered before the list is read.
  const { card, open } = await listWith('/pages/index/manage', { status: 4 })
  alterReplies(missing, '"user":null')
  await open(shopOrders)
  expect(card()).toContain(`已完成${buyer}东坡肉`)
})

// Without `nav` the shop's list starts on the completed orders. The tab of all orders sends no
// status whatever.
test.each([
  [shopOrders, { flag: '1', shopId: '201', status: '4' }],
  [`${shopOrders}&nav=7`, { flag: '1', shopId: '201', status: '4', assess: '1' }],
  [`${mall}&nav=8`, { marketId: '1', status: '', assess: '0' }],
  [`${mall}&nav=1`, { marketId: '1' }],
])('%s asks for every page with the filter of its tab', async (address, filter) => {
  const app = await openApp(address)
  await app.reachBottom()
  const asked = { ...filter, orderType: '1' }
  // The first request has no `curPage`, the second asks for page 2 with the filter unchanged.
  expect(app.sent(listing).map(({ token, ...sent }) => sent)).toEqual([asked, { ...asked, curPage: '2' }])
})

test('without an owner nothing is asked', async () => {
  const app = await openApp('/packagesG/marketDataWorkbench/main')
  expect(app.sent(listing)).toEqual([])
})

test('a search that finds nothing says so, and pulling down ends it', async () => {
  const app = await listWith(`${shopOrders}&nav=5`)
  await app.fill('搜索订单', 'none')
  await app.tap('搜索')
  expect(app.text()).toContain('未找到改订单')
  await app.pullDown()
  expect(app.value('搜索订单')).toBe('')
  expect(app.card()).toContain('已付款')
})

test('an accepted order leaves the paid ones, and no order of the next page is skipped', async () => {
  const made: string[] = []
  // Twelve orders reach beyond the first page. They are made one after another and put in front,
  // so `made` runs from the newest to the oldest, like the list.
  const app = await openApp(`${shopOrders}&nav=3`, {
    async before() {
      for (let count = 0; count < 12; count++) made.unshift((await makeMeal()).orderNum)
    },
  })
  await app.tap('接单', 0)
  await app.tap('确认')
  await app.reachBottom()
  await app.reachBottom()
  // Once the first order is accepted, the remaining paid ones move up by one, and asking simply
  // for page 2 would skip the one that slipped into page 1. Just the accepted order may be
  // missing.
  expect(made.filter(orderNum => !app.text().includes(orderNum))).toEqual([made[0]])
})

test('among all orders a row follows its steps, and only that row is read again', async () => {
  const app = await listWith(`${shopOrders}&nav=1`, { foodType: 8 })
  await app.tapAll('接单', '确认', '备餐', '确认')
  await app.pass(1000)
  // The card shows 去核销 last, although the rules name it before 出菜. 备餐 is gone because that step
  // has been taken.
  expect(app.card()).toMatch(/已接单.*重打\s*出菜\s*去核销\s*$/)
  await app.tapAll('去核销', '确定')
  await app.pass(1000)
  expect(app.card()).toContain('已完成')
  // The first request read the whole list; those after it must name this order's number.
  expect(
    new Set(
      app
        .sent(listing)
        .slice(1)
        .map(({ orderNum }) => orderNum),
    ),
  ).toEqual(new Set([app.made.orderNum]))
})

test('a refund stays told as agreed when its row cannot be read again', async () => {
  const app = await listWith(`${shopOrders}&nav=1`, { status: 9, refundStatus: 'N' })
  await app.tap('同意退款')
  // Set between the question and its confirmation, so it is the reading of the row after the
  // agreement that gets lost.
  await app.control('nextCall', { path: listing, lost: true })
  await app.tap('确认')
  await app.pass(1000)
  expect(app.sent(listing)).toHaveLength(2)
  expect(app.text()).toContain('同意退款成功')
})

test('closing needs a reason, which is not kept when one thinks again', async () => {
  const app = await listWith(`${shopOrders}&nav=2`, { status: 0 })
  // Confirming without a reason sends nothing and leaves the dialog open, so the field can be
  // filled next.
  await app.tapAll('关闭订单', '确定')
  await app.fill('请填写关闭订单理由', '卖完了')
  await app.tapAll('确定', '再想想', '关闭订单')
  expect(app.value('请填写关闭订单理由')).toBe('')
  await app.fill('请填写关闭订单理由', '打烊了')
  await app.tapAll('确定', '确认')
  // One request in total: the reason given before 再想想 was never sent.
  expect(app.sent('/table/closeOrder.json')).toMatchObject([{ id: String(app.made.id), reason: '打烊了' }])
  expect(app.card()).toBe('')
})

test('what was added at a table leaves the unpaid orders together with its main order', async () => {
  const app = await listWith(`${shopOrders}&nav=2`, { status: 0, foodType: 6 })
  const addOn = await makeMeal({ status: 0, hostOrderId: app.made.id })
  // The add-on was made after the list had been read, so it takes a new reading to show.
  await app.pullDown()
  expect(app.text()).toContain(addOn.orderNum)
  await app.tapAll('关闭订单')
  await app.fill('请填写关闭订单理由', '打烊了')
  await app.tapAll('确定', '确认')
  expect([app.card(), app.has(addOn.orderNum)]).toEqual(['', false])
})

test('tea seats step down to 1, go on from what is typed, and change the total', async () => {
  const app = await listWith(`${shopOrders}&nav=2`, { status: 0, foodType: 6 })
  // The order starts with two seats, so a second minus would reach 0 if 1 were not the limit.
  await app.tapAll('更改茶位', '减少一件', '减少一件')
  expect(app.value('茶位数')).toBe('1')
  await app.fill('茶位数', '')
  await app.tap('确定')
  expect(app.text()).toContain('请输入茶位数')
  // The typed text counts as 5, one more makes 6, and the total becomes 48 + 6 × 3 = 66.
  await app.fill('茶位数', '5位')
  await app.tapAll('增加一件', '确定')
  await app.pass(1000)
  expect(app.card()).toContain('订单金额：¥66')
})

// The backend did agree, so the lookup has to find the order closed instead of sending the
// agreement again.
test('an agreement without an answer is looked up, and the money goes back once', async () => {
  const app = await listWith(`${shopOrders}&nav=1`, { status: 9 })
  await app.control('nextCall', { path: agreeing, unanswered: true })
  await app.tapAll('同意退款', '确认')
  await app.pass(6000)
  expect(app.card()).toContain('已关闭')
  expect(app.card()).not.toContain('同意退款')
  expect(app.sent(agreeing)).toHaveLength(1)
})

test.each([shopOrders, mall])(
  'on %s, a step that a colleague has taken shows with the reason',
  async address => {
    const app = await listWith(`${address}&nav=4`, { status: 9 })
    // The colleague's refusal takes the order out of refunding while this list still offers the
    // agreement.
    await app.control('refundOrder', { id: app.made.id, step: 'refuse' })
    await app.tapAll('同意退款', '确认')
    expect(app.text()).toContain('退款申请已处理或已撤销')
    expect(app.text()).toContain('订单处理中')
    // The row stays in view with its new status, so that the message has something to refer to.
    // The two names for a paid order are those of the shop and the mall.
    expect(app.card()).toMatch(/已付款|已支付/)
  },
)

test.each([`${shopOrders}&nav=4`, `${mall}&nav=4`])(
  'on %s a refused refund leaves the tab',
  async address => {
    const app = await listWith(address, { status: 9 })
    await app.tapAll('拒绝退款', '确认')
    expect(app.text()).toContain('拒绝退款成功')
    expect(app.card()).toBe('')
  },
)

// Tab 3 holds paid orders, so the accepted one must be gone and its card is empty; tab 1 holds all
// and shows the new status.
test.each([
  [3, /^$/],
  [1, /已接单/],
])('back from accepting on the order’s page, tab %i follows', async (nav, card) => {
  const app = await listWith(`${shopOrders}&nav=${nav}`)
  await app.tap('东坡肉', 0)
  expect(app.query()).toEqual({ id: String(app.made.id), orderType: '6', orderStatus: '1' })
  await app.tapAll('接单', '确认')
  await app.back()
  expect(app.card()).toMatch(card)
})

test('the console lists the user’s own restaurant, on the tab that was left for it once', async () => {
  const app = await openApp('/pages/index/manage')
  store('shopId', 302)
  store('nav', 8)
  await app.open(ownOrders, { shopId: 302 })
  // The stored tab is used up by the first opening, so it can't decide a later one.
  expect(stored('nav')).toBe('')
  await app.leave()
  await app.comeBack()
  await app.open('/packagesC/addressList/main')
  await app.back()
  const firstPages = app.sent(listing).filter(({ curPage }) => !curPage)
  // Opening the list and coming back to the app both ask for accepted orders, status 11. Returning
  // from another page falls back to all orders, whose filter has no status. The shop is 201 each
  // time, although 302 was stored and handed over.
  expect(firstPages.map(({ shopId, status }) => [shopId, status])).toEqual([
    ['201', '11'],
    ['201', '11'],
    ['201', undefined],
  ])
})

test('a mall verifies by hand, and opens every kind of order at the counter', async () => {
  const app = await listWith(`${mall}&nav=3`, { shopId: 301 })
  expect(app.card()).toContain('待核销')
  await app.tapAll('去核销', '确定', '未评价')
  expect(app.card()).toContain('未评价')
  // This delivery opens at the counter, whereas the shop's list opens a delivery on its own page.
  await app.tap('糖醋小排', 0)
  expect([app.path(), app.query()?.id]).toEqual(['/packagesB/storeHandling/main', String(app.made.id)])
})

test('verifying an order on its page ends in the mall’s list, which no longer offers it', async () => {
  const app = await listWith(`${mall}&nav=1`, { foodType: 2 })
  await app.tapAll('到店买单', '确认核销', '确定')
  await app.pass(2000)
  expect(app.path()).toBe('/packagesG/marketDataWorkbench/main')
  // The lookahead rejects the card if 去核销 still follows the status.
  expect(app.card()).toMatch(/已完成(?!.*去核销)/)
})
