import type { Values } from '@/host'
import { serverRoot } from '@/settings'
import { apiClient } from './apiClient'

/** One line a call: `export const getShop = get<{ shop: Shop }>('/shop/getShop.json')`. */
/*@__NO_SIDE_EFFECTS__*/
export const get =
  <T>(path: string) =>
  (params?: Values) =>
    apiClient.get<T>(serverRoot + path, params)

/*@__NO_SIDE_EFFECTS__*/
export const post =
  <T>(path: string) =>
  (params?: Values) =>
    apiClient.post<T>(serverRoot + path, params)
