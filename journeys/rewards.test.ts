/*
 * Checks that points, gifts and membership agree wherever the app shows them. Each test prepares
 * an account or starts as a guest, acts, and then looks for the result on other pages, so an
 * amount read in the pop-up is carried along to the later checks.
 */
import { test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000021'

test('the seventh day’s sign-in: pop-up, record and points agree', async () => {
  const { screen, open, openAs, tap, sees, putAway } = await pickUpPhone()
  await control('fillStreak', { phone: customer, days: 6 })
  await control('setWallet', { phone: customer, points: 1000 })
  await openAs(customer, '/packagesD/signIn/main')
  await sees('已连续签到6天')
  await tap('签到')
  await sees('恭喜！签到成功，并获赠', '满150减15')
  // `parseInt` stops at the plus sign: a text of "20+10积分" gives 20, and with the other 10 added,
  // 30.
  const won = 10 + Number.parseInt(await screen.getByText(/\d\+10积分/).innerText(), 10)
  await tap('知道了')
  await sees(`今日已签到 + ${won}积分`)

  await tap('签到记录')
  await sees(new RegExp(`连续签到7天[\\d\\s:-]+ ${won}`))
  await open('/pages/me/main')
  await tap(String(1000 + won))
  await sees('积分明细', `+${won}`)
  await putAway()
})

test('a guest opens a shared gift, signs in, is back at it, and the gift opens', async () => {
  const { screen, open, tap, fill, sees, putAway } = await pickUpPhone()
  const phone = '13900000066'
  await open('/packagesD/getShare/main?scene=121')
  await sees('您的好友"叶知秋"')
  await tap('开启礼包')

  await tap('手机登录 / 注册')
  await fill('请输入手机号', phone)
  await tap('获取验证码')
  await sees('验证码已发送')
  // The code is asked for once the app reports it as sent, so that it belongs to this request.
  await fill('请输入验证码', (await control('smsCode', { phone })).code)
  await screen.getByRole('checkbox').check()
  await tap('登录')

  await sees('积分可在Orvessa购买好物哦！')
  await tap('去查看')
  await sees('200积分', '活动奖励')
  await putAway()
})

test('a card is bought after an abandoned payment, its gift is redeemed, and a bill shows its rate', async () => {
  const { thing, open, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await control('bookingTime', { ms: 0 })
  await openAs(customer, '/pages/me/main')
  await tap('提升权益')
  // Entries keep their order, so the purchase is abandoned first, and the same button must then
  // still lead to a paid one.
  for (const [answer, ending] of Object.entries({ 取消支付: '取消购买', 确认支付: '购买成功' })) {
    await thing('去购买').first().click()
    await tap(answer)
    await sees(ending)
  }
  await sees('金卡会员权益使用介绍')

  await open('/packagesD/mamberExchange/main')
  await thing('兑奖').nth(1).click()
  await tap('立即购买', '确认', '支付')
  await sees('订单编号')
  await open('/packagesD/mamberExchange/main')
  // `[^奖]*` cannot pass over a 兑奖 that is still open, so a later gift's 已兑奖 does not count for
  // this one.
  await sees(/白瓷品茗杯[^奖]*已兑奖/)

  await open('/packagesB/giveMoney/main?id=301')
  await fill('请询问服务员后输入', '100')
  // An entry of 100 gives 10.00 off, a tenth.
  await sees(/会员抵扣\D*10\.00/)
  await putAway()
})
