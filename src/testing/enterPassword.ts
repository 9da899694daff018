import type { App } from './openApp'

/** Signs in with a password, on the sign-in page. */
export async function enterPassword(app: App, phone: string, password = 'orvessa') {
  await app.tap('密码登录')
  await app.fill('请输入手机号', phone)
  await app.fill('请输入密码', password)
  await app.tapAll('我已阅读并同意', '登录')
}
