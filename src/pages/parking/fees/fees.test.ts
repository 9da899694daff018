import { expect, test } from 'vitest'
import { queryText } from '@/host'
import { control, openApp } from '@/testing/openApp'
import { offerOf } from '../../../../sandbox/subjects/common/coupons/vouchers'
import { signIn } from '../../../../sandbox/testing'
import { hasJustEntered } from './fee'

const phone = '13800000021'
const checkout = '/packagesA/parkPaymenoy/main'
const payCall = '/ttPark/payParkOrder.json'

/** The seeded car owes 24, of which a shop bears 2; its owner's card takes off 5 %. */
async function openFee(plate = '粤A6P218', before?: () => unknown) {
  const app = await openApp('/packagesA/parkPay/main?hotmId=54', { phone, before })
  await app.control('setWallet', { phone, balance: 100, points: 2000 })
  await app.open(`${checkout}?${queryText({ plate, parkId: 54, type: 1 })}`)
  return app
}

test('coupon, member rate and outside discount come off before points and balance, and the server agrees', async () => {
  const app = await openFee()
  expect(app.text()).toContain('合计：￥20.80')
  await app.tapAll('当前余额', '积分抵用', '请选择优惠券')
  expect(app.text()).toMatch(/停车满5减5.*打车券 全部可用/)
  await app.tapAll('商场停车券', '确定', '去支付')
  expect(app.sent(payCall)).toMatchObject([
    {
      plate: '粤A6P218',
      parking: '榕江汇停车场',
      parkId: '54',
      type: '1',
      vId: '12133',
      point: '500',
      balance: '10.80',
    },
  ])
  expect(app.text()).toContain('支付成功，请于15分钟内离场')

  await app.pass(2000)
  await app.tap('停车记录')
  expect(app.text()).toMatch(/粤A6P218￥10\.80停车场榕江汇停车场.*?2小时15分钟/)
  await app.back()
  await app.tap('停车券')
  expect(app.text()).toMatch(/商场停车券.*已使用/)
})

test.each(['/user/getUserPoint.json', '/sys/getSysConfig.json'])(
  'where %s is refused, the fee can be paid without points, which are not called none',
  async path => {
    const app = await openFee(undefined, () => control('nextCall', { path, state: 500, msg: '系统繁忙' }))
    expect(app.text()).toMatch(/积分 ?暂时无法使用.*合计：￥20.80/s)
  },
)

test('an offer is received below the fee, and is then in the sheet, unlike one that the fee does not reach', async () => {
  const app = await openFee('粤AD52018', () =>
    control('carEnters', { plate: '粤AD52018', parkId: 54, minutesAgo: 90 }),
  )
  await app.tap('领取')
  await app.tap('请选择优惠券')
  expect([app.has('领取成功！'), app.has('商场停车券'), app.has('停车抵扣券')]).toEqual([true, true, false])
  await app.tap('确定')
  await app.pass(3600_000)
  await app.tap('去支付')
  expect(app.text()).toMatch(/停车费￥24\.00.*订单信息已更新/s)
  expect(app.sent(payCall)).toEqual([])
  await app.tap('确定')
  await app.tap('请选择优惠券')
  expect(app.text()).toContain('停车满20减10')
})

test('a coupon is found also behind a whole page of those that the fee does not reach', async () => {
  const app = await openFee('粤AD52018', async () => {
    await control('carEnters', { plate: '粤AD52018', parkId: 54, minutesAgo: 30 })
    offerOf(3).remanent = 10
    for (let given = 0; given < 10; given++) await control('giveVoucher', { phone, vId: 3 })
  })
  await app.tap('请选择优惠券')
  expect([app.has('商场停车券'), app.has('停车抵扣券')]).toEqual([true, false])

  await app.open('/packagesA/parkCoupon/main')
  expect(app.has('商场停车券')).toBe(false)
  await app.reachBottom()
  expect(app.has('商场停车券')).toBe(true)
})

test('nothing is paid in the first 15 minutes, nor for a car that is not there', async () => {
  const app = await openFee('粤AD52018', () =>
    control('carEnters', { plate: '粤AD52018', parkId: 54, minutesAgo: 10 }),
  )
  await app.tap('去支付')
  expect([app.has('未满15分钟，请直接出场'), app.sent(payCall)]).toEqual([true, []])
  await app.control('carLeaves', { plate: '粤AD52018' })
  await app.reload()
  expect([app.has('没有待支付的停车费'), app.has('去支付')]).toEqual([true, false])
})

test('a phone whose clock is behind, or that cannot read the entry time, leaves it to the server', () => {
  const inAnHour = String(Date.now() + 3_600_000)
  expect([inAnHour, '20260506093000', ''].map(startTime => hasJustEntered({ startTime }))).toEqual([
    false,
    false,
    false,
  ])
})

test('a fee that is due can be paid also where the phone takes the car for just come', async () => {
  const app = await openFee('粤AD52018', async () => {
    await control('setClock', { to: new Date(Date.now() + 600_000) })
    await control('carEnters', { plate: '粤AD52018', parkId: 54, minutesAgo: 20 })
  })
  await app.tap('去支付')
  expect([app.has('未满15分钟，请直接出场'), app.sent(payCall).length]).toEqual([false, 1])
})

test('a cancelled sheet keeps what was chosen, also over another app; the next one pays', async () => {
  const app = await openFee()
  await app.tapAll('请选择优惠券', '商场停车券', '确定', '去支付')
  await app.leave()
  await app.comeBack()
  await app.back()
  expect([app.path(), app.has('取消支付'), app.has('合计：￥15.80')]).toEqual([checkout, true, true])
  await app.tap('去支付')
  await app.tap('确认支付')
  await app.pass(5000)
  expect(app.text()).toMatch(/请于14分\d+秒离场/)
})

test('a payment without an answer is found, and is not asked for again', async () => {
  const app = await openFee()
  await app.control('nextCall', { path: payCall, unanswered: true })
  await app.tap('当前余额')
  await app.tap('去支付')
  expect(app.text()).toContain('支付成功')
  await app.pass(2000)
  await app.tap('支付离场')
  await app.tap('去支付')
  expect([app.has('当前无需缴费'), app.sent(payCall).length]).toEqual([true, 1])
})

test('a fee that was paid on another phone meanwhile needs no payment', async () => {
  const app = await openFee()
  const otherPhone = await signIn(phone)
  const stay = { plate: '粤A6P218', parkId: 54, type: 1 }
  await otherPhone('/ttPark/payParkOrder', { ...stay, billId: '1-2400', balance: 20.8 })
  await app.tap('去支付')
  expect(['当前已无需支付', '请核对后再支付'].map(app.has)).toEqual([true, false])
})

test('a payment in doubt outlives a restart and a grown fee, and a second one needs a yes', async () => {
  const app = await openFee('粤AD52018', () =>
    control('carEnters', { plate: '粤AD52018', parkId: 54, minutesAgo: 55 }),
  )
  await app.control('nextCall', { path: payCall, lost: true })
  await app.tap('去支付')
  await app.pass(6000)
  expect(app.text()).toContain('支付结果还不确定')

  await app.pass(600_000)
  await app.reload()
  await app.tap('去支付')
  await app.pass(6000)
  expect([app.has('可能会重复扣款'), app.sent(payCall).length]).toEqual([true, 1])
  await app.tap('仍要支付')
  expect(app.sent(payCall)).toHaveLength(2)
})
