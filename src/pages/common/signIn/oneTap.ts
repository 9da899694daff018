import { editPersonInfo, getWxUserPhone, selfLogin, selfUserInfo } from '@/backend/mall'
import { dataOf } from '@/backend/reply'
import { type Page, toast, withLoading } from '@/host'
import { miniProgram } from '@/platform/miniProgram'
import { signedIn, storeSignIn } from '@/session'

/** Signs in with the phone number that a mini-program host grants, and returns to the page that needed it. */
export async function wxUserPhoneLogin(page: Page) {
  const grant = await miniProgram.phoneGrant()
  if (!grant) return
  const { Phone: phone } = await withLoading('授权中，请稍等。', dataOf(getWxUserPhone({ code: grant })))
  if (!phone) return toast('获取手机号失败')

  const code = await miniProgram.loginCode()
  if (!code) return
  const { token } = await dataOf(selfLogin({ code, phone }))
  if (!token) return
  await dataOf(editPersonInfo({ token, phone }))
  const self = await dataOf(selfUserInfo({ token }))
  storeSignIn(token, self.user, self)
  page.close()
  await signedIn.emit()
}
