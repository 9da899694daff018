/** The calls of `mall.ts` that the first load holds; importing them from there would bring all its others along. */

import { stored } from '@/platform/storage'
import { get } from './apiCalls'
import type { Asks } from './calls'
import type { ShareParams } from './records/common/accounts'

export const sendCode = get('/checkcode/sendCheckCode.json')
export const selfUserInfo = get('/user/getUserInfo.json')
export const unreadMsg = get('/userMsg/getUserMsgNum.json')
/** Signs in with the login code of a mini-program host; whoever shared the page is named along. */
export const selfLogin = (params: Asks<'/user/wechatLogin.json'>) =>
  wechatLogin({ ...params, ...(stored<ShareParams>('shareScene') || {}) })
const wechatLogin = get('/user/wechatLogin.json')
