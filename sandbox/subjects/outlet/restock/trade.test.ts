/*
 * Tests restocking from the outside: each test signs in as a shop by phone number, sends the
 * requests its pages would send, and compares the replies. `control` plays the parts a shop
 * cannot, such as shipping, quoting, settling a payment, approving money or moving the clock. The
 * usual path is to fill the cart with `put`, turn all of it into an order with `order`, then read
 * the effects back through `purse`, `cart` and `list`. The expected sums come from the prices in
 * the wine table, and the expected positions from the seeded orders, so a change to either shows
 * up here.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { beforeEach, expect, test } from 'vitest'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { codeFolder, codePicture } from '../../../codes'
import { at } from '../../../core'
import { control, reset } from '../../../index'
import { type Caller, signIn } from '../../../testing'
import { goodsList } from './catalogue'

/**
 * The tests rely on this shop's seeded past: three unpaid orders and three cases of the first gift
 * pack already bought.
 */
const shop = '13800000001'
const neighbour = '13800000002'
const newcomer = '13800000007'

interface OrderRow {
  id: number
  orderNum: string
  status: number
  realPrice: number
  /**
   * Seconds left to pay, 0 once the order has run out of time.
   */
  timeLong: number
  groupFlag: string
  hxFlag: string
  fwFlag: string
  qrCode: string
  orderExtList: { id: number; sCode?: string }[]
}

/**
 * Asks for the goods list anew at each call, so a test can compare the stock before and after an
 * order. An unknown name throws at once rather than sending a request without an id.
 */
const skuOf = (name: string) => {
  const goods = goodsList().find(one => one.name === name)
  if (!goods) throw new Error(`no ${name}`)
  return at(goods.skuList, 0)
}

const purse = async (call: Caller) =>
  (
    await call<{ balance: number; equityFundsBalance: number; goodsReplenishmentBalance: number }>(
      '/userBalance/countUserBalance',
    )
  ).data

/**
 * The reply holds null instead of an empty list when there are no orders, hence the fallback.
 */
const list = async (call: Caller, params = {}) =>
  (await call<{ orderList: OrderRow[] | null }>('/order/getOrderList', { orderType: 2, ...params })).data
    .orderList ?? []

/**
 * `stock` is unknown because the refusals below also send a negative number and a word.
 */
const put = (call: Caller, name: string, stock: unknown, more = {}) =>
  call('/dealer/ordering', { skuId: skuOf(name).id, flag: 1, stock, ...more })

const cart = async (call: Caller) =>
  (
    await call<{
      goodsInfo: { id: number; skuId: number; stock: number }[]
      totalCount: number
      totalPrice: number
    }>('/dealer/findOrderingInfo')
  ).data

/**
 * Orders every line now in the cart. A flag of 2 spends from its pot and 1 leaves it alone, so by
 * default only the equity funds pay. With an empty cart the request still goes out and is refused,
 * which one of the refusals below relies on.
 */
async function order(call: Caller, params = {}) {
  const shoppingCartIds = (await cart(call)).goodsInfo?.map(({ id }) => id).join()
  return call<{ orderId: number }>('/dealer/createCartOrder', {
    addrId: 1,
    balanceFlag: 2,
    goodsReplenishmentFlag: 1,
    remainderFlag: 1,
    shoppingCartViewList: JSON.stringify([{ shoppingCartIds }]),
    ...params,
  })
}

// The tests spend money, use up stock and move the clock, so each one starts from the seeded
// state.
beforeEach(reset)

test('a shop restocks: what is priced is what is charged, and everything follows the order', async () => {
  const call = await signIn(shop)
  const before = await purse(call)
  const counters = async () => (await call<Record<string, number>>('/order/getOrderNum')).data
  const { toBShipped = 0, shipped } = await counters()
  const stockBefore = skuOf('砚秋匠心酱香').stock
  await put(call, '砚秋匠心酱香', 2)
  await put(call, '山形醒酒器', 1)
  const { goodsInfo, totalCount } = await cart(call)
  // Units are counted, not lines: 2 + 1.
  expect(totalCount).toBe(3)

  const flags = { balanceFlag: 2, goodsReplenishmentFlag: 2, remainderFlag: 1 }
  // The price call wants the SKU under `id`, whereas a cart line's `id` is that of the line
  // itself.
  const skuList = goodsInfo.map(({ skuId, stock }) => ({ id: skuId, stock }))
  const { data: priced } = await call<Record<string, unknown>>('/order/calculatePrice', { skuList, ...flags })
  // Two cases at 588 + 20 make 1216 and the decanter adds 168, so 1384 in all, which is past 500
  // and carries no postage. The subsidy pays the 1216 of main goods only; the 168 falls to the
  // equity funds. In this reply `balance` means the equity funds and `remainderBalance` the
  // platform balance.
  expect(priced).toMatchObject({
    totalPrice: 1384,
    totalPostPrice: 0,
    realPrice: 0,
    classifyFlagSet: ['2', '3'],
    goodsReplenishmentBalance: 1216,
    balance: 168,
    remainderBalance: 0,
    mainProductFlag: 1,
    policyFlag: 2,
  })

  // The order goes out with the same flags as the price call, otherwise the two could not be
  // compared. The pots cover everything, so it counts as paid at once.
  const { data: made } = await order(call, flags)
  expect(made).toMatchObject({ payFlag: 1 })
  // The expected equity is rounded to cents because subtracting decimals can leave a tiny
  // remainder. The spread of `before` also checks that the platform balance is untouched.
  expect(await purse(call)).toEqual({
    ...before,
    goodsReplenishmentBalance: before.goodsReplenishmentBalance - 1216,
    equityFundsBalance: Math.round((before.equityFundsBalance - 168) * 100) / 100,
  })
  expect((await cart(call)).totalCount).toBe(0)
  expect(skuOf('砚秋匠心酱香').stock).toBe(stockBefore - 2)
  expect(await counters()).toMatchObject({ toBShipped: toBShipped + 1, shipped })
  // The newest order comes first, so the first paid one is the order just made.
  const { orderNum } = at(await list(call, { status: '1' }), 0)
  const spent = await call('/userBalance/getGoodsReplenishmentRecordPage', { typeFlag: 2, pageSize: 1 })
  expect(spent.data).toMatchObject({ page: { dataList: [{ orderNum, price: 1216 }] } })

  const id = made.orderId
  const detail = async () => (await call<{ order: OrderRow }>('/order/getOrder', { type: 2, id })).data.order
  // Receipt cannot be confirmed before the goods are sent. The same call goes through further
  // down, after shipping.
  expect((await call('/order/comfirmOrderPost', { orderNum })).state).toBe(402)
  await control('shipOrder', { emsCode: 'YC1' })
  expect(await detail()).toMatchObject({ status: 2, wlFlag: 'Y', shFlag: 'Y', celFlag: 'N' })
  expect((await call('/order/getOrderPost', { orderNum, type: 1 })).data).toMatchObject({
    orderPost: { emsCode: 'YC1' },
  })
  await call('/order/comfirmOrderPost', { orderNum })
  // Confirming receipt takes the confirm flag away and turns on the one that lets the order be
  // deleted, which the next call needs.
  expect(await detail()).toMatchObject({ status: 4, shFlag: 'N', celFlag: 'Y', pjFlag: 'Y' })
  await call('/order/delOrder', { id })
  expect(await list(call, { orderNum })).toEqual([])
})

test('the platform balance pays what the equity funds cannot', async () => {
  const call = await signIn(neighbour)
  // Only the flag of the platform balance varies, so any difference between the two prices comes
  // from that pot.
  const price = async (remainderFlag: number) => {
    const skuList = [{ id: skuOf('枕溪坤沙酱香').id, stock: 2 }]
    const flags = { balanceFlag: 2, goodsReplenishmentFlag: 1, remainderFlag }
    return (await call<Record<string, number>>('/order/calculatePrice', { skuList, ...flags })).data
  }
  const { equityFundsBalance } = await purse(call)
  // Two cases at 720 cost 1440 without postage, and the subsidy is switched off. The test needs
  // the neighbour's equity to be below 1440 and its platform balance to cover the rest.
  const missing = 1440 - equityFundsBalance
  expect(await price(1)).toMatchObject({
    realPrice: missing,
    balance: equityFundsBalance,
    remainderBalance: 0,
  })
  expect(await price(2)).toMatchObject({ realPrice: 0, remainderBalance: missing })
})

test('staff quote for brand goods before they are sent', async () => {
  const call = await signIn(shop)
  await put(call, '松间起泡酒 750ml', 1)
  await order(call)
  // Reads the newest order, which is the one just placed.
  const status = async () => (await list(call))[0]?.status
  // Brand goods start at 12 (to discuss) even though the equity funds paid for them. Each quote
  // moves the order one step: 13, then 1, which is paid.
  expect(await status()).toBe(12)
  await control('quoteOrder')
  expect(await status()).toBe(13)
  await control('quoteOrder')
  expect(await status()).toBe(1)
})

test('an unpaid order is paid on the sheet, from the balance, or runs out of time', async () => {
  const call = await signIn(shop)
  // The three unpaid orders come in the order they are seeded: a plain one, one of a group buy,
  // and one that the platform balance covers in full.
  const unpaid = await list(call, { status: '0' })
  const first = at(unpaid, 0)
  const grouped = at(unpaid, 1)
  const covered = at(unpaid, 2)
  // A covered order answers with `payFlag` 1 alone; otherwise `pay` holds the sheet whose
  // `packageVal` is needed to settle it.
  const pay = async ({ id }: OrderRow) =>
    (await call<{ payFlag: number; pay?: { packageVal: string } }>('/order/payPointOrder', { id })).data
  const members = async () =>
    (
      await call<{ userList: unknown[] }>('/groupBooking/getGroupBookingUserList', {
        groupFlag: grouped.groupFlag,
      })
    ).data.userList.length
  const before = await members()
  expect(await pay(covered)).toEqual({ payFlag: 1 })
  const { pay: sheet } = await pay(grouped)
  // Opening the sheet must not add the shop to the group; only the settled payment does.
  expect(await members()).toBe(before)
  await control('bookingTime', { ms: 0 })
  await control('settlePayment', { packageVal: sheet?.packageVal })
  expect(await members()).toBe(before + 1)
  expect((await call('/order/updateOrderStatus', { id: grouped.id, status: 6 })).msg).toBe(
    '订单已支付，不能取消',
  )

  // The sheet is opened while there is still time, so that settling it after the deadline can be
  // tried.
  const late = await pay(first)
  // Moves the clock on by just the seconds left. The order then reads as cancelled (6), and
  // settling its old sheet is refused.
  await control('setClock', { to: new Date(Date.now() + first.timeLong * 1000).toISOString() })
  expect((await list(call, { orderNum: first.orderNum }))[0]).toMatchObject({ status: 6, timeLong: 0 })
  expect((await control('settlePayment', { packageVal: late.pay?.packageVal })).body).toMatchObject({
    state: 402,
  })
})

test('a top-up counts once approved; a withdrawal is held back until it is refused', async () => {
  const call = await signIn(shop)
  const before = await purse(call)
  await call('/userBalance/balanceApplication', { price: '500.5', indexImgList: ['/oss/upload/1.png'] })
  // A top-up that waits for approval changes none of the three pots.
  expect(await purse(call)).toEqual(before)
  await control('reviewTopUp')
  expect((await purse(call)).equityFundsBalance).toBeCloseTo(before.equityFundsBalance + 500.5)
  const card = { cardHolder: '林晓棠', bankName: '江岸银行', cardNumber: '62' }
  // Withdrawals come out of the platform balance, while the top-up above went to the equity funds.
  // Asking for all of it brings the balance to 0 at once, so that even 1 more is refused.
  await call('/user/addWithdrawal', { ...card, amount: before.balance })
  expect((await purse(call)).balance).toBe(0)
  expect((await call('/user/addWithdrawal', { ...card, amount: 1 })).msg).toBe('提现金额不能超过可用余额')
  await control('reviewWithdrawal', { approve: false })
  expect((await purse(call)).balance).toBe(before.balance)
})

// Each row pairs the message with an attempt that must earn it. The numbers sit just past the
// limits: 4 cases where 3 are in stock, and 41 gift packs where 40 - 3 = 37 may still be bought.
test.each<[string, (call: Caller) => Promise<{ state: number; msg: string }>]>([
  ['请输入正确的购买数量', call => put(call, '棠月头曲', -3)],
  ['请输入正确的购买数量', call => put(call, '棠月头曲', '两', { modifyNum: 1 })],
  ['霁川小坛酱香库存不足，仅剩3件', call => put(call, '霁川小坛酱香', 4)],
  ['Orvessa臻享礼包超出可购买数量，剩余37件', call => put(call, 'Orvessa臻享礼包', 41, { modifyNum: 1 })],
  ['枕溪旧版浓香已下架', call => put(call, '枕溪旧版浓香', 1)],
  ['岚汀典藏纪念版暂无报价，请联系客服', call => put(call, '岚汀典藏纪念版', 1)],
  ['购物车已变更，请返回重新确认', order],
  [
    '可用金额不足，还差308元',
    async call => {
      // One case at 288 is under 500, so postage adds 20. With the equity funds switched off too,
      // no pot pays and all 308 is missing.
      await put(call, '松间微醺起泡', 1)
      return order(call, { balanceFlag: 1 })
    },
  ],
  [
    '该地址超出配送范围',
    async call => {
      await put(call, '棠月头曲', 2)
      return order(call, { addrId: 8 })
    },
  ],
  ['收货地址不存在', call => call('/userAddr/getUserAddrById', { id: 2 })],
  [
    '订单不存在',
    async call => {
      // The order is real but belongs to the neighbour; the shop is told that it does not exist.
      const { id } = at(await list(await signIn(neighbour)), 0)
      return call('/order/getOrder', { type: 2, id })
    },
  ],
  [
    '购物车已变更，请返回重新确认',
    async call => {
      // The cart line exists in the neighbour's cart, so the refusal shows that ids are looked up
      // in the caller's own.
      const other = await signIn(neighbour)
      await put(other, '棠月头曲', 2)
      const { id } = at((await cart(other)).goodsInfo, 0)
      return order(call, { shoppingCartViewList: JSON.stringify([{ shoppingCartIds: String(id) }]) })
    },
  ],
])('refused: %s', async (msg, attempt) => {
  // A refusal arrives as a normal reply with state 402, not as a thrown error.
  expect(await attempt(await signIn(shop))).toMatchObject({ state: 402, msg })
})

test('the figures, the records of what came in and the visits agree', async () => {
  const call = await signIn(shop)
  const { data: all } = await call<Record<string, number>>('/order/getPriceCount', {
    queryDate1: '',
    queryDate2: '',
  })
  // The page is made large enough to hold every day; with days left on a second page the sum would
  // fall short of the total.
  const { data } = await call<{ orderPage: { totalCount: number; dataList: { realPrice: number }[] } }>(
    '/order/getDayPriceCountListPage',
    { curPage: 1, pageSize: 500 },
  )
  expect(data.orderPage.dataList.reduce((total, { realPrice }) => total + realPrice, 0)).toBeCloseTo(
    all.payPrice ?? 0,
  )
  // The Infinity makes the check fail if the number of payers is missing, where 0 would let it
  // pass.
  expect(all.visitUserNum).toBeGreaterThan(all.payUserNum ?? Infinity)
  // A range without orders must give zeros, not null or missing fields.
  const future = await call('/order/getPriceCount', { queryDate1: '2999-01-01', queryDate2: '2999-01-02' })
  expect(future.data).toEqual({ payPrice: 0, payUserNum: 0, visitUserNum: 0, orderNum: 0, visitNum: 0 })
})

test('a new shop has nothing yet, and its first address is the default one', async () => {
  const call = await signIn(newcomer)
  expect(await purse(call)).toEqual({ balance: 0, equityFundsBalance: 0, goodsReplenishmentBalance: 0 })
  // Lists that have nothing in them come as null, unlike the sums, which are 0.
  expect((await call('/order/getOrderList', { orderType: 2 })).data).toEqual({ orderList: null })
  expect((await call('/userAddr/getUserAddrList')).data).toEqual({ addrList: null })
  const region = { province: '浙江省', city: '杭州市', country: '滨江区' }
  const form = { name: '郭子墨', phone: '13800000007', addrDetail: '1 号', ...region }
  await call('/userAddr/saveUserAddr', { ...form, def: 0 })
  await call('/userAddr/saveUserAddr', { ...form, def: 1 })
  expect((await call('/userAddr/getUserAddrList')).data).toMatchObject({ addrList: [{ def: 0 }, { def: 1 }] })
})

/** The text of a code, read from its picture: rectangles on white. */
async function scan(address: string) {
  const svg = (await codePicture(address.replace(codeFolder, ''))) ?? ''
  // The first match is the whole text, so `slice(1)` keeps the two sizes. A missing picture leaves
  // both at 0.
  const [width = 0, height = 0] = (/viewBox="0 0 (\d+) (\d+)"/.exec(svg) ?? []).slice(1).map(Number)
  // Four bytes for each pixel (red, green, blue, alpha), all 255, which is opaque white.
  const data = new Uint8ClampedArray(width * height * 4).fill(255)
  // Each rectangle is drawn as a move, a width and a height, and is filled row by row. In a
  // picture 10 wide, a rectangle at x 2 and 3 wide fills bytes 48 to 59 on row 1.
  for (const [, x, y, w, h] of svg.matchAll(/M(\d+) (\d+)h(\d+)v(\d+)/g))
    for (let row = Number(y); row < Number(y) + Number(h); row++)
      data.fill(0, (row * width + Number(x)) * 4, (row * width + Number(x) + Number(w)) * 4)
  // Filling with 0 also made the dark pixels transparent, so every fourth byte is set back to
  // opaque.
  for (let alpha = 3; alpha < data.length; alpha += 4) data[alpha] = 255
  // The reader's wasm is read from the installed package and handed over as bytes, so the reader
  // need not load it by itself. Copying into a new Uint8Array gives a buffer that holds exactly
  // the file.
  const wasm = readFileSync(createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm'))
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } })
  const [found] = await readBarcodes({ data, width, height, colorSpace: 'srgb' })
  return found?.text ?? ''
}

test("an order's codes can be scanned", async () => {
  const call = await signIn(shop)
  // The codes sit on different orders, so three pages are gathered before looking for them.
  const orders = (await Promise.all([1, 2, 3].map(curPage => list(call, { curPage })))).flat()
  const pickUp = orders.find(({ hxFlag }) => hxFlag === 'Y')
  // If no order can be picked up or nothing is read, the text is empty and `JSON.parse` throws,
  // which fails the test.
  const { data } = JSON.parse(await scan(pickUp?.qrCode ?? ''))
  expect(data).toEqual({ orderType: 2, shopId: 1, foodType: '', id: pickUp?.id, type: 'hx' })
  // This code belongs to one line of an order, not to the order, so its `id` is the line's.
  const served = orders.flatMap(({ orderExtList }) => orderExtList).find(({ sCode }) => sCode)
  expect(JSON.parse(await scan(served?.sCode ?? ''))).toMatchObject({ data: { id: served?.id, type: 'fw' } })
  const orderNum = orders.find(({ fwFlag }) => fwFlag === 'Y')?.orderNum
  const { data: post } = await call<{ orderPost: { remarks: string; codeImg: string } }>(
    '/order/getOrderPost',
    { orderNum },
  )
  // The remarks hold the codes separated by commas, and the picture shows the first.
  expect(await scan(post.orderPost.codeImg)).toBe(post.orderPost.remarks.split(',')[0])
})
