/** The calls of the merchant console's pages: those of the mall edition, but for a few. */
import type { Values } from '@/host'
import { get } from './apiCalls'
import { selfLogin as mallLogin } from './mall'

export * from './mall'
export const getPlugRandKey = get('/shop/getPlugRandKey.json')
export const workSpaceUserLogin = get('/user/login.json')
export const uploadFile = get('/upload/uploadFile.json')
export const selfLogin = (params: Values) => mallLogin({ ...params, from: 'shop' })
