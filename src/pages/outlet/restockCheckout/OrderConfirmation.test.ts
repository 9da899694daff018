/*
 * Drives the order confirmation page in a whole app, from a filled cart to the page that an order
 * leads to. `confirm` fills the cart on the sandbox server, hands it to the session as the
 * ordering tab does, and opens the page. The tests then tap, fill in and let time pass, and look
 * at the text, the path and the requests that were sent. A fault set with `nextCall` waits for the
 * next request to its path, so it has to be set before the step that sends one.
 */
import { expect, test } from 'vitest'
import { deletAdress } from '@/backend/mall'
import { findOrderingInfo, ordering } from '@/backend/purchasing'
import { asUser, commit, getters } from '@/session'
import { control, openApp } from '@/testing/openApp'
import { goodsList } from '../../../../sandbox/subjects/outlet/restock/catalogue'

const rich = '13800000001'
const short = '13800000002'
const pricing = '/order/calculatePrice.json'
const creation = '/dealer/createCartOrder.json'
const page = '/subShopPages/pages/shoppingCartOrder/index'
const orderList = '/subShopPages/pages/purchaseOrder/orderList'

/**
 * Gives the sandbox's own object and not a copy: a test below changes its price and expects the
 * server to charge the new one.
 */
const skuOf = (name: string) => goodsList().find(goods => goods.name === name)?.skuList[0]
/**
 * Flag 1 adds to what the cart already holds: a line of 1 stands at 10 after `add(name, 9)`.
 */
const add = (name: string, stock: number) => ordering({ skuId: skuOf(name)?.id, flag: 1, stock })

/** A shop that has put so many of these into its cart, and goes on to order them. */
async function confirm(phone: string, cart: Record<string, number>, before?: () => unknown) {
  const app = await openApp('', { phone })
  for (const [name, stock] of Object.entries(cart)) await add(name, stock)
  // With goods handed over, `usePricing` takes these as they are and does not read the cart when
  // the page loads. What changes on the server afterwards is therefore not on the screen yet.
  commit('setShoppingCartPlaceOrder', (await findOrderingInfo()).data)
  // Runs after the cart is filled and before the page opens, so a fault set here meets the page's
  // own first requests.
  await before?.()
  await app.open(page)
  return app
}

test('an order goes out once, as it was priced, and leads to its detail', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 2, '松间起泡酒 750ml': 1 })
  // Brand goods come first although they were added last. The total is 2 × 608 + 980 = 2196, and
  // the equity funds, which are switched on from the start, pay all of it.
  expect(app.text()).toMatch(
    /品牌商品.*松间起泡酒.*主要商品.*砚秋匠心酱香.*总价:￥2196.*合计：¥0.00\s*另由所选资金支付¥2196.00/s,
  )
  await app.tap('补贴金金额')
  // The subsidy pays for the two staple items alone: 2 × 608 = 1216.
  expect(app.text()).toContain('-¥1216')
  await app.tap('选择补贴方式')
  await app.tap('换平价礼包')
  await app.fill('请告诉我你的特殊小癖好', '周一送')
  await app.tap('下单')
  // The success message is still up at the second tap, and no second order may come of it.
  await app.tap('下单')
  expect(app.text()).toContain('下单成功,稍后有专人联系您！')
  const orders = app.sent(creation)
  expect(orders).toHaveLength(1)
  // In the pot flags '2' means used and '1' unused. The `policyFlag` of '1' comes from the other
  // subsidy way chosen above; the usual one would send '2'.
  expect(orders[0]).toMatchObject({
    addrId: '1',
    selfTaking: '1',
    policyFlag: '1',
    remarks: '周一送',
    balanceFlag: '2',
    goodsReplenishmentFlag: '2',
    remainderFlag: '1',
  })
  // The page is replaced 1800 ms after the answer, not at once.
  await app.pass(1800)
  expect(app.path()).toBe('/subShopPages/pages/purchaseOrder/index')
})

test('a line shows its variant, what a unit costs now, and beside it what it cost before a discount', async () => {
  const app = await confirm(rich, { 岚汀老酒坊酱香: 1 })
  expect(app.text()).toMatch(/岚汀老酒坊酱香500ml×6瓶￥318\.40￥398x 1.*总价:￥318\.40/)
})

test('nothing can be changed, and nobody leaves, between the tap and the answer', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  // One tap makes two slow calls in turn, the new reading of the price and then the order. The two
  // rounds of the loop below try to interfere during either of them.
  for (const path of [pricing, creation]) await app.control('nextCall', { path, slow: 500 })
  await app.tap('下单')
  for (const wait of [500, 500]) {
    await app.tap('余额')
    await app.tap('林晓棠')
    await app.fill('请告诉我你的特殊小癖好', '太晚了')
    await app.back()
    expect(app.path()).toBe(page)
    await app.pass(wait)
  }
  // The order has the address, the switches and the empty remarks from the moment of the tap.
  expect(app.sent(creation)).toMatchObject([{ addrId: '1', remainderFlag: '1', remarks: '' }])
  await app.pass(1800)
  expect(app.path()).toBe('/subShopPages/pages/purchaseOrder/index')
})

// Each change reaches the server behind the page's back, after the cart was handed over. The
// expected totals follow from it: 10 × 608 = 6080, 608 + 980 = 1588, and a price of 70000 is shown
// as 700, which with the 20 beside it makes 720.
test.each([
  ['a quantity that arrived late', () => add('砚秋匠心酱香', 9), /x 10.*总价:￥6080/s],
  ['other goods that arrived late', () => add('松间起泡酒 750ml', 1), /松间起泡酒.*总价:￥1588/s],
  [
    'another price',
    () => Object.assign(skuOf('砚秋匠心酱香') ?? {}, { price: 70000 }),
    /￥700\+20.*总价:￥720/s,
  ],
  ['another address', () => asUser(deletAdress, { ids: 1 }), /平江河沿/],
])('%s is shown first, and ordered by the next tap', async (_case, change, shown) => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  await change()
  await app.tap('下单')
  expect(app.sent(creation)).toHaveLength(0)
  expect(app.text()).toMatch(shown)
  expect(app.text()).toContain('订单内容有变化')
  await app.tap('下单')
  expect(app.text()).toContain('下单成功')
})

test('an order never goes out at a price that was not shown', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 }, () =>
    control('nextCall', { path: pricing, lost: true, times: 2 }),
  )
  await app.pass(6000)
  await app.tap('下单')
  await app.pass(6000)
  expect(app.has('没有加载成功')).toBe(true)
  // The tap that at last brings the price only shows it. It takes one more tap, with 608 on the
  // screen, to send the order.
  await app.tap('下单')
  expect(app.text()).toContain('总价:￥608')
  expect(app.sent(creation)).toHaveLength(0)
  await app.tap('下单')
  expect(app.sent(creation)).toHaveLength(1)
})

test('the price is that of the switches as they stand; earlier answers are dropped', async () => {
  const app = await confirm(short, { 枕溪坤沙酱香: 2 })
  await app.tap('余额')
  // The slow answer belongs to the tap that switches the balance off. The tap after it switches
  // the balance on again and is answered sooner, so the late price must not replace the newer one.
  await app.control('nextCall', { path: pricing, slow: 900 })
  await app.tap('余额')
  await app.tap('余额')
  await app.pass(900)
  await app.tap('下单')
  expect(app.sent(creation)).toMatchObject([{ remainderFlag: '2' }])
})

test('the subsidy does not pay for brand goods, however much it holds', async () => {
  // The goods cost 608 + 33 × 980 = 32948. Equity funds and subsidy together do not get the order
  // button shown; it is there once the balance helps.
  const app = await confirm(rich, { 砚秋匠心酱香: 1, '松间起泡酒 750ml': 33 })
  await app.tap('补贴金金额')
  expect(app.has('下单')).toBe(false)
  await app.tap('余额')
  await app.tap('下单')
  expect(app.text()).toContain('下单成功')
})

test('a refusal frees the button', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  // The fault holds for one call, so the second tap meets the ordinary answer.
  await app.control('nextCall', { path: creation, state: 402, msg: '库存不足' })
  await app.tap('下单')
  expect(app.text()).toContain('库存不足')
  await app.tap('下单')
  expect(app.text()).toContain('下单成功')
})

test('an order whose answer was lost is found, and leads to the order list', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  // With `unanswered` the order takes effect and only its reply is missing; with `lost`, as in the
  // next test, it does not take effect. Here the order can be found by its amount, and the page
  // moves on without sending it again.
  await app.control('nextCall', { path: creation, unanswered: true })
  await app.tap('下单')
  await app.pass(8000)
  expect(app.path()).toBe(orderList)
  expect(app.sent(creation)).toHaveLength(1)
})

test('an order that cannot be found may still go through: it is not sent again', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  await app.control('nextCall', { path: creation, lost: true })
  await app.tap('下单')
  await app.pass(12000)
  expect(app.text()).toContain('可能已经生效')
  // Putting the question off does not settle it: the next tap asks again instead of sending.
  await app.tap('稍后')
  await app.tap('下单')
  await app.tap('先查看订单列表')
  expect(app.path()).toBe(orderList)
  expect(app.sent(creation)).toHaveLength(1)

  await app.back()
  await app.tap('下单')
  // Only this explicit choice sends the order a second time.
  await app.tap('再次提交')
  expect(app.has('下单成功')).toBe(true)
})

test('after a restart in the middle, an order that came through is not offered again', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  await app.control('nextCall', { path: creation, slow: 3000 })
  await app.tap('下单')
  await app.reload()
  // The order arrives while the restarted app knows nothing of its answer. It has used up the
  // cart, so the page has nothing left to offer.
  await app.pass(3000)
  await app.tapAll('下单', '再次下单')
  expect([app.has('还没有选好的商品'), app.sent(creation).length]).toEqual([true, 1])
})

test('the cart is not changed unasked under an order that may still arrive', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  // The page gives up waiting long before these 30 seconds are over. At 12 seconds the order is in
  // doubt; after 20 more, at 32, it has arrived and can be found by its 608.
  await app.control('nextCall', { path: creation, slow: 30_000 })
  await app.tap('下单')
  await app.pass(12_000)
  await app.tap('稍后')
  await app.back()
  await app.tap('下单')
  await app.tap('增加一件', 0)
  expect(app.has('仍要修改')).toBe(true)
  await app.tap('取消')
  await app.pass(20_000)
  await app.tap('增加一件', 0)
  expect(app.text()).toContain('上一次下单（608元）已经生效')
  expect(app.sent('/dealer/ordering.json')).toHaveLength(1)
})

test('addresses that have not come are not "none"', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 }, () =>
    control('nextCall', { path: '/userAddr/getUserAddrList.json', state: 500 }),
  )
  // A failed reading offers a retry. The link for adding an address would claim that the shop has
  // none.
  expect(app.has('去添加地址')).toBe(false)
  await app.tap('重试')
  expect(app.has('林晓棠')).toBe(true)
})

test('a shop without an address adds one on the way, and may correct it', async () => {
  // Called without `asUser`, so the token has to be passed along.
  const app = await confirm(rich, { 砚秋匠心酱香: 1 }, () =>
    deletAdress({ token: getters.getToken(), ids: '1,7,8' }),
  )
  await app.tap('下单')
  expect(app.text()).toContain('请填写正确地址')
  await app.tap('去添加地址')
  await app.tap('新增收货地址')
  await app.fill('姓名', '苏婉清')
  await app.fill('手机号码', '13900000000')
  await app.fill('详细地址需填写楼栋层及房间号', '后门')
  await app.tap('确定')
  // The form refuses to save without a region, and says so below its button.
  expect(app.text()).toMatch(/确定\s*请选择所在地区/)
  await app.tap('所在地区')
  await app.tapAll('浙江省', '宁波市', '海曙区')
  await app.tap('确定')
  // The region goes out with spaces between its parts, though the page shows it without them.
  expect(app.sent('/userAddr/saveUserAddr.json')).toMatchObject([{ addr: '浙江省 宁波市 海曙区', def: '1' }])
  await app.tap('浙江省宁波市海曙区后门')
  await app.pass(500)
  expect(app.text()).toMatch(/苏婉清13900000000浙江省宁波市海曙区后门/)

  await app.tap('苏婉清')
  await app.tap('编辑')
  await app.fill('手机号码', '13911111111')
  await app.tap('确定')
  await app.pass(2000)
  await app.back()
  // The confirmation page has to show the corrected number for an address that was chosen before
  // the correction.
  expect(app.text()).toContain('苏婉清13911111111')
  await app.tap('下单')
  expect(app.text()).toContain('下单成功')
})

test('an app that the phone has closed meanwhile finds the cart again', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  await app.control('nextCall', { path: '/dealer/findOrderingInfo.json', state: 500 })
  await app.reload()
  // After the restart the cart handed over by the ordering tab is gone and the server has to be
  // asked. A failure there must not look like an empty cart.
  expect(app.has('还没有选好的商品')).toBe(false)
  await app.tap('重试')
  await app.tap('下单')
  expect(app.text()).toContain('下单成功')
})

test('without a cart there is nothing to order', async () => {
  const app = await openApp(page)
  expect(app.text()).toContain('还没有选好的商品')
  // Without lines `usePricing` asks for no price.
  expect(app.sent(pricing)).toHaveLength(0)
  await app.tap('去选购')
  expect(app.path()).toBe('/pages/index/placeOrder')
})
