/*
 * Works the cart page against a server whose cart is filled before the page opens, and checks
 * totals, requests and what stays selected. Pricing comes from a separate call, so several cases
 * delay or refuse it, or change the cart from outside. Others drop the request or its reply, to
 * tell a change that was made from one that was not.
 */
import { expect, test } from 'vitest'
import { getCartList, removeGoodsCart } from '@/backend/mall'
import { asUser, getters } from '@/session'
import { control, openApp } from '@/testing/openApp'

const phone = '13800000021'
const tea = 501
const cup = 503
const memberCup = 505
const redTea = 504
const nuts = 511
const sugar = 515

/**
 * Puts in one line of quantity 1 for each id given, before the page reads the cart.
 */
const openCart = (...goodsIds: number[]) =>
  openApp('/pages/cart/main', {
    phone,
    before: () => control('fillCart', { phone, lines: goodsIds.map(goodsId => ({ goodsId })) }),
  })

const changes = '/shoppingcart/updateShoppingCart.json'
const pricing = '/order/getOrderPrice.json'

test('the total is that of the selection, and the checkout gets only what is selected, shop by shop', async () => {
  const app = await openCart(tea, memberCup, redTea, nuts)
  expect(app.text()).toContain('共4件宝贝')
  await app.tap('去结算')
  expect(app.text()).toContain('您还没有选择宝贝哦~')

  await app.tap('全选')
  // The lines cost 120, 9.90, 80 and 45, together 254.90. The discount of 16 on the red tea leaves
  // 238.90, and the 300 points belong to the member's cup.
  expect(app.text()).toMatch(/合计：￥238.90\+300积分\s*共优惠：￥16.00/)
  expect(app.text()).toContain('折扣优惠￥16.00')
  await app.tap('选择桂花九曲红梅')
  // Without the red tea both its 80 and its discount go: 120 + 9.90 + 45 = 174.90.
  expect(app.text()).toContain('合计：￥174.90+300积分')
  expect(app.text()).not.toContain('共优惠')

  await app.tap('去结算')
  // The address carries just a flag; the goods themselves travel in the session, grouped by shop.
  expect(app.query()).toEqual({ cartFlag: 'true' })
  expect(getters.getGoodsListInfo()).toMatchObject([
    { goodsList: [{ goodsId: tea, tagList: ['100g', '罐装'] }, { goodsId: memberCup }] },
    { goodsList: [{ goodsId: nuts, takeAddr: expect.stringContaining('B1') }] },
  ])
})

test('goods that cost points alone show no price, and take nothing off the total', async () => {
  const app = await openCart(sugar, nuts)
  await app.tap('全选')
  expect(app.text()).toMatch(/桂花糖小罐200积分.*合计：￥45.00\+200积分/s)
})

test('discounts never outlive their selection: not by a late answer, nor by a refusal', async () => {
  const app = await openCart(redTea, nuts)
  await app.control('nextCall', { path: pricing, late: 3000 })
  await app.tap('全选')
  // The two lines come to 125, or 109 after the discount. Either would begin with 1, so this shows
  // that no sum appears while the price is unknown.
  expect(app.text()).not.toContain('合计：￥1')
  await app.tap('选择山岚茶事')
  await app.pass(3000)
  // The late answer still belongs to both lines and must not touch the 45 of the one left.
  expect(app.text()).toContain('合计：￥45.00')

  await app.tap('选择山岚茶事')
  await app.control('nextCall', { path: pricing, state: 402, msg: '计价失败' })
  await app.tap('选择禾下食集')
  // With pricing refused, the red tea stands at its full 80, with a note that the checkout decides
  // on discounts.
  expect(app.text()).toMatch(/合计：￥80.00\s*优惠以结算页为准/)
})

test('what another phone has removed leaves the selection, and the rest is priced', async () => {
  const app = await openCart(redTea, nuts)
  const { list = [] } = await asUser(getCartList)
  // Removes the second shop's line on the server alone, so the page selects a line that no longer
  // exists. What remains is 80 - 16 = 64.
  await asUser(removeGoodsCart, { ids: String(list[1]?.shoppingCartList?.[0]?.id) })
  await app.tap('全选')
  expect([app.has('手剥山核桃'), app.text()]).toEqual([false, expect.stringContaining('合计：￥64.00')])
})

test('quantities stay between 1 and the limit, and a step keeps the selection', async () => {
  const app = await openCart(memberCup)
  await app.tap('全选')
  // At quantity 1 this changes nothing and sends nothing. Of the three taps only the step from 1
  // to 2 reaches the server.
  await app.tap('减少一件')
  await app.tap('增加一件')
  expect(app.text()).toContain('合计：￥19.80+600积分')
  await app.tap('增加一件')
  expect(app.text()).toContain('该商品每人限购2件')
  expect(app.sent(changes)).toHaveLength(1)
})

test('a typed quantity is checked, saved, and ends the selection', async () => {
  const app = await openCart(cup)
  await app.tap('全选')
  await app.tap('1')
  // Object keys are text, and integer-like ones come first, so 101 is tried before the empty entry
  // and 1.5.
  const objections = { '': '该宝贝不能再减少了', 101: '仓库没有那么多商品', 1.5: '数量只能是整数' }
  for (const [typed, objection] of Object.entries(objections)) {
    await app.fill('请输入您的内容', typed)
    await app.tap('确定')
    expect(app.text()).toContain(objection)
  }
  await app.fill('请输入您的内容', '12')
  await app.tap('确定')
  // The array must match in length too, so none of the refused entries was sent.
  expect(app.sent(changes)).toMatchObject([{ stock: '12' }])
  expect([app.has('12'), app.has('请输入您的内容')]).toEqual([true, false])
  expect(app.text()).toContain('合计：￥0')
})

test('a variant is changed in the sheet, which stays open for one that is sold out', async () => {
  const app = await openCart(tea)
  await app.tap('全选')
  await app.tap('100g+罐装')
  await app.tap('250g')
  await app.tap('礼盒')
  await app.tap('确认')
  // The 250g gift box has no stock, so confirming keeps the sheet open for another choice.
  expect(app.text()).toMatch(/剩余库存：0[\s\S]*库存不足/)
  await app.tap('罐装')
  await app.tap('增加一件')
  await app.tap('确认')
  // Two tins of 250g at 270 make the 540, and the line is still selected.
  expect(app.text()).toMatch(/库存紧张[\s\S]*250g\+罐装[\s\S]*合计：￥540.00/)
  expect(app.has('剩余库存')).toBe(false)
})

test('a change without an answer is looked up', async () => {
  const app = await openCart(cup)
  await app.tap('全选')
  await app.control('nextCall', { path: changes, unanswered: true })
  await app.tap('增加一件')
  await app.pass(6000)
  // The change did reach the server, so looking it up finds quantity 2: 2 × 39.90 = 79.80.
  expect(app.text()).toContain('合计：￥79.80')
})

test('a change that never arrived is not shown as done', async () => {
  const app = await openCart(cup)
  await app.tap('全选')
  await app.control('nextCall', { path: changes, lost: true })
  await app.tap('增加一件')
  await app.pass(5000)
  expect(app.text()).toContain('结果还不确定')
  // Here the look-up still finds quantity 1, so the page keeps the old sum and says that the
  // outcome is uncertain.
  expect(app.text()).toContain('合计：￥39.90')
})

test('deleting takes a shop away with its last line, and a refusal leaves all as it is', async () => {
  const app = await openCart(cup, nuts)
  await app.tap('编辑')
  await app.tap('选择禾下食集')
  await app.control('nextCall', { path: '/shoppingcart/delShoppingCart.json', state: 402 })
  // The refusal applies to the first round alone. The second deletes without selecting again,
  // which shows that the selection survived.
  for (const ending of ['删除失败', '删除成功']) {
    await app.tap('删除')
    // The second tap answers the question that the first one raised.
    await app.tap('删除')
    expect(app.text()).toContain(ending)
  }
  expect([app.has('禾下食集'), app.has('去结算')]).toEqual([false, true])
  // Reads the cart from the server, to show that the line is gone there and not just on the page.
  await app.pullDown()
  expect(app.text()).toContain('共1件宝贝')
})

test('a guest is led to sign in, and nothing is asked', async () => {
  const app = await openApp('/pages/cart/main', { phone: null })
  await app.tap('您还未授权登录，快去授权登录吧~~')
  expect(app.path()).toBe('/pages/login/main')
  expect(app.sent('/shoppingcart/getShoppingCartList.json')).toEqual([])
})

test('a cart that did not come is not shown as empty, and can be asked for again', async () => {
  const before = () => control('nextCall', { path: '/shoppingcart/getShoppingCartList.json', lost: true })
  const app = await openApp('/pages/cart/main', { before })
  // An empty cart and a failed read must look different, or the user would believe the goods were
  // gone.
  expect([app.has('没有加载成功'), app.has('空空如也哦~')]).toEqual([true, false])
  await app.tap('重试')
  expect(app.text()).toContain('共5件宝贝')
})
