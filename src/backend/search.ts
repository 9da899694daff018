/** Search words. */
import { get } from './apiCalls'

/**
 * Evaluated once on import, so all importers share one value.
 */
export const getHotKeyWordList = get('/keyword/getHotKeyWordList.json')
export const history = get('/keyword/getSearchHistoryList.json')
