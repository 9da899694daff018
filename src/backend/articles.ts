/** The shop's own articles. */
import { get, post } from './apiCalls'

export const getDynamicPage = get('/dynamic/getDynamicPage.json')
export const getDynamic = get('/dynamic/getDynamic.json')
export const getGoodsListPage = get('/dynamic/getGoodsListPage.json')
/**
 * This call and the next are posts: their parameters go in the request's body, not in the address.
 */
export const addDynamic = post('/dynamic/addDynamic.json')
export const updateDynamic = post('/dynamic/updateDynamic.json')
