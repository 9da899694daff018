/*
 * Plays a shop's way from the cart to the placed order through the running app, with the sandbox
 * answering its calls. `confirm` fills the cart and opens the page, while the last test opens it
 * without a cart. From there taps stand for the user, `nextCall` slows or refuses the next call to
 * a path, `pass` lets milliseconds go by, and `sent` shows which requests have left. Much turns on
 * the order of two calls: a price for the present switches must have come before the order goes
 * out.
 */
import { expect, test } from 'vitest'
import { deletAdress } from '@/backend/mall'
import { findOrderingInfo, ordering } from '@/backend/purchasing'
import { openPage } from '@/host'
import { commit, getters } from '@/session'
import { openApp } from '@/testing/openApp'
import { goodsList } from '../../../sandbox/subjects/chain/catalogue'

const [rich, short] = ['13800000001', '13800000002']
const pricing = '/order/calculatePrice.json'
const creation = '/dealer/createCartOrder.json'

/** A shop that has put so many of these into its cart, and goes on to order them. */
async function confirm(phone: string, cart: Record<string, number>, before?: () => unknown) {
  const app = await openApp('', { phone })
  for (const [name, stock] of Object.entries(cart))
    await ordering({ skuId: goodsList().find(goods => goods.name === name)?.skuList[0]?.id, flag: 1, stock })
  commit('setShoppingCartPlaceOrder', (await findOrderingInfo()).data)
  // The cart is already taken over here and the page has not loaded yet, so it meets whatever a
  // test changes.
  await before?.()
  openPage('/subShopPages/pages/shoppingCartOrder/index')
  await app.settle()
  return app
}

test('an order goes out once, as it was priced, and leads to its detail', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 2, '松间起泡酒 750ml': 1 })
  expect(app.text()).toMatch(/品牌商品.*松间起泡酒.*主要商品.*砚秋匠心酱香.*总价:￥2196.*合计：¥0/s)
  await app.tap('补贴金金额')
  expect(app.text()).toContain('-¥1216')
  await app.tap('选择补贴方式')
  await app.tap('换平价礼包')
  await app.fill('请告诉我你的特殊小癖好', '周一送')
  await app.tap('下单')
  await app.tap('下单')
  expect(app.text()).toContain('下单成功,稍后有专人联系您！')
  const orders = app.sent(creation)
  expect(orders).toHaveLength(1)
  // Numbers show up as text in what was sent. The subsidy, tapped once, has gone from 1 to 2, and
  // the untouched `remainderFlag` stays at 1.
  expect(orders[0]).toMatchObject({
    ...{ addrId: '1', selfTaking: '1', policyFlag: '1', remarks: '周一送' },
    ...{ balanceFlag: '2', goodsReplenishmentFlag: '2', remainderFlag: '1' },
  })
  await app.pass(1800)
  expect(app.path()).toBe('/subShopPages/pages/purchaseOrder/index')
})

test('nobody leaves an order that is on its way', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  // Both the switch and the order ask for a price, and both wait 500 ms. The order leaves at 500
  // and is answered at 1000, and its page opens 1800 later, at 2800, which is the 500 and 2300
  // passed below.
  for (const path of [pricing, pricing, creation]) await app.control('nextCall', { path, slow: 500 })
  await app.tap('余额')
  await app.tap('下单')
  await app.back()
  await app.pass(500)
  expect(app.sent(creation)).toHaveLength(1)
  await app.back()
  await app.pass(2300)
  expect(app.path()).toBe('/subShopPages/pages/purchaseOrder/index')
})

test('an order waits for the price of the switches as they stand; earlier answers are dropped', async () => {
  const app = await confirm(short, { 枕溪坤沙酱香: 2 })
  expect(app.text()).toContain('支付')
  await app.tap('余额')
  // The taps switch the balance on, off and on again. The price for off takes 900 ms and comes
  // behind the one for on, which takes 300, so it must not replace it.
  await app.control('nextCall', { path: pricing, slow: 900 })
  await app.tap('余额')
  await app.control('nextCall', { path: pricing, slow: 300 })
  await app.tap('余额')
  await app.control('nextCall', { path: pricing, slow: 300 })
  await app.tap('下单')
  expect(app.sent(creation)).toHaveLength(0)
  await app.pass(300)
  expect(app.sent(creation)).toMatchObject([{ remainderFlag: '2' }])
  await app.pass(600)
  expect(app.text()).toContain('合计：¥0')
})

test('without a price no order goes out, and the next tap asks for it again', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  const refusal = { path: pricing, state: 500, msg: '系统繁忙' }
  await app.control('nextCall', refusal)
  // One refusal meets the switch, and the other the order's own request for a price.
  await app.control('nextCall', refusal)
  await app.tap('余额')
  await app.tap('下单')
  expect(app.text()).toContain('系统繁忙')
  expect(app.sent(creation)).toHaveLength(0)
  await app.tap('下单')
  expect(app.sent(creation)).toHaveLength(1)
})

test('a refused order is not sent again', async () => {
  const app = await confirm(rich, { 砚秋匠心酱香: 1 })
  await app.control('nextCall', { path: creation, state: 402, msg: '库存不足' })
  await app.tap('下单')
  expect(app.text()).toContain('库存不足')
  await app.tap('下单')
  await app.pass(5000)
  expect(app.sent(creation)).toHaveLength(1)
  expect(app.text()).not.toContain('订单创建中')
})

test('a shop without an address adds one on the way, and may correct it', async () => {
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
  expect(app.text()).toContain('请选择所在地区')
  await app.tap('所在地区')
  for (const name of ['浙江省', '宁波市', '海曙区']) await app.tap(name)
  await app.tap('确定')
  expect(app.sent('/userAddr/saveUserAddr.json')).toMatchObject([{ addr: '浙江省 宁波市 海曙区', def: '1' }])
  await app.tap('浙江省宁波市海曙区后门')
  await app.pass(500)
  // A chosen address is written without a gap before its detail, where the default one would have
  // a space.
  expect(app.text()).toMatch(/苏婉清13900000000浙江省宁波市海曙区后门/)

  await app.tap('苏婉清')
  await app.tap('编辑')
  await app.fill('手机号码', '13911111111')
  await app.tap('确定')
  await app.pass(2000)
  await app.back()
  // Coming back shows the page again, which fetches the list and finds the same id with its new
  // number.
  expect(app.text()).toContain('苏婉清13911111111')
  await app.tap('下单')
  expect(app.text()).toContain('下单成功')
})

test('without a cart there is nothing to order', async () => {
  const app = await openApp('/subShopPages/pages/shoppingCartOrder/index')
  expect(app.text()).toContain('还没有选好的商品')
  expect(app.sent(pricing)).toHaveLength(0)
  await app.tap('去选购')
  expect(app.path()).toBe('/pages/index/placeOrder')
})
