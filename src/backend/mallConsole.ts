/** The calls of the merchant console's pages: those of the mall edition, but for a few. */
import { get } from './apiCalls'
import type { Asks } from './calls'
import { selfLogin as mallLogin } from './mall'

export * from './mall'
export const getPlugRandKey = get('/shop/getPlugRandKey.json')
export const workSpaceUserLogin = get('/user/login.json')
export const uploadFile = get('/upload/uploadFile.json')
export const selfLogin = (params: Asks<'/user/wechatLogin.json'>) => mallLogin({ ...params, from: 'shop' })
