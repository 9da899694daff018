/*
 * Follows the changes that users make to their own record: avatar, nickname, tags, password and
 * phone number. The pages are driven through the app, and both what they show and what they send
 * is checked; the rules for tags and passwords are also called directly. `smsCode` reads the code
 * from the server's side, so it has to come after the code was sent to that number.
 */
import { expect, test } from 'vitest'
import { phoneLogin, updatePwd } from '@/backend/backOffice'
import { sendCode } from '@/backend/mall'
import { dataOf } from '@/backend/reply'
import { asUser, getters, storeSignIn } from '@/session'
import { RSAencipher } from '@/session/password'
import { choosePictures } from '@/testing/chooseFiles'
import { control, openApp } from '@/testing/openApp'
import { passwordComplaints } from './passwordRules'
import { tagsToSave } from './tags'

const phone = '13800000021'
const update = '/user/updateUserInfo.json'
const smsCode = async (to = phone) => (await control<{ code: string }>('smsCode', { phone: to })).code

test('avatar and nickname change, also when the answer is lost', async () => {
  const app = await openApp('/pages/personInfo/main', { phone })
  const { headImg } = getters.getUserInfo()
  // A picture that can't be read is stopped before the upload, and the record isn't touched.
  choosePictures('me.heic')
  await app.tap('头像')
  expect([app.has('不是可以读取的图片'), app.sent(update)]).toEqual([true, []])
  choosePictures('me.png')
  await app.tap('头像')
  expect(getters.getUserInfo().headImg).not.toBe(headImg)

  await app.tap('昵称')
  await app.fill('请输入昵称', ' ')
  await app.tap('确定')
  expect(app.text()).toContain('昵称不能为空')
  await app.control('nextCall', { path: update, unanswered: true })
  await app.fill('请输入昵称', '一叶')
  await app.tap('确定')
  await app.pass(2000)
  expect(app.text()).toMatch(/昵称\s*一叶/)
  expect(app.has('修改昵称')).toBe(false)
  // One request for the avatar and one for the nickname: the blank name never left, and the lost
  // answer brought no third.
  expect(app.sent(update)).toHaveLength(2)
})

test('tags are saved in the order of their choice, and outlast a visit to another app', async () => {
  const app = await openApp('/pages/label/main', { phone })
  // 酸 is tapped twice and so dropped, which leaves no taste, sent as 'null'. The education is a
  // single choice: 中专/中技 replaces 本科, and tapping it again doesn't clear it.
  await app.tapAll('摄影', '酸', '烹饪', '酸', '本科', '中专/中技', '中专/中技')
  await app.leave()
  await app.comeBack()
  await app.tap('保存')
  // The token is split off so that the rest can be compared exactly. The default `{}` lets the
  // comparison fail plainly if nothing was sent.
  const [{ token, ...saved } = {}] = app.sent(update)
  expect(saved).toEqual({ taste: 'null', interest: '摄影,烹饪', educational: '中专' })

  await app.open('/pages/label/main')
  await app.tap('甜')
  await app.tap('保存')
  expect(app.sent(update)[1]).toMatchObject({ taste: '甜', interest: '摄影,烹饪' })
})

test('an older tag is sent back, and "null" and empty parts are not', () => {
  expect(tagsToSave({ taste: ',鲜,null,甜' }).taste).toBe('鲜,甜')
})

test.each([
  [4, false],
  [5, true],
  [16, true],
  [17, false],
])('a password of %i characters passes: %s', (length, passes) => {
  const pwd = 'x'.repeat(length)
  // No complaint is the empty text, which `!` turns into a pass.
  expect(!passwordComplaints({ oldPwd: '', pwd, newPwd: pwd, phone, verCode: '1' }, false).pwd).toBe(passes)
})

test('a first password needs no old one, travels as its digest, and is asked for the next time', async () => {
  const page = '/packagesA/editPersonalInfor/changePassword'
  const newcomer = '13900000001'
  const app = await openApp('/pages/me/main', { phone: null })
  await signInByCode(newcomer)
  await app.open(page)
  expect(app.has('旧密码')).toBe(false)
  await app.fill('5到16位', 'secret1')
  // Both faults are told at once, the differing repetition and the missing code, and nothing is
  // sent.
  await app.fill('与新密码一致', 'secret2')
  await app.tap('确定')
  expect(app.text()).toMatch(/密码前后不一致.*请输入验证码/s)
  expect(app.sent('/user/updatePwd.json')).toEqual([])

  await app.fill('与新密码一致', 'secret1')
  await app.tap('获取验证码')
  await app.fill('短信验证码', await smsCode(newcomer))
  await app.tap('确定')
  // The comparison works only because the same password gives the same result each time. The
  // missing old password travels as empty text, not as a digest.
  const pwd = RSAencipher('secret1')
  expect(app.sent('/user/updatePwd.json')).toMatchObject([{ oldPwd: '', pwd, newPwd: pwd }])
  await app.pass(1500)
  expect(app.path()).toBe('/pages/me/main')
  await app.open(page)
  expect(app.has('旧密码')).toBe(true)
})

test('a first password that another phone has set meanwhile is asked for after the refusal', async () => {
  const newcomer = '13900000001'
  const app = await openApp('/pages/me/main', { phone: null })
  await signInByCode(newcomer)
  await app.open('/packagesA/editPersonalInfor/changePassword')
  await app.tap('获取验证码')
  const verCode = await smsCode(newcomer)
  const others = RSAencipher('others')
  // Sets the password past the open form, which still takes the user for one without a password
  // and shows no field for the old one.
  await asUser(updatePwd, { phone: newcomer, verCode, oldPwd: '', pwd: others, newPwd: others })

  await app.fill('5到16位', 'secret1')
  await app.fill('与新密码一致', 'secret1')
  await app.fill('短信验证码', verCode)
  await app.tap('确定')
  // An empty value, not a missing one: the field for the old password has appeared after the
  // refusal.
  expect(app.value('现在使用的密码')).toBe('')
})

/**
 * Signs in without the pages. `sendCode` comes first, because `smsCode` can only read a code that
 * exists.
 */
async function signInByCode(number: string) {
  await sendCode({ phone: number })
  const { token, user } = await dataOf(phoneLogin({ phone: number, checkCode: await smsCode(number) }))
  storeSignIn(token, user)
}

test('a phone change proves the record’s number, whatever the link says, and then binds another', async () => {
  const app = await openApp('/packagesD/changeMobile/main?phone=13900000002', { phone })
  // The masked number is the one in the record; the link carried 13900000002.
  expect(app.text()).toContain('138****0021')
  await app.tap('获取验证码')
  expect(app.text()).toContain('59s后重试')
  await app.pass(60_000)
  expect(app.has('重新获取验证码')).toBe(true)
  await app.fill('短信验证码', '0000')
  await app.tap('下一步')
  expect(app.text()).toContain('请输入正确的验证码')
  await app.fill('短信验证码', await smsCode())
  await app.tap('下一步')

  // The first number has ten digits, and the second is the user's own. The third is accepted with
  // its prefix and spaces, and the code then goes to 19900000003. It has to stand last, because it
  // starts the countdown.
  for (const [number, told] of [
    ['1390000000', '请输入正确的手机号'],
    [phone, '请输入新的手机号'],
    ['+86 199 0000 0003', '59s后重试'],
  ] as const) {
    await app.fill('请输入新手机号', number)
    await app.tap('获取验证码')
    expect(app.text()).toContain(told)
  }
  await app.fill('短信验证码', await smsCode('19900000003'))
  await app.tap('提交')
  expect(app.path()).toBe('/pages/personInfo/main')
  expect(app.text()).toContain('19900000003')
})
