/*
 * Follows one customer's parking from a plate not yet bound to the invoice, and the money along
 * with it. Wallet and voucher are set before sign-in, and the 11.00 for the stay must reappear in
 * both record and invoice.
 */
import { test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000022'
const plate = '粤BD12345'

test('a plate is bound, its car paid for with coupon and balance, and the record invoiced', async () => {
  const { page, screen, open, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await control('setWallet', { phone: customer, balance: 6 })
  await control('giveVoucher', { phone: customer, vId: 33 })
  await openAs(customer, '/packagesA/parkPay/main?hotmId=54')
  await sees('暂时没有爱车')
  await tap('添加')
  // Walking the string gives one character at a time, each a key to press; `exact` keeps a key
  // from matching a longer name.
  for (const name of plate) await screen.getByRole('button', { name, exact: true }).click()
  await control('carEnters', { plate, parkId: 54, minutesAgo: 100 })
  await tap('完成绑定')
  await sees('1小时40分钟')

  await tap('支付离场', '请选择优惠券', '商场停车券', '确定')
  await screen.getByText('可用优惠券').waitFor({ state: 'hidden' })
  await screen.getByRole('switch', { name: '余额' }).click()
  // Of the 11.00 that the record shows later, the balance covers 6 and 5.00 is left to pay.
  await sees('合计：￥5.00')
  await tap('去支付')
  await tap('确认支付')
  await sees(/请于\s*14\s*分\s*\d+\s*秒离场/)
  await control('carLeaves', { plate })

  await tap('停车记录')
  await sees('榕江汇停车场', '￥11.00')
  await page.goBack()
  await open('/packagesH/invoice/main')
  await tap('停车开票', '榕江汇停车场', '下一步')
  await fill('请输入公司名称', '榕江贸易')
  await fill('请输入纳税人识别号', '91330100MA0000002Y')
  await fill('请输入电子邮箱', 'lin@rongjiang.example')
  await tap('提交')
  await sees('停车发票', '￥11.00')
  await putAway()
})
