/** One article: its author, likes and comments. */
import { get, post } from './apiCalls'

export const getUserInfo = get('/dynamic/getUserInfo.json')
/**
 * The same path as `getDynamic` in `articles.ts`, so both take the same parameters and answer with
 * the same type.
 */
export const getDynamic = get('/dynamic/getDynamic.json')
export const interestDynamic = get('/dynamic/interestDynamic.json')
export const upDynamic = get('/dynamic/upDynamic.json')
export const collectDynamic = get('/dynamic/collectDynamic.json')
export const commentListPage = get('/dynamic/commentListPage.json')
/**
 * Sent as a post, so the parameters travel in the body and not in the address.
 */
export const commentDynamic = post('/dynamic/commentDynamic.json')
export const upComment = get('/dynamic/upComment.json')
export const collectDynamicPage = get('/dynamic/collectDynamicPage.json')
