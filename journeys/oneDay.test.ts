/*
 * Sends one customer through a day of purchases and a refund, then compares every account it
 * touches. The manager's figures are read before and after by `readFigures`, and their growth must
 * equal the table `growth`, while the wallet, points, records and coupons are read on the
 * customer's pages. The steps depend on each other's balances, so changing an amount or the order
 * of steps changes the sums further down.
 */
import { expect, test } from 'vitest'
import { control, type Phone, pickUpPhone } from './phone'

const customer = '13800000022'
const manager = '13800000001'
const plate = '浙AD12345'

const supplier = '/packagesA/supplyStatistics/main?shopId=401&navs=1'
const restaurant = '/packagesA/businessStatistics/main?shopId=201&navs=1'
const mall = '/packagesG/marketData/main?id=1'

/** By how much the day raises each tile. The film and the activity are no trade of this mall's. */
const growth: Record<string, Record<string, number>> = {
  [supplier]: {
    总成交额: 129.6,
    优惠券抵用总额: 10,
    余额抵用总金额: 127.6,
    已退款总额: 9.75,
    交易实付金额: 0,
  },
  [restaurant]: { 总成交额: 88.88, 积分抵用总金额: 4, 交易实付金额: 84.88 },
  [mall]: {
    订单总数: 3,
    销售总额: 218.58,
    订单实付金额: 84.88,
    积分抵用金额: 4,
    优惠价抵用金额: 15,
    外部优惠抵用金额: 0,
    余额抵用金额: 122.85,
    积分消耗: 400,
  },
}

/**
 * Folds line breaks and gaps into single spaces, which the patterns below rely on.
 */
const textOf = async ({ screen }: Phone) => (await screen.first().innerText()).replace(/\s+/g, ' ')

/** The tiles of `growth` in fen, as the manager sees them. */
async function readFigures() {
  const phone = await pickUpPhone({ another: true })
  await phone.openAs(manager, supplier)
  const figures: Record<string, number> = {}
  for (const [address, tiles] of Object.entries(growth)) {
    await phone.open(address)
    const page = phone.page.locator(`.page.on-top[data-path="${address.split('?')[0]}"]`)
    await page.getByText('余额抵用').waitFor()
    // Tiles may still be waiting for their numbers when their labels already stand.
    await expect.poll(() => page.locator('.figure.waiting').count()).toBe(0)
    const text = await textOf(phone)
    // The number stands directly before its label. A label that is not found gives NaN, which `??
    // 0` lets through, so the comparison fails instead of taking it for zero. Rounding to whole
    // fen removes the error of the multiplication.
    for (const label of Object.keys(tiles))
      figures[`${address} ${label}`] = Math.round(Number(text.match(`([\\d.]+) ${label}`)?.[1]) * 100)
  }
  await phone.putAway()
  return figures
}

test('after one customer’s day, wallet, coupons, records and the merchants’ figures agree to the fen', async () => {
  const phone = await pickUpPhone()
  const { page, screen, open, openAs, tap, fill, sees, putAway } = phone
  const shows = (text: RegExp) => expect.poll(() => textOf(phone)).toMatch(text)
  const switchOn = (name: string) => screen.getByRole('switch', { name }).click()
  // Waits until the sheet of coupons is gone, since it could cover what is tapped next.
  async function useCoupon(...texts: string[]) {
    await tap(...texts)
    await screen.getByText('可用优惠券').waitFor({ state: 'hidden' })
  }

  await control('bookingTime', { ms: 0 })
  for (const vId of [11, 33]) await control('giveVoucher', { phone: customer, vId })
  await control('fillCart', { phone: customer, lines: [{ goodsId: 503, stock: 3 }, { goodsId: 505 }] })
  await control('carEnters', { plate, parkId: 1, minutesAgo: 100 })

  // The day begins with 200 yuan and 400 points. The top-up brings 20 yuan, 300 points and a coupon on top.
  const [before] = await Promise.all([readFigures(), openAs(customer, '/packagesA/recharge/main')])
  await tap('充300元', '立即充值', '确定', '确认支付')
  await sees('充值成功')

  await open('/pages/cart/main')
  await tap('全选', '去结算')
  await useCoupon('店铺优惠', '山岚茶事满100减10', '确认')
  await sees('-¥127.60', '本订单将扣除您300积分')
  await tap('支付')
  await page.waitForURL(/exchangeOrder/)

  await open('/packagesB/giveMoney/main?id=201')
  await tap('我知道了')
  await fill('请询问服务员后输入', '88.88')
  // After the top-up and the cart 400 + 300 − 300 = 400 points are left. They count for 4.00, so
  // 88.88 falls to 84.88.
  await switchOn('积分')
  await sees('合计：¥84.88')
  await tap('去支付')
  await sees(/测试支付\s*￥84.88/)
  await tap('确认支付')
  await sees('待核销')

  await open('/packagesH/cinemaIndex/main?id=1')
  await screen.getByRole('tab', { name: '明天' }).click()
  await screen.getByRole('button', { name: '购票' }).first().click()
  await tap('3排4座')
  await screen.getByRole('button', { name: '确认选座' }).click()
  await tap('去支付', '确认支付')
  await sees('购票成功')

  await open(`/packagesA/parkPaymenoy/main?plate=${plate}&parkId=1&type=1`)
  await useCoupon('请选择优惠券', '商场停车券', '确定')
  await switchOn('余额')
  await sees('另由余额支付￥5.00')
  await tap('去支付')
  await sees('请于15分钟内离场')

  await open('/packagesF/activeDetail/main?id=809')
  await tap('报名')
  await fill('请输入姓名', '方以南')
  await fill('请输入手机号', customer)
  await tap('确认报名', '支付')
  await sees('待审核')

  // The cup goes back: its 300 points, and its share of what the order cost.
  await open('/packagesC/exchangeOrder/main')
  await screen.getByText('会员纪念杯').first().click()
  await tap('申请退款', '货物状态', '未收到货', '确认', '退款原因', '质量问题', '确认')
  await sees(/9\.75/)
  // Taken before sending, while the address still names the order and the line that the merchant
  // is to agree to.
  const line = new URLSearchParams(page.url().split('?')[1])
  await tap('提交')
  await sees('提交成功')
  await control('refundOrder', { id: line.get('orderId'), lineId: line.get('id'), step: 'agree' })

  // Balance: 200 + 320 − 127.60 − 5.00 − 39.90 + 9.75 = 357.25. Points: 400 + 300 − 300 − 400 +
  // 300 = 300.
  await open('/pages/me/main')
  await shows(/357\.25 余额 300 积分/)
  await open('/pages/integral/main')
  await shows(/订单退款.*?\+300 餐饮消费.*?-400 商城消费.*?-300 充值赠送.*?\+300 注册赠送/)
  await open('/packagesA/rechargeRecord/main?id=')
  await shows(/订单退款.*? 9\.75元 充值赠送.*? 20\.00元 充值.*? 300\.00元 充值.*? 200\.00元/)
  await tap('消费记录')
  // Newest first; the closing `$` lets no further record follow, so a payment booked twice before
  // these would be noticed.
  await shows(/记录 消费扣减.*? 39\.90元 消费扣减.*? 5\.00元 消费扣减.*? 127\.60元$/)
  await open('/pages/coupon/main')
  await shows(/售货机满5减2 .*?\d ￥5 .*商场停车券 .*?已使用 .*山岚茶事满100减10 .*?已使用/)
  await putAway()

  const after = await readFigures()
  for (const [address, tiles] of Object.entries(growth)) {
    // The subtraction is done in whole fen and divided last, so that the results equal the
    // decimals in the table exactly.
    const grown = (label: string) =>
      ((after[`${address} ${label}`] ?? 0) - (before[`${address} ${label}`] ?? 0)) / 100
    expect(Object.fromEntries(Object.keys(tiles).map(label => [label, grown(label)]))).toEqual(tiles)
  }
})
