/*
 * Plays the life of orders on the list and detail pages of both the shop and the mall. `openWith`
 * first makes the orders on the test server and then opens a page over them. After that `control`
 * changes things behind the page's back: `stepOrder` moves an order on, `nextCall` spoils an
 * answer, and `setClock` shifts the time. `lost` stands for a request that has no effect,
 * `unanswered` for one that takes effect without the page being told. `pass` lets time go by, so
 * the order of these calls matters in each test.
 */
import { expect, test } from 'vitest'
import { payOrder } from '@/backend/mall'
import type { Values } from '@/host'
import { asUser } from '@/session'
import { control, openApp } from '@/testing/openApp'

const shop = {
  list: '/subShopPages/pages/purchaseOrder/orderList',
  detail: '/subShopPages/pages/purchaseOrder/index',
}
const mall = { list: '/packagesC/exchangeOrder/main', detail: '/packagesC/exchangeOrderDetail/main' }
const read = '/order/getOrder.json'
const pay = '/order/payPointOrder.json'
const cancel = '/order/updateOrderStatus.json'

/** A customer without orders. */
const phone = '13800000022'

/** What an order holds unless it says otherwise. */
const goods = '明前龙井'

/**
 * Splitting yields one piece more than there are matches: a text with two 去支付 falls into three
 * pieces, which gives 2.
 */
const count = (text: string, part: string) => text.split(part).length - 1

/** Opens a page over orders that are made for it; a detail shows the last, which is the newest. */
function openWith(address: string, ...orders: Values[]) {
  async function before() {
    const made = []
    // Made one after the other, so that the last entry of `made` is surely the newest order; lists
    // show that one in row 0.
    for (const order of orders)
      made.push(await control<{ id: number; orderNum: string }>('makeOrder', { phone, ...order }))
    return made
  }
  // An address that has a query already is left alone, which lets a test open a list at a certain
  // tab.
  const withId = (id?: number) => (address.includes('?') ? address : `${address}?id=${id}`)
  // The day is fixed because later tests set the clock to times on this same date.
  return openApp(made => withId(made.at(-1)?.id), { phone, before, today: '2026-05-06' })
}

const unpaid = { status: 0 }

test('an order is paid, received and deleted in its row, while the others stay', async () => {
  const app = await openWith(shop.list, unpaid, unpaid)
  await app.tap('去支付', 0)
  await app.tap('取消支付')
  // The shop has no tab for unpaid orders, so both matches come from the rows.
  expect(count(app.text(), '待付款')).toBe(2)
  await app.tap('去支付', 0)
  await app.tap('确认支付')
  expect(app.text()).not.toContain('支付成功')
  // The payment is confirmed at once but booked a little later, and success may be told only then.
  await app.pass(1500)
  expect(app.text()).toContain('支付成功')
  expect(count(app.text(), '去支付')).toBe(1)

  // Row 0 was paid, and that is the order made last, hence `made[1]`.
  await app.control('shipOrder', { id: app.made[1]?.id, emsName: '顺达快递', emsCode: '' })
  await app.tap('全部')
  await app.tap('查看实物物流')
  expect(app.text()).toContain('快递公司：顺达快递快递单号：暂无快递单号')
  await app.tap('我知道了')
  await app.tap('确认实物收货')
  await app.tap('确定')
  await app.control('nextCall', { path: '/order/delOrder.json', state: 402, msg: '订单正在结算' })
  // The first round meets the refusal above and leaves both rows; the second one deletes.
  for (const left of [2, 1]) {
    await app.tap('删除')
    await app.tap('确认删除')
    expect(count(app.text(), '总价')).toBe(left)
  }
})

test.each([shop, mall])('$list shows what its orders became on their own pages', async ({ list, detail }) => {
  const app = await openWith(list, unpaid, unpaid)
  await app.tap(goods, 0)
  expect(app.path()).toBe(detail)
  await app.tap('取消订单')
  await app.tap('确认')
  expect(app.text()).toMatch(/订单已取消.*待付金额:/s)
  await app.back()
  expect(count(app.text(), '去支付')).toBe(1)
  await app.tap(goods, 0)
  await app.tap('删除')
  await app.tap('确认删除')
  // In both editions deleting leads to the mall's list; only the step back from there reaches the
  // list where the test began.
  expect(app.path()).toBe(mall.list)
  await app.back()
  expect([app.path(), count(app.text(), '总价')]).toEqual([list, 1])
})

test('the mall names what was taken off, the points and the postage', async () => {
  const app = await openWith(mall.list, { lines: [{ goodsId: 504 }, { goodsId: 505 }], balance: 20 })
  expect(app.text()).toMatch(/总价:￥61.90\+300积分\s*\(含运费: ￥8\)/)
  await app.open(mall.detail, { id: app.made[0]?.id })
  // 89.90 for the goods and 8.00 postage, less 20.00 from the balance and 16.00 of discount, leave
  // 61.90. The 300 points are charged and taken off in their own unit.
  const bill =
    '商品总额￥89.90+300积分运费￥8.00积分-300积分余额抵扣-￥20.00店铺优惠-￥0.00跨店优惠-￥0.00优惠-￥16.00实付金额:￥61.90'
  expect(app.text().replace(/\s/g, '')).toContain(bill)
})

test('the goods are totalled by their quantities, and the card says what the balance has paid', async () => {
  // Three pieces at 120 make 360, and the balance of 150 leaves 210 to pay.
  const app = await openWith(mall.list, { lines: [{ goodsId: 501, stock: 3 }], balance: 150 })
  expect(app.text()).toMatch(/总价:￥210\s*余额抵扣 ￥150/)
  await app.tap(goods)
  expect(app.text()).toContain('商品总额￥360.00')
})

test.each([
  [shop.detail, true],
  [mall.detail, false],
])('%s names the statuses of a quotation: %s', async (detail, named) => {
  const app = await openWith(detail, { status: 13 })
  // Makes sure that the order has loaded; otherwise a missing status could just mean an empty
  // page.
  expect(app.text()).toContain('订单编号')
  expect(app.has('待报价')).toBe(named)
})

test('a row is read again after its code was shown, and only once', async () => {
  const app = await openWith(mall.list, { selfTaking: 2 })
  await app.tap('出示核销码')
  expect(app.text()).toContain(`核销码：${app.made[0]?.orderNum}`)
  await app.control('stepOrder', { id: app.made[0]?.id, step: 'verify' })
  await app.back()
  expect(app.text()).toContain('已核销')
  await app.leave()
  await app.comeBack()
  // Counted after the app was left and opened again, so a row that is read at every return would
  // push the number above two.
  expect(app.sent(read)).toHaveLength(2)
})

test('an order leads to the code of a service, to its exchange codes and to its coupons', async () => {
  // The detail page shows the second order; the first one is used further down for its service
  // code.
  const app = await openWith(mall.detail, { lines: [{ goodsId: 506 }] }, { lines: [{ goodsId: 507 }] })
  await app.control('nextCall', { path: '/voucher/addUserVoucher.json', unanswered: true })
  await app.tap('领取')
  expect([app.has('领取成功！'), app.has('已领')]).toEqual([true, true])

  await app.control('stepOrder', { id: app.made[1]?.id, step: 'sendCodes', remarks: 'A1,B2' })
  await app.pullDown()
  await app.tap('查看兑换码')
  expect(app.value('兑换码')).toBe('A1,B2')

  await app.open(mall.list)
  await app.tap('服务码')
  expect(app.text()).toContain(`服务码：${app.made[0]?.orderNum}`)
  expect(document.querySelector('img.code')).not.toBeNull()
})

test('no order is skipped when one has left the tab or a page was refused', async () => {
  // The rows may share one object, since `openWith` spreads it into a new one for each order.
  const app = await openWith(`${mall.list}?status=0`, ...Array(12).fill(unpaid))
  await app.tap('取消订单', 0)
  await app.tap('确认')
  await app.control('nextCall', { path: '/order/getOrderList.json', state: 402 })
  // One of the pulls is spent on the refused page, which has to be asked for again and not passed
  // over.
  for (let pulls = 0; pulls < 3; pulls++) await app.reachBottom()
  // The cancelled order keeps its row but loses its button: 12 rows, 11 of them to be paid.
  expect([count(app.text(), '总价'), count(app.text(), '去支付')]).toEqual([12, 11])
  await app.pullDown()
  expect(app.sent('/order/getOrderList.json').at(-1)).toMatchObject({ status: '', curPage: '1' })
})

test('a search finds orders by a part of their number, or says that there are none', async () => {
  const app = await openApp(`${shop.list}?status=4`)
  await app.fill('搜索订单', '00000')
  await app.tap('搜索')
  await app.reachBottom()
  // The second page must be asked for with the same search words as the first.
  expect(app.sent('/order/getOrderList.json').at(-1)).toMatchObject({ orderNum: '00000', curPage: '2' })
  await app.fill('搜索订单', '没有')
  await app.tap('搜索')
  expect(app.text()).toContain('未找到该订单')
  expect(app.text()).toContain('空空如也哦~')
})

test.each([false, true])(
  'after a payment the list waits for the server to hear of it (pulled down: %s)',
  async isPulled => {
    const app = await openWith(`${mall.list}?payType=true`, unpaid)
    await app.pass(1000)
    // Pays past the page, which therefore can learn of the payment only from the server.
    const sheet = await asUser(payOrder, { id: app.made[0]?.id ?? 0 })
    await app.control('settlePayment', { packageVal: sheet.pay?.packageVal })
    if (isPulled) await app.pullDown()
    await app.pass(1000)
    // Two seconds after opening, the list has heard of the payment by itself. After a pull in
    // between the button is still there, and goes within the next second.
    expect(app.has('去支付')).toBe(isPulled)
    await app.pass(1000)
    // The lookahead forbids a 去支付 anywhere behind the total, and the `s` flag lets the dot cross
    // line breaks.
    expect(app.text()).toMatch(/总价(?!.*去支付)/s)
  },
)

test('a payment that is booked late is neither offered again nor cancelled, on any page', async () => {
  const app = await openWith(mall.list, unpaid)
  // Twenty seconds are longer than the page waits by itself, which brings out the state between
  // paid and booked.
  await app.control('bookingTime', { ms: 20_000 })
  await app.tap(goods)
  await app.tap('去支付')
  await app.back()
  await app.tap('去支付')
  await app.tap('确认支付')
  await app.back()
  expect(app.path()).toBe(mall.detail)
  await app.pass(6000)
  expect(app.text()).not.toMatch(/去支付|取消订单|支付成功/)
  await app.back()
  await app.tap('查询支付结果')
  // With the 6 seconds above this makes 20, so the next question finds the payment booked.
  await app.pass(14_000)
  expect(app.text()).toMatch(/支付确认中.*再次支付可能会重复扣款/s)
  await app.tap('取消')
  await app.tap('查询支付结果')
  expect(app.text()).toContain('支付成功')
  // One for the sheet that was left and one for the sheet that was paid; asking for the result
  // sends no payment.
  expect(app.sent(pay)).toHaveLength(2)
})

test('a row whose payment is refused shows why', async () => {
  const app = await openWith(shop.list, unpaid)
  await app.control('stepOrder', { id: app.made[0]?.id, step: 'cancel' })
  await app.tap('去支付')
  expect(app.text()).toContain('订单已取消，请重新下单')
  expect(app.has('去支付')).toBe(false)
})

test.each([
  ['unanswered', '支付成功', false],
  ['lost', '还没有查到这笔支付', true],
])('a payment from the balance that is %s ends in “%s”', async (fault, told, offered) => {
  // The balance covers the whole price, so no payment sheet comes between the tap and the result.
  const app = await openWith(mall.detail, { ...unpaid, balance: 128 })
  await app.control('nextCall', { path: pay, [fault]: true })
  await app.tap('去支付')
  // Only the lost payment needs the wait, as the page keeps looking for it before it gives up.
  await app.pass(offered ? 5000 : 0)
  expect(app.text()).toContain(told)
  expect(app.has('去支付')).toBe(offered)
})

test.each([
  { status: 0, button: '取消订单', yes: '确认', path: cancel, thanks: '取消成功' },
  {
    status: 2,
    button: '确认实物收货',
    yes: '确定',
    path: '/order/comfirmOrderPost.json',
    thanks: '收货成功',
  },
  { status: 4, button: '删除', yes: '确认删除', path: '/order/delOrder.json', thanks: '删除成功' },
])('“$button” without an answer says what it finds', async ({ status, button, yes, path, thanks }) => {
  const app = await openWith(mall.list, { status })
  // The first try never takes effect, so looking it up finds the order unchanged and the page can
  // promise nothing.
  await app.control('nextCall', { path, lost: true })
  await app.tap(button)
  await app.tap(yes)
  await app.pass(5000)
  expect(app.text()).toContain('结果还不确定')
  // The second try does take effect, and the look-up alone has to bring the words of success.
  await app.control('nextCall', { path, unanswered: true })
  await app.tap(button)
  await app.tap(yes)
  expect(app.text()).toContain(thanks)
  await app.pass(2000)
  expect(app.has(button)).toBe(false)
})

test.each([
  { status: 0, button: '去支付', steps: ['cancel', 'delete'] },
  { status: 0, button: '取消订单', yes: '确认', steps: ['cancel', 'delete'] },
  { status: 2, button: '确认实物收货', yes: '确定', steps: ['receive', 'delete'] },
  { status: 4, button: '删除', yes: '确认删除', steps: ['delete'] },
])('an order that was deleted on another phone goes from the list at “$button”', async order => {
  const { status, button, yes, steps } = order
  const app = await openWith(mall.list, { status }, unpaid)
  for (const step of steps) await app.control('stepOrder', { id: app.made[0]?.id, step })
  // The order that was deleted is the older one and stands last. The other unpaid order may have
  // the same button, so the tap counts from the end.
  await app.tap(button, -1)
  if (yes) await app.tap(yes)
  expect([app.has('订单不存在'), count(app.text(), '总价')]).toEqual([true, 1])
})

test('the doubt about one order does not answer for another', async () => {
  const app = await openWith(mall.list, unpaid, unpaid)
  await app.control('nextCall', { path: cancel, lost: true })
  await app.tap('取消订单', 0)
  await app.tap('确认')
  await app.pass(5000)
  // Cancels the order in doubt, so that its look-up would now say yes. The tap on the other row
  // must still send a request of its own.
  await app.control('stepOrder', { id: app.made[1]?.id, step: 'cancel' })
  await app.tap('取消订单', 1)
  await app.tap('确认')
  expect(app.sent(cancel).at(-1)?.id).toBe(String(app.made[0]?.id))
})

test('a change that is done shows also when the next reading is lost', async () => {
  const app = await openWith(mall.detail, unpaid)
  // Spoils the reading that follows the change; the page then has only the `known` status to go
  // by.
  await app.control('nextCall', { path: read, lost: true })
  await app.tap('取消订单')
  await app.tap('确认')
  expect(app.text()).toContain('订单已取消')
  expect(app.has('去支付')).toBe(false)
})

test('an order that has not come can be asked for again; one that is refused is left', async () => {
  const app = await openWith(mall.list, {})
  // A lost reading may succeed the next time, so the page offers a retry. The refused one further
  // down offers none and closes by itself after a while.
  await app.control('nextCall', { path: read, lost: true })
  await app.tap(goods)
  await app.tap('重试')
  expect(app.text()).toContain('订单编号')
  await app.open(mall.detail, { id: 1 })
  expect([app.has('没有加载成功'), app.has('重试')]).toEqual([true, false])
  await app.pass(2000)
  expect(app.query()).toEqual({ id: String(app.made[0]?.id) })
})

test('a refused member list leaves the order open', async () => {
  const app = await openApp(`${shop.list}?status=0`)
  await app.control('nextCall', {
    path: '/groupBooking/getGroupBookingUserList.json',
    state: 402,
    msg: '系统繁忙',
  })
  await app.tap('青禾高粱清香')
  await app.pass(3000)
  // The order is in sight and the retry belongs to the member list alone.
  expect([app.has('订单编号'), app.has('重试')]).toEqual([true, true])
})

test('a group order keeps one of the free places for its unpaid buyer', async () => {
  const app = await openApp(`${shop.list}?status=0`)
  await app.tap('青禾高粱清香')
  expect(app.text()).toMatch(/拼团待支付.*团长.*待付款/s)
  await app.tap('拼团详情')
  expect(app.text()).toContain('支付后方可查看拼团详情哦~')
})

const lastSeconds = { to: '2026-05-06T10:29:55' }

/** Opens an unpaid order five seconds before its time runs out. */
async function openLateOrder() {
  const app = await openWith(mall.list, unpaid)
  // The clock moves only after the order was made, which leaves it 5 of its seconds.
  await app.control('setClock', lastSeconds)
  await app.tap(goods)
  expect(app.text()).toMatch(/待支付金额:￥128\s*支付剩余0时0分/)
  return app
}

test('an order that is not paid in time is given up, though the first reading of that is lost', async () => {
  const app = await openLateOrder()
  await app.control('nextCall', { path: read, lost: true })
  await app.pass(7000)
  // The time has been over for two seconds, but the page does not give the order up before a
  // reading has told it how things stand.
  expect(app.path()).toBe(mall.detail)
  await app.pass(1500)
  expect(app.path()).toBe(mall.list)
  expect(app.text()).toContain('此订单已超过,请重新下单')
})

test('an order that was deleted on another phone leaves its page when its time is over', async () => {
  const app = await openLateOrder()
  // Happens while the page is open, so it learns of the deletion only when the time is over and it
  // asks.
  for (const step of ['cancel', 'delete']) await app.control('stepOrder', { id: app.made[0]?.id, step })
  await app.pass(6000)
  expect([app.path(), app.has('订单不存在'), app.has(goods)]).toEqual([mall.list, true, false])
})

test('a late order asks a server that refuses every 20 seconds, and not from below another page', async () => {
  const app = await openLateOrder()
  await app.control('nextCall', { path: read, state: 402, msg: '系统繁忙', times: 100 })
  const asked = () => [read, '/order/getOrderList.json'].map(path => app.sent(path).length)
  const [reads = 0, lists = 0] = asked()
  // The time ends after 5 seconds, so the questions fall at about 5, 25 and 45 seconds: three
  // within this minute.
  await app.pass(60_000)
  // Each round asks for the order and, after the refusal, for the list, so both counts grow alike.
  const expected = [reads + 3, lists + 3]
  expect(asked()).toEqual(expected)
  await app.open('/pages/null/main')
  await app.pass(60_000)
  expect(asked()).toEqual(expected)
})

test('the end of the time does not cancel an order that is just being paid', async () => {
  const app = await openLateOrder()
  await app.tap('去支付')
  await app.pass(10_000)
  // The time ran out while the sheet was open; the clock goes back so that the payment itself
  // still falls within it.
  await app.control('setClock', lastSeconds)
  await app.tap('确认支付')
  await app.pass(10_000)
  expect([app.path(), app.sent(cancel)]).toEqual([mall.detail, []])
  expect(app.text()).toContain('已付款')
})

test('nor one that is paid while the page still asks how the order stands', async () => {
  const app = await openLateOrder()
  await app.control('nextCall', { path: read, slow: 3000 })
  // The time ends after 5 seconds and the question goes out; its answer takes 3 more, so it is
  // still on its way here.
  await app.pass(6000)
  await app.control('setClock', lastSeconds)
  await app.tap('去支付')
  await app.control('setClock', { to: '2026-05-06T10:31:00' })
  // Now the answer arrives, but with a payment sheet open the page has to stay.
  await app.pass(3000)
  expect(app.path()).toBe(mall.detail)
  await app.tap('取消支付')
  // Once the payment is given up nothing holds the order any longer, and the page leaves for the
  // list.
  await app.pass(3000)
  expect(app.path()).toBe(mall.list)
})
