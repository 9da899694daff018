import { selfLogin, selfUserInfo } from '@/backend/mallAtStart'
import { dataOf, ignoreFailed } from '@/backend/reply'
import { inform, openPage, withLoading } from '@/host'
import { miniProgram } from '@/platform/miniProgram'
import { forget, store } from '@/platform/storage'
import { loginTips } from './expiry'
import { signedIn, storeSignIn } from './signIn'
import { commit } from './store'

/** Opens what the phone's host keeps about the user, so it is never stored. */
export let sessionKey = ''

/** Whether the phone's host may tell who its user is. */
export const loadAuth = async () => Boolean(await miniProgram.permission('scope.userInfo'))

export const getUserLogin = () => miniProgram.userProfile('用户登录')

export async function wxLogin() {
  const code = await miniProgram.loginCode()
  return code ? { code } : undefined
}

/** Signs in with a login code, and tells whether it did. */
export async function brLogin(params: Parameters<typeof selfLogin>[0]) {
  const signIn = await withLoading('加载中', dataOf(selfLogin(params)), { mask: true }).catch(ignoreFailed)
  if (!signIn?.user) return false
  const { token, user, openId, id, session_key = '', newUser } = signIn
  storeSignIn(token, user, { openId, id })
  sessionKey = session_key
  forget('shareScene')
  if (newUser) store('newUser', '1')
  await signedIn.emit()
  return true
}

/** Signs in without asking where the phone's host allows it, else shows the way to the sign-in page. */
export async function userAutoLogin() {
  const login = (await loadAuth()) && (await wxLogin())
  if (login) return brLogin(login)
  if (!miniProgram.present) {
    await loginTips()
    return false
  }
  const confirmed = await inform({
    title: '用户未授权',
    text: '如需正常使用小程序功能，请按确定并且在授权页面中点击授权按钮。',
    confirmText: '我知道了',
  })
  if (confirmed) openPage('/pages/login/main', { state: 'true' })
  return false
}

/** Signs in silently; only a user with a phone number stays signed in. */
export async function getUserLoginInfor() {
  const login = await wxLogin()
  const signIn = login && (await dataOf(selfLogin(login)).catch(ignoreFailed))
  if (!signIn) return false
  const { token, session_key = '' } = signIn
  const { user } = (await dataOf(selfUserInfo({ token })).catch(ignoreFailed)) ?? {}
  if (!user) return false
  if (user.phone) {
    storeSignIn(token, user)
    sessionKey = session_key
  } else commit('setToken', '')
  return true
}
