/*
 * Tests the binding dialog on a small page of its own, which has a pay button and `BindPhone` fed
 * by `popup`. `withoutPhone` signs in a user who has no number and hands out the app, the `done`
 * callback and a reader for the code sent. One test types the number, the other lets a
 * mini-program host grant it.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import type { SignIn } from '@/backend/records/common/accounts'
import { miniProgram } from '@/platform/miniProgram'
import { getters, storeSignIn } from '@/session'
import { showPage } from '@/testing/showPage'
import BindPhone from './BindPhone.vue'
import { usePhoneBinding } from './usePhoneBinding'

const phone = '13900000009'

async function withoutPhone() {
  const done = vi.fn()
  const app = await showPage(
    defineComponent(() => {
      const { getPhoneNumber, popup } = usePhoneBinding(done)
      return () => h('div', [h('button', { onClick: getPhoneNumber }, '去支付'), h(BindPhone, popup.value)])
    }),
  )
  const { token, user } = await app.control<SignIn>('signIn', { userId: 123 })
  storeSignIn(token, user)
  const smsCode = async () => (await app.control<{ code: string }>('smsCode', { phone })).code
  return { app, done, smsCode }
}

test('a typed number is bound at the fourth digit of its code; a mistyped code keeps the number, a refused number goes', async () => {
  const { app, done, smsCode } = await withoutPhone()
  await app.tap('去支付')
  await app.fill('请输入手机号', `+86 ${phone}`)
  await app.tap('获取验证码')
  expect(app.text()).toContain('60s可重发')
  // A number can also be corrected once the dialog was closed.
  await app.tap('关闭')
  await app.tap('去支付')
  expect(app.value('请输入手机号')).toBe(phone)
  // Three digits are too few: even the button sends nothing. The fourth digit below sends the code
  // without a tap.
  await app.fill('验证码', '000')
  await app.tap('确认')
  expect(app.sent('/user/bindUserPhone.json')).toEqual([])
  await app.fill('验证码', '0000')
  expect(app.text()).toContain('验证码错误')
  expect(app.value('请输入手机号')).toBe(phone)

  await app.fill('请输入手机号', '13800000002')
  // The same code now fails because of the number. The refusal doesn't mention the code, so the
  // number is cleared, where the mistyped code above left it in place.
  await app.fill('验证码', '0000')
  expect(app.text()).toContain('该手机号已被其他账号使用')
  expect(app.value('请输入手机号')).toBe('')

  await app.fill('请输入手机号', phone)
  await app.fill('验证码', await smsCode())
  expect(getters.getUserInfo().phone).toBe(phone)
  expect(done).toHaveBeenCalledOnce()
})

test('a host that grants the number has the code sent at once', async () => {
  const { app } = await withoutPhone()
  // The object is shared, so its own members are copied first and put back after the test.
  const usual = { ...miniProgram }
  onTestFinished(() => void Object.assign(miniProgram, usual))
  // The first request is declined, which only explains why a number is needed; the second brings
  // the number, and the dialog opens with the code already sent.
  const phoneGrant = vi.fn().mockResolvedValueOnce(undefined).mockResolvedValue(phone)
  Object.assign(miniProgram, { present: true, phoneGrant })
  await app.tap('去支付')
  expect(app.text()).toContain('需要绑定手机后才可以下订单')
  await app.tap('确定')
  await app.tap('去支付')
  expect(app.text()).toContain(`已发送到手机号:${phone}`)
  expect(app.text()).toContain('60s可重发')
})
