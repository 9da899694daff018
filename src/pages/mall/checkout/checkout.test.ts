/*
 * Drives the checkout in an opened app against a backend that the tests steer through `control`,
 * and compares what the page shows with what is then ordered and charged. `buy` hands goods
 * straight to the checkout, while `fromCart` walks there through the cart; `pick` and `pay` then
 * act on the open page, and the orders are read back as the same user. A `control` that prepares
 * an answer must run before the tap or the opening that sends the request. Late answers and slow
 * bookings are reached by letting time pass with `app.pass`.
 */
import { describe, expect, test } from 'vitest'
import { userOrderInfo } from '@/backend/goodsOrders'
import { deletAdress, getCartList, removeGoodsCart } from '@/backend/mall'
import type { CheckoutLine, CheckoutShop } from '@/backend/records/mall/checkout'
import { type CheckoutMode, enterCheckout } from '@/pages/common/payment/enterCheckout'
import { asUser } from '@/session'
import { type App, control, openApp } from '@/testing/openApp'

/**
 * `first` runs at a different moment in each helper: `buy` passes it as the `before` of `openApp`,
 * whereas `fromCart` runs it once the cart is open and its goods are ticked, just ahead of the tap
 * that leads to the checkout.
 */
interface Start {
  phone?: string
  first?: () => Promise<unknown>
}

const customer = '13800000021'
const tea = 501
const teapot = 502
const memberCup = 505
const redTea = 504
const nuts = 511
const honey = 512
const towel = 522
const mug = 523
const orderList = '/packagesC/exchangeOrder/main'
const orderDetail = '/packagesC/exchangeOrderDetail/main'
const creation = '/order/createPointOrder.json'
const cartCreation = '/order/createCartOrder.json'
const payment = '/order/payPointOrder.json'

/**
 * A bare number becomes a line with just that `goodsId`, and an object is passed on as it is. The
 * cart is filled in `before`, so the goods are there when everything is ticked.
 */
async function fromCart(goods: (number | object)[], { phone = customer, first }: Start = {}) {
  const lines = goods.map(one => (typeof one === 'number' ? { goodsId: one } : one))
  const app = await openApp<unknown>('/pages/cart/main', {
    phone,
    before: () => control('fillCart', { phone, lines }),
  })
  await app.tap('全选')
  await first?.()
  await app.tap('去结算')
  return app
}

/**
 * Goes by post unless overridden: `goodsKind` 1 needs delivery, and an `emsType` of '1,2' permits
 * both ways, of which `purchaseOf` prefers post. No price is set, so a case passes the one that
 * the page is to be handed.
 */
const line = (goodsId: number, more?: Partial<CheckoutLine>) => ({
  goodsId,
  goodsName: '商品',
  stock: 1,
  goodsKind: 1,
  emsType: '1,2',
  ...more,
})

/**
 * `shop` is spread last, so a `goodsList` in it replaces the tea line as a whole, while a case
 * that names no `shopId` stays with shop 401.
 */
async function buy(
  shop: Partial<CheckoutShop> = {},
  mode?: CheckoutMode,
  { phone = customer, first }: Start = {},
) {
  const app = await openApp<unknown>('/pages/null/main', { phone, before: first })
  enterCheckout(
    [{ shopId: 401, shopName: '山岚茶事', goodsList: [line(tea, { price: 120 })], ...shop }],
    mode,
  )
  await app.settle()
  return app
}

/** As another phone of this user does. */
async function removeFromCart(goodsId: number) {
  // Lines are removed by their own ids and not by that of the goods, so the cart has to be read
  // first. Several lines of the same goods go in one call.
  const { list = [] } = await asUser(getCartList)
  const gone = list.flatMap(shop => shop.shoppingCartList ?? []).filter(one => one.goodsId === goodsId)
  await asUser(removeGoodsCart, { ids: gone.map(({ id }) => id).join() })
}

/**
 * `nth` counts rows of the same name from 0, for a cart that shows one for each shop.
 */
async function pick(app: App, row: string, coupon: string, nth = 0) {
  await app.tap(row, nth)
  await app.tap(coupon)
  await app.tap('确认')
}

/**
 * Matches the half-width ¥ of the deduction, not the full-width ￥ of the totals. The result is
 * text with its decimals, such as '128.00', or undefined when nothing is taken from the balance.
 */
const fromBalance = (app: App) => /-¥([\d.]+)/.exec(app.text())?.[1]

const newestOrders = async () => (await asUser(userOrderInfo, { orderType: 2 })).orderList ?? []

/**
 * Gives the booking 1.8 seconds after the tap before the orders are read; callers take the first
 * entry as the order just made.
 */
async function pay(app: App) {
  await app.tap('支付')
  await app.pass(1800)
  return newestOrders()
}

describe('every mode is charged what it shows', () => {
  // Two pieces at 20.30 make 40.60, so the expected 50.60 holds 10.00 of postage. The saving shown
  // is 2 × 8.70 = 17.40.
  const groupLine = line(towel, {
    price: 29,
    groupPrice: 20.3,
    discountDraw: 8.7,
    stock: 2,
    goodsData: { groupId: 2, offeredNumber: 3 },
  })
  const group = { shopId: 403, goodsList: [groupLine] }
  // The items' `priceDraw` add up to 45 + 68 = 113. The meal costs 100, which is why 13.00 is
  // shown as saved.
  const meal = {
    shopId: 402,
    goodsList: [line(nuts, { priceDraw: 45 }), line(honey, { priceDraw: 68 })],
    getDiscountBetweenCuponPriceParams: {
      id: 603,
      goodList: JSON.stringify([{ goodsId: nuts }, { goodsId: honey }]),
    },
  }

  // A row gives the name, the shop, the mode, the text to be shown and the sum taken from the
  // balance. The tea is 120 + 8 postage = 128, the timed discount 80 − 16 + 8 = 72, and the mugs 4
  // × 56 − 11.20 − 20 = 192.80 without postage. The pattern for goods taken at the shop is a
  // negative lookahead: it matches only if the row for the way of delivery is absent.
  test.each<[string, Partial<CheckoutShop>, CheckoutMode | undefined, RegExp, string]>([
    [
      'one goods, at its price and not the struck one',
      { goodsList: [line(tea, { price: 120, priceDraw: 168 })] },
      undefined,
      /￥120.00x 1.*合计：￥0.00\s*另由余额支付￥128.00\s*（含运费￥8.00）/s,
      '128.00',
    ],
    [
      'a discount for a time',
      { goodsList: [line(redTea, { price: 80 })] },
      undefined,
      /限时折扣￥16.00/,
      '72.00',
    ],
    [
      "a member's price, and enough spent",
      { shopId: 403, goodsList: [line(mug, { price: 56, stock: 4 })] },
      undefined,
      /会员折扣￥11.20\s*满减优惠￥20.00/,
      '192.80',
    ],
    [
      'goods taken at the shop',
      { goodsList: [line(506, { price: 158, goodsKind: 2 })] },
      undefined,
      /^(?![\s\S]*配送方式)/,
      '158.00',
    ],
    ['a new group', group, { teamPayFlag: true }, /即可开团成功\s*团长\s*\?\?[^?]*团购优惠￥17.40/, '50.60'],
    [
      'the last place of a group',
      group,
      { teamPayFlag: true, groupFlag: 'PT20260002' },
      /仅差1人[^?]*待支付[^?]*$/,
      '50.60',
    ],
    [
      'a set meal',
      meal,
      { isMeal: true, activityFlag: 1 },
      /套餐价格￥100.00[\s\S]*套餐优惠金额￥13.00/,
      '100.00',
    ],
    ["a member's gift", { goodsList: [line(503, { price: 0 })] }, { memberGoodsId: 1 }, /运费￥8.00/, '8.00'],
    [
      'a prize',
      { shopId: 402, goodsList: [line(513, { price: 0 })] },
      { winningId: 2 },
      /运费￥6.00/,
      '6.00',
    ],
  ])('%s', async (_, shop, mode, shown, amount) => {
    const app = await buy(shop, mode, { phone: '13800000001' })
    expect(app.text()).toMatch(shown)
    expect(fromBalance(app)).toBe(amount)
    await app.fill('留言', '请轻放')
    const [order] = await pay(app)
    // Comparing with `Number(amount)` ties the order to the figure that stood on the page, and a
    // `realPrice` of 0 shows that nothing was left to pay outside the balance.
    expect(order).toMatchObject({ status: 1, balance: Number(amount), realPrice: 0, remarks: '请轻放' })
    expect([app.path(), app.query()]).toEqual([orderDetail, { id: String(order?.id) }])
  })

  test('a group that others have filled meanwhile is shown as full', async () => {
    const app = await buy(group, { teamPayFlag: true, groupFlag: 'PT20260002' })
    // The group fills up after the page has loaded, so the page learns of it only through the tap,
    // which must then send no payment.
    await app.control('fillGroup', { groupFlag: 'PT20260002' })
    await app.tap('支付')
    expect([app.has('仅差1人'), app.sent(payment)]).toEqual([false, []])
  })

  test('who takes the last place of a group reads that it is paid, not that the group is full', async () => {
    // This payment itself fills the group, so a look at the group afterwards could mistake the
    // user's own place for someone else's.
    const app = await buy(group, { teamPayFlag: true, groupFlag: 'PT20260002' })
    await app.tap('支付')
    expect([app.has('支付成功'), app.has('该团已满员')]).toEqual([true, false])
  })

  test('a set meal takes a coupon by its own price', async () => {
    const app = await buy(meal, { isMeal: true, activityFlag: 1 })
    await pick(app, '店铺优惠', '禾下食集满40减5')
    expect((await pay(app))[0]).toMatchObject({ status: 1, balance: 95 })
  })

  // Before coupons the sum is 129.90 for tea and cup, 45 for the nuts, and 8 + 6 postage: 188.90.
  // The coupons take 10 + 15 off, which leaves 163.90. The 15 across shops comes off the first
  // order alone: 137.90 − 10 − 15 = 112.90, while the second stays at 51.
  test('a cart makes an order for each shop, with its coupons, points and note', async () => {
    const app = await fromCart([tea, memberCup, nuts])
    expect(app.text()).toContain('本订单将扣除您300积分')
    await pick(app, '店铺优惠', '山岚茶事满100减10')
    await pick(app, '跨店优惠', '全场通用满150减15')
    await app.fill('留言', '要奶香的', 1)
    expect(app.text()).toContain('优惠券优惠￥25.00')
    expect(fromBalance(app)).toBe('163.90')
    // Sorting the two newest by id puts the first shop's order first, so that points and note can
    // be checked against the right shop.
    const orders = (await pay(app)).slice(0, 2).toSorted((one, other) => one.id - other.id)
    expect(orders).toMatchObject([
      { status: 1, balance: 112.9, totalPoint: 300 },
      { status: 1, balance: 51, remarks: '要奶香的' },
    ])
    expect([app.path(), app.query()]).toEqual([orderList, { payType: 'true' }])
  })
})

describe('delivery', () => {
  async function switchTo(app: App, way: string) {
    await app.tap('配送方式')
    await app.tap(way)
    await app.tap('确认')
  }

  test('picking up ends postage and coupons, outlives a phone call, and sends its time', async () => {
    const app = await buy()
    await pick(app, '店铺优惠', '山岚茶事满100减10')
    await app.tap('配送方式')
    await app.tapAll('上门自提', '请选择预约时间', '下一步')
    await app.tap('确认')
    await app.tap('确认')
    await app.leave()
    await app.comeBack()
    expect(app.text()).not.toContain('运费')
    // Only the 120 of the goods is left. The 8.00 of postage is gone, and so is the coupon of 10,
    // because a change in the way of delivery clears the choices in `useCoupons`.
    expect(fromBalance(app)).toBe('120.00')
    const appointmentTime = /([\d-]{10} \d\d:\d\d) 上门自提/.exec(app.text())?.[1]
    expect((await pay(app))[0]).toMatchObject({ selfTaking: 2, postPrice: 0, appointmentTime })
  })

  test('confirming post keeps the chosen address and the coupon', async () => {
    const app = await buy({}, undefined, { phone: '13800000001' })
    await app.tap('林晓棠')
    await app.tap('平江河沿')
    await app.pass(600)
    await pick(app, '店铺优惠', '山岚茶事满100减10')
    // Post is already in use, so no amount changes and nothing clears the coupon: 120 + 8 − 10 =
    // 118.
    await switchTo(app, '快递')
    expect(app.text()).toContain('平江河沿')
    expect((await pay(app))[0]).toMatchObject({ addr: expect.stringContaining('平江河沿'), balance: 118 })
  })

  test('a chosen address that is deleted meanwhile gives way to another one, and says so', async () => {
    const app = await buy({}, undefined, { phone: '13800000001' })
    await app.tap('林晓棠')
    await app.tap('平江河沿')
    await app.pass(600)
    await app.leave()
    // The address goes while the app is in the background, so it is the return that has to notice.
    await asUser(deletAdress, { ids: 7 })
    await app.comeBack()
    expect(app.text()).toMatch(/棠溪路[\s\S]*所选地址已被删除/)
  })

  test.each([
    ['post', line(tea, { price: 120, emsType: '2' }), '128.00'],
    ['pick-up', line(506, { price: 158 }), '158.00'],
  ])('postage follows a late pricing that says %s', async (_, goods, amount) => {
    // The pricing is held back for two seconds, and the line handed over says the opposite of it.
    // With '2' the tea counts as picked up until the answer adds 8.00 of postage; with '1,2' the
    // other goods count as posted until the answer takes postage away.
    const first = () => control('nextCall', { path: '/order/getGoodsPrice.json', late: 2000 })
    const app = await buy({ goodsList: [goods] }, undefined, { first })
    expect(app.text()).not.toMatch(/合计：￥0.00/)
    await app.pass(2000)
    expect(fromBalance(app)).toBe(amount)
  })

  test('without an address only picking up goes through', async () => {
    // Enough balance is set so that the missing address is what stops the first tap.
    const first = () => control('setWallet', { phone: '13800000011', balance: 500 })
    const app = await buy({}, undefined, { phone: '13800000011', first })
    await app.tap('支付')
    expect(app.text()).toContain('请填写正确地址')
    await app.tap('去添加地址')
    expect(app.path()).toBe('/packagesC/addAddress/main')
    await app.back()
    await switchTo(app, '上门自提')
    expect((await pay(app))[0]).toMatchObject({ status: 1, selfTaking: 2 })
  })
})

describe('coupons', () => {
  test('one above the amount cannot be ticked, and a refused one leaves the sheet open', async () => {
    const app = await buy()
    await pick(app, '店铺优惠', '山岚茶事九折券')
    expect(app.text()).toContain('请选择优惠券')
    // The refusal is set up before the coupon is confirmed, since confirming is what asks for its
    // price. The sum stays at 128.00 because a failed pricing stores no choice.
    await app.control('nextCall', { path: '/order/getVPrice.json', state: 402, msg: '优惠券已停用' })
    await pick(app, '店铺优惠', '山岚茶事满100减10')
    expect([app.has('优惠券已停用'), app.has('可用优惠券'), fromBalance(app)]).toEqual([true, true, '128.00'])
  })

  test('an exclusive rate replaces the others, and is what the server takes off', async () => {
    // The rate applies to goods and postage together: a tenth of 268 + 8 = 276 is 27.60, which
    // leaves 248.40. The 10 of the coupon ticked before no longer counts.
    const app = await buy({ goodsList: [line(teapot, { price: 268 })] })
    await pick(app, '店铺优惠', '山岚茶事满100减10')
    await pick(app, '店铺优惠', '山岚茶事九折券')
    expect(app.text()).toContain('-￥27.60元')
    expect((await pay(app))[0]).toMatchObject({ status: 1, balance: 248.4 })
  })

  test('one across shops is offered once, and given up when a shop coupon takes the amount below its threshold', async () => {
    // The sum is 159.80 before coupons. The one across shops brings it to 144.80; the shop coupon
    // of 10 leaves 149.80, just short of the 150 that the other needs, so only the 10 stays off.
    const app = await fromCart([tea, 513])
    await pick(app, '跨店优惠', '全场通用满150减15')
    expect(fromBalance(app)).toBe('144.80')
    await app.tap('店铺优惠', 0)
    expect(app.has('全场通用满150减15')).toBe(false)
    await app.tap('山岚茶事满100减10')
    await app.tap('确认')
    expect(app.text()).toMatch(/跨店优惠请选择优惠券[\s\S]*未达到使用门槛/)
    expect(fromBalance(app)).toBe('149.80')
  })

  // The first bar comes from the goods themselves, the second from the `isCoupon` that the shop
  // hands over. Either way the picker must stay closed.
  test.each([
    [{ goodsList: [line(redTea, { price: 80 })] }, undefined, '限时折扣商品不可使用优惠券'],
    [{ isCoupon: 1 }, { memberGoodsId: 1 }, '此优惠活动不可再享受优惠券了哦~'],
  ])('goods that bar them say so', async (shop, mode, reason) => {
    const app = await buy(shop, mode)
    await app.tap('店铺优惠')
    expect([app.has(reason), app.has('可用优惠券')]).toEqual([true, false])
  })
})

describe('paying', () => {
  test('too little balance orders nothing; once topped up, the new figures are shown before they are charged', async () => {
    const app = await buy({}, undefined, {
      // Of 128.00 the wallet covers 50, which leaves the 78.00 shown. After the top-up one tap
      // only refreshes the figures, the next one orders, and a further one must not order or pay
      // again.
      first: () => control('setWallet', { phone: customer, balance: 50 }),
    })
    await app.tap('支付')
    expect(app.text()).toMatch(/合计：￥78.00[\s\S]*您的余额不足/)
    await app.control('setWallet', { phone: customer, balance: 200 })
    await app.tap('支付')
    expect(app.text()).toMatch(/合计：￥0.00[\s\S]*请核对后再支付/)
    expect(app.sent(creation)).toEqual([])
    await app.tap('支付')
    await app.tap('支付')
    expect([app.sent(creation).length, app.sent(payment).length]).toEqual([1, 1])
  })

  // Each case makes the figures on the page outdated in its own way, so the first tap may only
  // refresh them and the second one pays.
  test.each([
    ['a price that has changed', () => buy({ goodsList: [line(tea, { price: 100 })] }), '128.00'],
    [
      'a cart that was added to elsewhere, up to free postage',
      async () => {
        const app = await fromCart([tea])
        // `fillCart` adds to what is there: one tea and two more make 3 × 120 = 360, with no
        // postage on top.
        await control('fillCart', { phone: customer, lines: [{ goodsId: tea, stock: 2 }] })
        return app
      },
      '360.00',
    ],
    [
      'a price that rises between cart and payment',
      async () => {
        const app = await fromCart([tea])
        await control('changePrice', { goodsId: tea, price: 150 })
        return app
      },
      '158.00',
    ],
  ])('%s is shown before it is charged', async (_, open, amount) => {
    const app = await open()
    await app.tap('支付')
    expect([app.has('订单信息已更新，请核对后再支付'), fromBalance(app)]).toEqual([true, amount])
    expect((await pay(app))[0]).toMatchObject({ status: 1, balance: Number(amount), realPrice: 0 })
  })

  test('goods that another phone has taken out of the cart lead back to what is left of it', async () => {
    const app = await fromCart([tea, nuts])
    // The removal happens behind the open checkout, so `renewPrices` finds the line missing on the
    // tap and stops before an order is sent.
    await removeFromCart(tea)
    await app.tap('支付')
    expect(app.text()).toContain('部分商品已不在购物车中')
    await app.tap('确定')
    expect([app.path(), app.has('明前龙井'), app.has('手剥山核桃')]).toEqual([
      '/pages/cart/main',
      false,
      true,
    ])
    expect(app.sent(cartCreation)).toEqual([])
  })

  test("a cart's orders cannot be paid again while their payment waits to be booked", async () => {
    const phone = '13800000022'
    // The balance may cover 100 at most, so the rest goes to the payment sheet. With booking a
    // minute away, the list is read while the payment is still pending, and neither order may
    // offer to be paid.
    const app = await fromCart([tea, nuts], { phone, first: () => control('limitBalance', { most: 100 }) })
    await app.control('bookingTime', { ms: 60_000 })
    await app.tap('支付')
    await app.tap('确认支付')
    await app.pass(15_000)
    expect([app.path(), app.has('明前龙井'), app.has('去支付')]).toEqual([orderList, true, false])
  })

  test('postage that did not come is asked for by the tap, and shown first', async () => {
    const app = await buy({}, undefined, {
      // The lost answer is the one requested on opening. The tap asks again, and as the sum is new
      // to the user, no order may follow from that same tap.
      first: () => control('nextCall', { path: '/order/getPostPrice.json', lost: true }),
    })
    expect(app.text()).toContain('没有加载成功')
    await app.tap('支付')
    expect([fromBalance(app), app.sent(creation)]).toEqual(['128.00', []])
  })

  test('a refused order is explained, and may be tried again', async () => {
    const first = () => control('setWallet', { phone: customer, points: 100 })
    const app = await buy({ goodsList: [line(memberCup, { price: 9.9, point: 300 })] }, undefined, { first })
    expect(app.text()).toContain('本订单将扣除您300积分，您的积分不足，无法下单')
    await app.tap('支付')
    expect(app.text()).toMatch(/温馨提示\s*积分不足/)
    await app.tap('确定')
    await app.control('setWallet', { phone: customer, points: 300 })
    expect((await pay(app))[0]).toMatchObject({ status: 1, totalPoint: 300 })
  })

  test("a refused payment leads to the order's page, which warns before it asks for the full sum", async () => {
    const app = await buy({}, undefined, {
      first: () => control('nextCall', { path: payment, state: 402, msg: '系统繁忙' }),
    })
    expect((await pay(app))[0]?.status).toBe(0)
    expect(app.path()).toBe(orderDetail)

    // The count of 1 is the refused call: the warning has to come before another payment is sent.
    // After it the whole 128.00 goes to the payment sheet.
    await app.tap('去支付')
    expect([app.has('请核对金额'), app.sent(payment).length]).toEqual([true, 1])
    await app.tap('继续支付')
    expect(app.text()).toMatch(/测试支付\s*￥128.00/)
  })

  test("a cart's order that has been shipped meanwhile counts as paid", async () => {
    const app = await fromCart([tea], { first: () => control('limitBalance', { most: 100 }) })
    await app.control('bookingTime', { ms: 100 })
    await app.tap('支付')
    await app.tap('确认支付')
    await app.pass(200)
    // Shipping moves the order past the paid state before the page looks again, so a check for
    // exactly that state would wait in vain.
    await app.control('shipOrder', { id: (await newestOrders())[0]?.id })
    await app.pass(500)
    expect(app.text()).toContain('支付成功')
  })

  // Tea with postage is 128, of which the balance gives 100, so 28.00 goes to the sheet.
  // Cancelling still leaves an order, unpaid, and a list opened without `payType`.
  test.each([
    ['确认支付', 1, { payType: 'true' }],
    ['取消支付', 0, {}],
  ])('what the server leaves open of a cart goes to the payment sheet: %s', async (answer, status, query) => {
    const app = await fromCart([tea], { first: () => control('limitBalance', { most: 100 }) })
    await app.tap('支付')
    expect(app.text()).toMatch(/测试支付\s*￥28.00/)
    await app.tap(answer)
    await app.pass(4000)
    expect((await newestOrders())[0]).toMatchObject({ status, balance: 100, realPrice: 28 })
    expect([app.path(), app.query()]).toEqual([orderList, query])
  })

  test.each([
    [creation, () => buy()],
    [cartCreation, () => fromCart([tea])],
  ])('%s without an answer leads to the list, never to a second order', async (path, open) => {
    const app = await open()
    await app.control('nextCall', { path, unanswered: true })
    // The first round stays on the page and the second goes to the list. Tapping to pay again in
    // between must not repeat the creation, because the unanswered one may have gone through.
    for (const answer of ['稍后', '先查看订单列表']) {
      await app.tap('支付')
      await app.tap(answer)
    }
    expect([app.path(), app.sent(path).length]).toEqual([orderList, 1])
  })

  test('without goods there is nothing to pay', async () => {
    // The query asks for a cart but no goods were handed over, a case in which `purchaseOf`
    // returns undefined.
    const app = await openApp('/packagesC/sureOrder/main?cartFlag=true')
    expect([app.has('还没有选好的商品'), app.has('支付')]).toEqual([true, false])
  })
})
