/*
 * Trades the host's phone grant and login code for a token, in a chain where a missing value or a
 * failed answer ends the sign-in. The calls run one after another, since the later ones need the
 * phone or the token from before.
 */
import { succeeded } from '@/backend/apiClient'
import { editPersonInfo, getWxUserPhone, selfLogin, selfUserInfo } from '@/backend/mall'
import { type Page, toast, withLoading } from '@/host'
import { miniProgram } from '@/platform/miniProgram'
import { storeSignIn } from '@/session'

/** Signs in with the phone number that a mini-program host grants, and returns to the page that needed it. */
export async function wxUserPhoneLogin(page: Page) {
  const grant = await miniProgram.phoneGrant()
  if (!grant) return
  const granted = await withLoading('授权中，请稍等。', getWxUserPhone({ code: grant }))
  if (!succeeded(granted)) return
  const phone = granted.data.Phone
  if (!phone) return toast('获取手机号失败')

  const code = await miniProgram.loginCode()
  if (!code) return
  const signedIn = await selfLogin({ code, phone })
  if (!succeeded(signedIn) || !signedIn.data.token) return
  const { token } = signedIn.data
  if (!succeeded(await editPersonInfo({ token, phone }))) return
  const self = await selfUserInfo({ token })
  if (!succeeded(self)) return
  // The session is written last, so a chain that breaks earlier leaves it as it was.
  storeSignIn(token, self.data.user, self.data)
  page.close()
}
