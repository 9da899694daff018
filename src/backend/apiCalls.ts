import { serverRoot } from '@/startSettings'
import { apiClient } from './apiClient'
import type { Answers, Params } from './calls'
import { settleReply } from './settle'

/** One line a call, typed by its path: `export const getShop = get('/shop/getShop.json')`. */
/*@__NO_SIDE_EFFECTS__*/
export const get =
  <Path extends string>(path: Path) =>
  (...[params]: Params<Path>) =>
    settleReply(path, apiClient.get<Answers<Path>>(serverRoot + path, params))

/*@__NO_SIDE_EFFECTS__*/
export const post =
  <Path extends string>(path: Path) =>
  (...[params]: Params<Path>) =>
    settleReply(path, apiClient.post<Answers<Path>>(serverRoot + path, params))
