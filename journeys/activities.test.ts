/*
 * Plays two journeys in the app through the helpers that pickUpPhone hands out: an activity's
 * sign-up, then a group purchase by two people. The control calls play the part of the staff and
 * set the wallet. In the second journey the first phone yields an invitation through the
 * clipboard, which the second phone opens as its starting page.
 */
import { test } from 'vitest'
import { showCode } from './camera'
import { control, pickUpPhone } from './phone'

const customer = '13800000022'
const activity = '/packagesF/activeDetail/main'

test('a locked activity is signed up for, paid and attended; another sign-up is cancelled', async () => {
  const { page, open, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await control('setWallet', { phone: customer, balance: 100, points: 400 })
  await openAs(customer, `${activity}?id=805`)
  await tap('报名')
  await fill('口令', 'CHA26')
  await tap('确认')
  await fill('请输入姓名', '方以南')
  await tap('确认报名')
  // The form was sent with a name but no phone number, so this refusal has to come before the
  // number is filled in.
  await sees('手机号不能为空')
  await fill('请输入手机号', customer)
  await tap('请选择选项', '傍晚场', '略懂', '乌龙', '确认报名')
  await sees('共400积分,可用400积分', '合计：￥24.00')
  await tap('支付', '确认支付')
  await sees('待审核', '傍晚场')

  await control('approveSignUp')
  await page.goBack()
  await showCode(JSON.stringify({ signId: 'QD805' }))
  await tap('扫码签到', '知道了')
  await sees('已签到')

  await open(`${activity}?id=804`)
  await tap('报名')
  await fill('请输入姓名', '方以南')
  await fill('请输入手机号', customer)
  await tap('确认报名', '取消报名', '确认')
  await sees('订单取消成功')
  await putAway()
})

test('a group’s leader saves its poster and shares it; who follows the invitation fills the group', async () => {
  const leader = await pickUpPhone()
  // The test reads the clipboard itself further down, which the browser allows only with this
  // permission.
  await leader.page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await leader.openAs('13800000021', '/packagesC/conversionDetail/main?id=624')
  await leader.tap('开团', '确认', '支付', '拼团详情')
  await leader.sees('已开团，离成团还差1人', /剩23时59分/)
  await leader.tap('邀请码')
  await leader.screen.getByLabel('保存图片').click()
  await leader.sees('图片已开始下载')
  await leader.screen.getByLabel('关闭').click()
  await leader.tap('邀请好友参团')
  await leader.sees('链接已复制')
  // The app keeps its path behind the "#", and openAs takes that path without the origin.
  const [, invitation] = (await leader.page.evaluate<string>('navigator.clipboard.readText()')).split('#')
  await leader.putAway()

  const { openAs, tap, sees, putAway } = await pickUpPhone({ another: true })
  await openAs(customer, invitation)
  await tap('参与拼团', '确认', '支付', '拼团详情')
  await sees('恭喜你拼团成功!', '叶知秋', '方以南')
  await putAway()
})
