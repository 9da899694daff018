/*
 * Taps quickly twice, once where both taps should count and once where the second must not reach
 * the button that pays.
 */
import { test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000022'

test('"+" tapped twice counts two, and a coupon’s "确认" tapped twice does not pay', async () => {
  const { screen, thing, openAs, tap, tapTwice, sees, putAway } = await pickUpPhone()
  await control('giveVoucher', { phone: customer, vId: 24 })
  await openAs(customer, '/packagesB/diningroom-take/main?id=301&orderType=2')
  await tap('自取', '汤羹')
  const more = screen.locator('article').filter({ hasText: '莼菜鱼圆汤' }).last().getByLabel('增加一件')
  await tapTwice(more)
  // Two soups at 42 each.
  await sees('84')
  await tap('去结算')
  await sees('X2')
  for (const text of ['请选择优惠券', '自取满50减6']) await screen.getByText(text).last().click()

  // The first tap closes the coupon sheet; the second is aimed at the pay button, which must not
  // react to it.
  await tapTwice(thing('确认'), screen.getByRole('button', { name: '去支付' }))
  // A payment would hold the page, and then cover it with its sheet.
  await screen.getByRole('switch', { name: '积分' }).click()
  await sees('合计：¥76.00')
  await putAway()
})
