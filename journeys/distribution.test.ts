/*
 * Follows the partners' side of the shop: an application, an invitation and the commission it
 * brings, and then the withdrawal of commission to a bank account. The poster is downloaded and
 * its code read from the picture, so the friend's phone starts from what the poster really says.
 * Control plays the office, which reviews, pays out and tells the SMS code.
 */
import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { expect, test } from 'vitest'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import { control, pickUpPhone } from './phone'

const centre = '/packagesG/myRetail/main'

async function codeOn(picture: string) {
  const reader = createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm')
  // The reader's program is given as bytes from the package. The copy into a new Uint8Array
  // matters, since the buffer under a Node Buffer may be larger than the file.
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(await readFile(reader)).buffer } })
  const [code] = await readBarcodes(new Uint8Array(await readFile(picture)))
  return code?.text ?? ''
}

test('a customer becomes a partner, invites with a poster, and earns on the newcomer’s order', async () => {
  const phone = '13800000022'
  const friendsPhone = '13800000021'
  const { page, open, openAs, tap, sees, putAway } = await pickUpPhone()
  await openAs(phone, '/packagesG/applicationPartner/main')
  await tap('确认申请')
  await sees('提交成功')
  await control('reviewPartner', { phone, reason: '请先完善个人信息' })
  // The verdict was given behind the page's back, so the page is loaded anew to show it.
  await page.reload()
  await sees('申请失败', '请先完善个人信息')
  await tap('重新申请')
  await sees('提交成功')
  await control('reviewPartner', { phone })

  await open(centre)
  await tap('邀请分享官')
  // The wait for the download starts before the tap, or a quick download could be missed.
  const [poster] = await Promise.all([page.waitForEvent('download'), tap('下载图片')])
  const link = new URL(await codeOn(await poster.path()))

  const friend = await pickUpPhone({ another: true })
  await friend.openAs(friendsPhone, link.hash.slice(1))
  // Opening the link must leave the inviter's mark in the browser's storage; it is polled because
  // it may come after the page.
  await expect
    .poll(() => friend.page.evaluate('localStorage.shareScene'), { timeout: 20_000 })
    .toContain('{"superId":"122","roleId":"2"}')
  // The friend has to be in the team before ordering, for the order to bring commission.
  await control('joinTeam', { phone: friendsPhone, superPhone: phone, roleId: 2 })
  await friend.open('/packagesC/conversionDetail/main?id=502')
  await friend.tap('立即购买', '确认')
  await friend.sees('-¥276.00')
  await friend.tap('支付')
  await friend.sees('订单编号')
  await friend.putAway()

  await tap('返回')
  // A tenth of the goods' 268.00; the 276.00 that the friend paid holds 8.00 more, which earns
  // nothing.
  await sees('￥26.80')
  await tap('收入记录')
  await sees('叶知秋', '￥268.00', '￥26.80')
  await putAway()
})

test('a bank account is added, and commission withdrawn with an SMS code', async () => {
  const phone = '13800000001'
  const { screen, openAs, tap, fill, sees, putAway } = await pickUpPhone()
  await openAs(phone, centre)
  await tap('提现', '去设置')
  await fill('例：中国建设银行', '江岸银行')
  await fill('请填写本人的银行卡账号', '6200000000005566')
  await fill('请填写开户人姓名', '林晓棠')
  await fill('请填写预留手机号', phone)
  await fill('请填写预留身份证号', '33010019900101001X')
  await tap('确定')
  await sees('银行卡信息保存成功', '可提现佣金金额')

  await tap('提现')
  await sees('林*棠')
  const balance = await screen.getByText(/^可提现[\d.]+元$/).innerText()
  // Read before the withdrawal, to be compared at the end. Only digits and the dot are kept, so
  // 可提现350.50元 gives 350.5, and 230.5 remains.
  const remaining = Number(balance.replace(/[^\d.]/g, '')) - 120
  await fill('提现金额', '120')
  await tap('提交', '发送验证码')
  await sees(/秒后重新获取/)
  await fill('输入验证码', '000000')
  await tap('确定')
  await sees('验证码错误')
  await fill('输入验证码', (await control('smsCode', { phone })).code)
  await tap('确定')

  await tap('查看提现记录')
  await sees('￥120', '审核中')
  await control('payCommissionOut', { phone })
  await tap('审核中')
  await sees('120元', '已到账', '6200000000005566')
  await tap('返回')
  await sees('提现记录')
  await tap('返回')
  // The page drops empty cents: 230 is expected as ￥230, but 230.5 as ￥230.50.
  await sees(`￥${remaining.toFixed(2).replace('.00', '')}`)
  await putAway()
})
