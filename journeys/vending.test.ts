/*
 * Pays a vending machine's code from a filled wallet, opens the same code again, and then pays
 * attention to what a second order may still use.
 */
import { test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000021'
/**
 * %26 is an encoded ampersand that parts 1990, shown as ¥19.90, from the order number. That number
 * exceeds 2^53, so reading it as a JavaScript number would alter its last digits.
 */
const machineCode = '/packagesC/codeDin/main?scene=1990%2690071992547409931'

test('a machine’s code is paid with coupon, points and balance, stands in its list, and is not paid again', async () => {
  const { screen, open, openAs, tap, sees, putAway } = await pickUpPhone()
  await control('setWallet', { phone: customer, balance: 5, points: 300 })
  await openAs(customer, machineCode)
  // The balance of 5 and 3.00 for the points come off: 19.90 - 5 - 3 = 11.90. The coupon then
  // takes 2 more, leaving 9.90.
  await sees('¥：19.90', '可用300积分抵用3.00元', '合计：¥11.90')
  await tap('请选择优惠券', '售货机满5减2', '确认')
  await screen.getByText('可用优惠券').waitFor({ state: 'hidden' })
  await sees('合计：¥9.90')
  await tap('去支付')
  await tap('确认支付')
  await sees(/90071992547409931\s*待出货/)

  await control('dispense')
  await open(machineCode)
  await sees('该订单已支付')
  await tap('查看订单')
  await sees(/90071992547409931\s*已出货/)

  await open('/packagesC/codeDin/main?amount=6.5&orderId=2')
  await sees('可用0积分', '当前余额0.00元', '合计：¥6.50')
  await putAway()
})
