/*
 * Verifies one voucher while a second phone already has it open, then tries it again on both. The
 * first phone types the code and the second taps its button, so the refusal is seen on either
 * path.
 */
import { test } from 'vitest'
import { control, pickUpPhone } from './phone'

test('a voucher is verified by its code, and refused the second time', async () => {
  const { screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const { vCode } = await control('giveVoucher', { phone: '13800000022', vId: 22 })
  await openAs('13800000013', '/packagesA/businessStatistics/main?shopId=301&navs=1')
  // Opened before the voucher is used, so this page still offers the button when the voucher is
  // already spent.
  const colleague = await pickUpPhone({ another: true })
  await colleague.openAs('13800000001', `/packagesG/checkVoucherDetail/main?type=1&shopId=301&vCode=${vCode}`)
  await colleague.sees(`券号：${vCode}`)

  async function typeCode() {
    await fill('手动输入优惠券号', String(vCode))
    await screen.getByPlaceholder('手动输入优惠券号').press('Enter')
  }

  await typeCode()
  await sees('满100打8.8折')
  await tap('核销优惠券')
  await sees('核销成功!')
  await tap('我知道了')

  await colleague.tap('核销优惠券')
  await colleague.sees('优惠券已使用')
  // After the refusal the button has to go, so that the page no longer offers a spent voucher.
  await colleague.thing('核销优惠券').waitFor({ state: 'hidden' })
  await typeCode()
  await sees('该优惠券已核销过了,请勿重复核销!')
  await tap('我知道了')

  await tap('优惠券核销记录')
  await screen.locator('article').first().getByText('(13800000022)').waitFor()
  await colleague.putAway()
  await putAway()
})
