import { test } from 'vitest'
import { control, pickUpPhone } from './phone'

const customer = '13800000021'

test('a top-up is abandoned, then paid: balance, "me" page and records agree', async () => {
  const { openAs, tap, thing, sees, putAway } = await pickUpPhone()
  await control('bookingTime', { ms: 0 })
  await openAs(customer, '/pages/me/main')
  await tap('1350.00')

  for (const answer of ['取消支付', '确认支付']) {
    await sees('1000.00')
    await thing('充值').first().click()
    await tap('充300元', '立即充值', '确定', answer)
  }
  await sees('充值成功', '1320.00')

  await thing('充值/消费记录 >').first().click()
  await sees('300.00元', '20.00元')
  await tap('返回')
  await sees('平台余额')
  await tap('返回')
  await sees('1670.00', '3300')
  await putAway()
})

test('the phone is changed, then the password, and both sign in', async () => {
  const { openAs, tap, fill, sees, putAway } = await pickUpPhone()
  const newPhone = '13900000088'
  async function enterCode(phone: string, sent: string | RegExp) {
    await tap('获取验证码')
    await sees(sent)
    await fill('短信验证码', (await control('smsCode', { phone })).code)
  }

  await openAs(customer, '/packagesD/changeMobile/main')
  await enterCode(customer, /s后重试/)
  await tap('下一步')
  await fill('请输入新手机号', newPhone)
  await enterCode(newPhone, /s后重试/)
  await tap('提交')
  await sees('个人信息', newPhone)

  await tap('修改密码')
  await fill('旧密码', 'orvessa')
  await fill('5到16位', 'autumn88')
  await fill('与新密码一致', 'autumn88')
  await enterCode(newPhone, '验证码已发送')
  await tap('确定')
  await sees('修改成功', '个人信息')
  await putAway()

  const other = await pickUpPhone({ another: true })
  await other.open('/pages/me/main')
  await other.thing('去登录').first().click()
  await other.tap('密码登录')
  await other.fill('请输入手机号', newPhone)
  await other.fill('请输入密码', 'autumn88')
  await other.screen.getByRole('checkbox').check()
  await other.tap('登录')
  await other.sees('叶知秋', newPhone)
  await other.putAway()
})
