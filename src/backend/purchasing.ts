/** Ordering stock from the chain. */
import { get, post } from './actionCalls'

/**
 * These go through the back office client, which adds the session token and rejects a refused
 * call.
 */
export const findOrderingInfo = get('/dealer/findOrderingInfo.json')
export const ordering = get('/dealer/ordering.json')
export const emptyGoods = get('/dealer/emptyGoods.json')
export const getAllParentCataolgList = get('/dealer/getAllParentCataolgList.json')
export const goodsListPage = get('/dealer/goodsListPage.json')
export const createCartOrder = get('/dealer/createCartOrder.json')
export const calculatePrice = post('/order/calculatePrice.json')
/**
 * The name has "Coun" where the path has "Count"; `figures.ts` exports the same call as
 * `getDayPriceCountListPage`.
 */
export const getDayPriceCounListPage = get('/order/getDayPriceCountListPage.json')
/**
 * A post, like `addWithdrawal` below, while the lists that go with them are gets.
 */
export const balanceApplication = post('/userBalance/balanceApplication.json')
export const getGoodsReplenishmentRecordPage = get('/userBalance/getGoodsReplenishmentRecordPage.json')
export const addWithdrawal = post('/user/addWithdrawal.json')
export const withdrawalPage = get('/user/withdrawalPage.json')
