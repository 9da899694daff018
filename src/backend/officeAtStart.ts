/** The calls of `backOffice.ts` that the first load holds; importing them from there would bring all its others along. */
import { get } from './actionCalls'

export const phoneLogin = get('/user/phoneLogin.json')
export const login = get('/user/login.json')
export const getMarketTask = get('/market/getMarketTask.json')
export const getMarket = get('/market/getMarket.json')
export const annualRewards = get('/market/annualRewards.json')
export const selectMarketingSupport = get('/marketingSupport/selectMarketingSupport.json')
export const selectSubsidyApplication = get('/subsidyApplication/selectSubsidyApplication.json')
export const getImportantNotice = get('/subject/getImportantNotice.json')
export const getOrderNum = get('/order/getOrderNum.json')
export const afterSalesServiceList = get('/afterSalesService/afterSalesServiceList.json')
