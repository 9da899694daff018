import type { Values } from '@/host'
import { actionClient } from './actionClient'

/** One line a call: `export const getMarket = get<{ market: MarketInfo }>('/market/getMarket.json')`. */
/*@__NO_SIDE_EFFECTS__*/
export const get =
  <T>(path: string) =>
  (params?: Values) =>
    actionClient.getAction<T>(path, params)

/*@__NO_SIDE_EFFECTS__*/
export const post =
  <T>(path: string) =>
  (params?: Values) =>
    actionClient.postAction<T>(path, params)
