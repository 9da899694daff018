/*
 * Checks the sums of the checkout against what is later taken from the wallet, the points and the
 * payment sheet. The control calls fix the wallet and the most that the balance may pay, so the
 * amounts can be foretold to the cent. The first journey goes on with a second order, whose
 * figures depend on what the first one spent. The others change the wallet or the way of delivery
 * while the checkout is open.
 */
import { expect, test } from 'vitest'
import { control, type Phone, pickUpPhone } from './phone'

const customer = '13800000021'
const goodsPage = (id: number) => `/packagesC/conversionDetail/main?id=${id}`

/** Ticks a coupon in the sheet that is open, and waits for the sheet to close. */
async function useCoupon(phone: Phone, title: string) {
  await phone.tap(title, '确认')
  // A tap that follows at once could otherwise land on the sheet while it closes.
  await phone.screen.getByText('可用优惠券').waitFor({ state: 'hidden' })
}

test('two shops in one cart: coupons, points, balance and the payment sheet add up, and every pot goes down', async () => {
  const phone = await pickUpPhone()
  const { page, screen, open, openAs, tap, sees, putAway } = phone
  await control('setWallet', { phone: customer, balance: 1000, points: 3000 })
  // The wallet holds more than the order costs, so only this limit leaves something for the
  // payment sheet.
  await control('limitBalance', { most: 300 })
  await control('fillCart', { phone: customer, lines: [{ goodsId: 501 }, { goodsId: 505 }] })
  await openAs(customer, goodsPage(511))
  await phone.tap('加入购物车', '确认')
  await sees('加入购物车成功')

  await open('/pages/cart/main')
  await phone.tap('100g+罐装', '250g', '确认')
  await screen.getByText('剩余库存').waitFor({ state: 'hidden' })
  await tap('全选')
  await sees(/合计：￥324.90\+300积分/)

  await tap('去结算')
  // 324.90 for the goods and 14.00 postage make 338.90.
  await sees('-¥338.90', '（含运费￥14.00）', '本订单将扣除您300积分')
  await screen.getByText('店铺优惠').first().click()
  await useCoupon(phone, '山岚茶事满100减10')
  await tap('跨店优惠')
  await useCoupon(phone, '全场通用满150减15')
  // Both coupons are off: 338.90 - 10 - 15 = 313.90. The page still reckons the whole from the
  // balance; the limit of 300 shows at payment, which leaves 13.90.
  await sees('-¥313.90')
  await tap('支付')
  await sees(/测试支付\s*￥13.90/)
  await tap('确认支付')
  await sees('待付款', '已关闭')

  // 262.90 and 37.10 from the balance, and 13.90 on the sheet.
  await screen.getByText('手剥山核桃').first().click()
  await sees('订单编号', '-￥37.1', /实付金额:\s*￥13.9/)
  await page.goBack()
  await screen.getByText('会员纪念杯').first().click()
  await sees('-￥262.9', '-￥10', '-￥15', '-300积分', /实付金额:\s*￥0/)

  await control('fillCart', { phone: customer, lines: [{ goodsId: 515, stock: 14 }, { goodsId: 502 }] })
  await open('/pages/cart/main')
  await sees('共2件宝贝')
  await phone.tap('全选', '去结算')
  // What the first order left: 1000 - 300 = 700 in the balance, and 3000 - 300 = 2700 points, 100
  // short of the 2800 needed.
  await sees('可用余额￥700.00', '本订单将扣除您2800积分，您的积分不足', '（含运费')
  await tap('店铺优惠')
  await sees('山岚茶事九折券')
  // The used coupons must be gone. The line above waits for the list, since count() does not.
  expect(await screen.getByText(/满100减10|满150减15/).count()).toBe(0)
  await putAway()
})

test('buying at once: too little balance is refused and mended, and a cancelled payment is made later', async () => {
  const phone = await pickUpPhone()
  const { openAs, tap, sees, putAway } = phone
  await control('setWallet', { phone: customer, balance: 50 })
  await openAs(customer, goodsPage(502))
  await phone.tap('立即购买', '确认')
  // The order costs 276.00, of which the wallet's 50 is already taken off.
  await sees(/合计：￥226.00/)
  await tap('支付')
  await sees('您的余额不足')

  await control('setWallet', { phone: customer, balance: 500 })
  await control('limitBalance', { most: 200 })
  await tap('支付')
  // The wallet changed while the page was open, so this tap brings the new figures and a notice
  // instead of a payment; the next one pays.
  await sees('-¥276.00', '订单信息已更新')
  await phone.tap('确定', '支付', '取消支付')
  // Cancelling the sheet keeps the order, with 200 from the balance and 276 - 200 = 76 still to
  // pay.
  await sees('订单编号', '-￥200', /待付金额:\s*￥76/)
  await tap('去支付')
  await sees(/测试支付\s*￥76.00/)
  await tap('确认支付')
  await sees(/实付金额:\s*￥76/)
  await putAway()
})

test('picking up in place of post, and back: postage and address follow', async () => {
  const phone = await pickUpPhone()
  const { screen, openAs, sees, putAway } = phone
  await openAs('13800000001', goodsPage(503))
  await phone.tap('立即购买', '确认', '林晓棠')
  await screen.getByText('平江河沿').click()
  await sees('配送方式', '平江河沿', '-¥47.90')

  await phone.tap('配送方式', '上门自提', '确认')
  // Without the postage of 8.00, 47.90 falls to 39.90; going back to post must bring back both the
  // 8.00 and the address chosen before.
  await sees('棠溪路 88 号 F2', '-¥39.90')
  expect(await screen.getByText(/运费|平江河沿/).count()).toBe(0)

  await phone.tap('配送方式', '快递', '确认')
  await sees('平江河沿', '-¥47.90', '（含运费￥8.00）')
  await phone.tap('支付')
  await sees('订单编号', '平江河沿', '-￥47.9')
  await putAway()
})
