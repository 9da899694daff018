/*
 * Drives the pages of a single meal order through the running app: the counter, the order's own
 * page and the page that changes its dishes. Most cases make an order first, open its page by the
 * new id, tap through the dialogs and then check the visible text and the requests sent. Faults
 * are set up by `control('nextCall')`, which has to come before the tap or the opening whose call
 * it should hit. Waiting is done with `pass`, which takes milliseconds.
 */
import { expect, test } from 'vitest'
import type { TableDishes } from '@/backend/records/common/meals'
import type { Values } from '@/host'
import { control, openApp } from '@/testing/openApp'
import { signIn } from '../../../../sandbox/testing'

const counter = '/packagesB/storeHandling/main?id='
/**
 * The kinds in the address are not those of `foodType`: a table is 5 here and 6 there, a delivery
 * 6 and 7, a pick-up 7 and 8.
 */
const served = (orderType: number, more = '') =>
  `/packagesH/orderDetailByTS/main?orderType=${orderType}${more}&id=`
const dishes = '/packagesH/tsChangeFood/main?orderId='
const workbench = '/packagesB/myWorkbench/main'
const changing = '/table/changeTheFood.json'
const agreeing = '/order/comfirmOrderReturn.json'

/**
 * The given fields come last, so a case can replace even the kind and make an order of goods.
 */
const makeMeal = (meal: Values) =>
  control<{ id: number; orderNum: string }>('makeOrder', { kind: 'meal', phone: '13800000022', ...meal })

/**
 * The address depends on an id that exists only after `before` has run, hence the function. The
 * order stays at hand as `app.made`.
 */
const pageOf = (address: string, meal: Values) =>
  openApp(({ id }) => address + id, { before: () => makeMeal(meal) })

/** Two seats at 3, and one dish at 48. */
const openTable = { foodType: 6, status: 0 }

test.each([
  [2, '（到店买单）', '服务费'],
  [8, '服务费', '（到店买单）'],
])('at the counter, an order of kind %i shows %s', async (foodType, shown, absent) => {
  const app = await pageOf(counter, { foodType })
  expect(app.text()).toContain(shown)
  expect(app.text()).not.toContain(absent)
})

test.each([
  [`${workbench}?shopId=201&nav=1`, '/order/getFoodOrderList.json', '订单号'],
  [`${counter}3004`, '/order/getOrder.json', '确认核销'],
  [`${served(6)}3001`, '/table/orderDetails.json', '接单'],
  [`${dishes}3003`, '/table/goodsList.json', '选好了'],
])('%s shows nothing of what has not come, and asks again', async (address, path, content) => {
  // The fault is set in `before`, so that it hits the page's first reading.
  const app = await openApp(address, { before: () => control('nextCall', { path, lost: true }) })
  expect(app.text()).toContain('没有加载成功')
  // Neither form of the yuan sign may appear, since an amount shown without data would be a
  // made-up one.
  expect(app.text()).not.toMatch(/[¥￥]/)
  await app.tap('重试')
  expect(app.text()).toContain(content)
})

// Goods end in the status `verified`, not `done`. After the missing answer the order is looked up,
// and `showsIn` of the counter's button has to accept that status.
test('goods that were scanned at the counter are verified once, also without an answer', async () => {
  const app = await pageOf(counter, { kind: 'goods', selfTaking: 2 })
  await app.control('nextCall', { path: '/order/updateOrderStatus.json', unanswered: true })
  await app.tap('确认核销')
  await app.tap('确定')
  expect(app.text()).toContain('该订单现已核销，但无法确定')
  await app.tap('我知道了')
  await app.pass(2000)
  expect(app.path()).toBe(workbench)
})

// Two rounds are needed: if verifying put a new list on top of the old one, a single step back
// would end in a list instead of the page before it.
test('however many orders are verified, one step back leads from the list to the page before it', async () => {
  const app = await openApp('/pages/index/manage', {
    before: () => Promise.all([1, 2].map(() => makeMeal({ foodType: 2 }))),
  })
  await app.open(`${workbench}?shopId=201&nav=1`)
  for (const { orderNum } of app.made) {
    await app.fill('搜索订单', orderNum)
    await app.tap('搜索')
    await app.tap('到店买单')
    await app.tap('确认核销')
    await app.tap('确定')
    await app.pass(2000)
    expect(app.path()).toBe(workbench)
  }
  await app.back()
  expect(app.path()).toBe('/pages/index/manage')
})

test('a verified order offers to confirm a service only while it owes one', async () => {
  // This order has status 5, as a verified one should, but owes no service; order 2008 does, and
  // gets the button.
  const app = await pageOf(counter, { kind: 'goods', status: 5, selfTaking: 2 })
  expect(app.has('确认服务')).toBe(false)
  await app.open(`${counter}2008`)
  await app.tap('确认服务')
  expect(app.text()).toContain('不可恢复！确定要服务此订单？')
  await app.tap('确定')
  expect([app.has('服务成功'), app.has('确认服务')]).toEqual([true, false])
  // Confirming the service sends 4, the status for done, through the same call as verifying.
  expect(app.sent('/order/updateOrderStatus.json')).toMatchObject([{ id: '2008', status: '4' }])
})

test('a verified bill offers nothing more, and gives way to the list', async () => {
  const app = await pageOf(counter, { foodType: 2 })
  await app.tap('打印小票')
  expect(app.text()).toContain('正在打印')
  await app.tap('确认核销')
  await app.tap('确定')
  expect(app.text()).toContain('核销成功')
  expect(app.has('确认核销')).toBe(false)
  await app.pass(2000)
  // The page leaves by itself within two seconds of success, so the text and the missing button
  // are checked before the wait.
  expect([app.path(), app.query()]).toEqual([workbench, { shopId: '201', nav: '1', navs: '3' }])
})

// Status 11 is accepted. Kind 7 is a delivery, which has no code to show at the counter, while a
// table and a pick-up have.
test.each([
  [6, true],
  [7, false],
  [8, true],
])('at the counter, an accepted order of kind %i can be verified: %s', async (foodType, canVerify) => {
  const app = await pageOf(counter, { foodType, status: 11 })
  expect(app.has('确认核销')).toBe(canVerify)
  if (canVerify) await app.tapAll('确认核销', '确定')
  expect(app.has('核销成功')).toBe(canVerify)
})

test('a bill that a colleague has verified says so, and stays', async () => {
  const app = await pageOf(counter, { foodType: 2 })
  // The order changes behind the open page, which therefore still offers the button.
  await app.control('stepOrder', { id: app.made.id, step: 'verify' })
  await app.tap('确认核销')
  await app.tap('确定')
  expect(app.text()).toContain('订单不是待核销状态')
  // Longer than the 2000 ms after which a success leaves for the list, so staying here is no
  // matter of timing.
  await app.pass(3000)
  expect(app.text()).toContain('已完成（到店买单）')
})

// Only the address differs between the two rows: with `from=saocode` the page gives way to the
// workbench, without it the order's page remains.
test.each([
  ['', '/packagesH/orderDetailByTS/main'],
  ['&from=saocode', workbench],
])('a pick-up that was opened with "%s" is verified by its number', async (from, ending) => {
  const app = await pageOf(served(7, from), { foodType: 8, status: 11 })
  await app.tap('核销')
  await app.tap('确认')
  // The request carries the order number, where the other way of verifying sends the id.
  expect(app.sent('/order/hxOrderByOrderNum.json')).toMatchObject([{ orderNum: app.made.orderNum }])
  expect(app.path()).toBe(ending)
  expect(app.text()).toContain(app.made.orderNum)
})

test('a delivery shows its fees and its way, and is refunded by its id', async () => {
  // Three dishes are enough to have the last one folded away until 展开全部 is tapped.
  const lines = [{ goodsId: 701 }, { goodsId: 702 }, { goodsId: 703 }]
  const app = await pageOf(served(6), { status: 9, lines })
  expect(app.text()).toMatch(/龙井虾仁.*配送费\s*￥5.00\s*打包费\s*￥2.00/)
  expect(app.has('盐水毛豆')).toBe(false)
  await app.tap('展开全部')
  expect(app.has('盐水毛豆')).toBe(true)
  await app.tap('同意退款')
  await app.tap('确认')
  await app.tap('订单跟踪')
  expect(app.text()).toMatch(/用户申请退款.*退款完成/)
  expect(app.has('退款详情')).toBe(true)
})

test('a refund can be answered also where nobody says whether it still waits', async () => {
  // Set before the order is made and its page is opened, so it is the page's own reading of
  // `getOrder` that fails. The buttons must then not depend on the missing refund status.
  await control('nextCall', { path: '/order/getOrder.json', state: 402 })
  const app = await pageOf(served(6), { status: 9 })
  await app.tapAll('拒绝退款', '确认')
  expect(app.has('拒绝退款成功')).toBe(true)
})

test('an agreement that is answered with state 0 is still under way', async () => {
  const app = await pageOf(served(6), { status: 9 })
  // The call itself is answered, but not with success: the notice must appear and the success text
  // must not.
  await app.control('nextCall', { path: agreeing, state: 0 })
  await app.tapAll('同意退款', '确认')
  expect([app.has('订单处理中'), app.has('同意退款成功')]).toEqual([true, false])
})

test('a refund is agreed to once, also while the money is still on its way', async () => {
  const app = await pageOf(served(6), { status: 9 })
  // With a minute until the money arrives, the order still reads as refunding after the unanswered
  // call. `agree.showsIn` then goes by `refundStatus`, which no longer is N, and takes the
  // agreement as done.
  await app.control('refundTime', { ms: 60_000 })
  await app.control('nextCall', { path: agreeing, unanswered: true })
  await app.tapAll('同意退款', '确认')
  expect([app.has('同意退款成功'), app.has('退款中'), app.has('拒绝退款')]).toEqual([true, true, false])
})

test('an order that was added at a table has no buttons and no commission, and closes with the table', async () => {
  const app = await pageOf(served(5), openTable)
  // `hostOrderId` ties this order to the table's first one, which is closed below and must take it
  // along.
  const addOn = await makeMeal({ status: 0, hostOrderId: app.made.id })
  await app.open(served(5) + addOn.id)
  expect(app.text()).not.toMatch(/关闭订单|计佣金额/)
  await app.back()
  await app.tap('关闭订单')
  await app.fill('请填写关闭订单理由', '客人走了')
  await app.tap('确定')
  await app.tap('确认')
  await app.open(served(5) + addOn.id)
  expect(app.text()).toContain('已关闭')
})

test('a closed order brings no income, also where it cannot be read again', async () => {
  const app = await pageOf(served(5), openTable)
  await app.tap('关闭订单')
  await app.fill('请填写关闭订单理由', '客人走了')
  await app.tap('确定')
  // Hits the reading that follows the closing, not the closing itself, which has another path. The
  // page has to go by what `close.makes` says, and both sums drop to 0.00.
  await app.control('nextCall', { path: '/table/orderDetails.json', lost: true })
  await app.tap('确认')
  expect(app.text()).toMatch(/已关闭.*计佣金额￥0\.00.*预计收入￥0\.00/)
})

test('a dish has one count in every list and every search, and none below 0', async () => {
  const app = await pageOf(dishes, openTable)
  expect(app.text()).toMatch(/龙井虾仁[^米]*时令特供\s*赠桂花糕/)
  // The second minus belongs to a dish with a count of 0, so the total stays at 48 + 2 × 3 = 54.
  await app.tap('减少一件', 1)
  expect(app.text()).toMatch(/¥54\s*选好了/)
  await app.tap('搜索')
  await app.fill('搜索店内商品', '酒酿')
  await app.tap('搜索')
  for (let count = 0; count < 3; count++) await app.tap('增加一件', 0)
  await app.tap('返回')
  // Three dishes at 15.80 add 47.40 to the 54. They were added within the search, yet count in
  // both the new and the full list.
  expect(app.text()).toMatch(/已点（共1件）.*新增（共3件）.*全部（共新增3件）.*¥101\.40/)
  await app.tap('减少一件', 0)
  expect(app.text()).not.toContain('已点')
  await app.tap('选好了')
  // The removed dish is sent with a count of 0 rather than left out, which is how the backend
  // hears of its removal.
  expect(app.sent(changing)).toMatchObject([
    { goodsLis: [{ shopGoodsList: [{ buyedNum: 0 }] }], addGoodsList: [{ id: 707, buyedNum: 3 }] },
  ])
})

test('unsent changes outlive a phone call and a refusal, but not pulling down', async () => {
  const app = await pageOf(dishes, openTable)
  await app.tap('减少一件', 0)
  await app.leave()
  await app.comeBack()
  await app.tap('选好了')
  expect(app.text()).toContain('请至少保留一个菜品')
  // With the dish gone, two seats at 3 remain. The refused change is still on the page, until
  // pulling down reads the order again.
  expect(app.text()).toContain('¥6.00')
  await app.pullDown()
  expect(app.text()).toContain('已点（共1件）')
})

// A lost call has to be submitted again, an unanswered one is found to have worked. Either way the
// dish must be there once.
test.each([
  ['unanswered', 1],
  ['lost', 2],
])('dishes are added once when the call is %s, and the list hears of it', async (fault, calls) => {
  const app = await openApp(`${workbench}?shopId=201&nav=2`, { before: () => makeMeal(openTable) })
  await app.tap('更改菜品', 0)
  await app.tap('增加一件', 2)
  await app.control('nextCall', { path: changing, [fault]: true })
  await app.tap('选好了')
  await app.pass(7000)
  if (fault === 'lost') await app.tapAll('选好了', '再次提交')
  await app.pass(2000)
  expect(app.sent(changing)).toHaveLength(calls)
  // 54 for the open table and 88 for the new dish make 142. `[^订]*` can't cross a 订, which keeps
  // the match within one card.
  expect(app.text()).toMatch(new RegExp(`${app.made.orderNum}[^订]*龙井虾仁\\s*¥88\\sx1[^订]*订单金额：¥142`))
})

test('a change of dishes without an answer is found although a guest has ordered meanwhile', async () => {
  const app = await openApp(`${workbench}?shopId=201&nav=2`, { before: () => makeMeal(openTable) })
  await app.tap('更改菜品', 0)
  await app.tap('增加一件', 2)
  // The guest's order joins the same table, so the dishes differ from before by more than the
  // change. It must still be recognised, and not be sent twice.
  await makeMeal({ ...openTable, hostOrderId: app.made.id })
  await app.control('nextCall', { path: changing, unanswered: true })
  await app.tap('选好了')
  expect([app.has('更改菜品成功'), app.sent(changing).length]).toEqual([true, 1])
})

test("a change of dishes leaves a colleague's as it is", async () => {
  const twoDishes = { ...openTable, lines: [{ goodsId: 701 }, { goodsId: 702 }] }
  const app = await pageOf(dishes, twoDishes)
  await app.tap('增加一件', 0)
  const colleague = await signIn('13800000001')
  const { data } = await colleague<TableDishes>('/table/goodsList', { id: app.made.id })
  // Leaves the first dish of a group at its count and sets the others to 4, as a colleague might
  // after this page was read.
  const goodsLis = data.ydList?.map(({ shopGoodsList = [], ...group }) => ({
    ...group,
    shopGoodsList: shopGoodsList.map((dish, nth) => ({ ...dish, buyedNum: nth ? 4 : dish.buyedNum })),
  }))
  await colleague('/table/changeTheFood', { id: app.made.id, goodsLis })
  await app.tap('选好了')
  await app.open(dishes + app.made.id)
  // 2 of the first dish from this page and 4 of the second from the colleague. Sending the page's
  // old count of 1 for the second would give 3.
  expect(app.text()).toContain('已点（共6件）')
})

test('points are shown as points, not as money', async () => {
  const app = await pageOf(served(7), { foodType: 8 })
  expect(app.text()).toContain('积分抵扣-0积分')
})
