import { actionClient } from './actionClient'
import type { Answers, Params } from './calls'
import { settle, settleReply } from './settle'

/** One line a call, typed by its path: `export const getMarket = get('/market/getMarket.json')`. */
/*@__NO_SIDE_EFFECTS__*/
export const get =
  <Path extends string>(path: Path) =>
  (...[params]: Params<Path>) =>
    settleReply(path, actionClient.getAction<Answers<Path>>(path, params))

/*@__NO_SIDE_EFFECTS__*/
export const post =
  <Path extends string>(path: Path) =>
  (...[params]: Params<Path>) =>
    settleReply(path, actionClient.postAction<Answers<Path>>(path, params))

/** For a path that answers without the envelope. */
/*@__NO_SIDE_EFFECTS__*/
export const getBare =
  <Path extends string>(path: Path) =>
  (...[params]: Params<Path>) =>
    settle(path, actionClient.getBare<Answers<Path>>(path, params))
