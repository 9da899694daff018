/** The shop back office: sign-in, outlet, programmes, goods, customers and after-sales. */
import { get, post } from './actionCalls'
import { actionClient } from './actionClient'
import type { AddressInfo, SignIn, VersionData } from './records'

/** The outlet that the signed-in user runs. */
export interface MarketInfo {
  name: string
  logoImg: string
  /** The outlet's kind, 1 to 6. */
  type: number | ''
  /** 2 hides what the head office grants. */
  policyFlag?: number
}

type GiftPack = `gift${1 | 2}`
type GiftFigure = 'Stock' | 'UnlockStock' | 'UsedStock' | 'SurplusStock'

/** What the chain grants an outlet this year, and how far it has come: gift packs in cases, money in yuan. */
export type MarketTask = Record<`${GiftPack}Name`, string> &
  Record<`${GiftPack}${GiftFigure}`, number> & {
    /** The annual task, and what of it is achieved, in units of 10,000 yuan. */
    taskPrice: number
    totalChargedBalance: number
    /** What is left of the subsidy. */
    balance: number
    rebateAmount: number
    /** The rebate in percent. */
    replenishPrice: number
    /** Outlets that have completed their annual task, and those that have not. */
    completedCount: number
    uncompletedCount: number
  }

/** Purchase, delivery and sales orders that wait to be shipped, and those on their way. */
export type OrderCounts = Record<
  'toBShipped' | 'shipped' | 'deliveryToBShipped' | 'deliveryShipped' | 'salesToBShipped' | 'salesShipped',
  number
>

export interface MarketingSupport {
  /** 1 counts persons, 2 counts tables. */
  type: number
  typeName: string
  usedQuota: number
  /** What is unlocked of `totalQuota`. */
  quota: number
  totalQuota?: number
}

export interface Subsidy {
  /** "1" to "4"; it decides in what `totalPrice` is reckoned. */
  type: string
  typeName: string
  arrivedAmount: number
  totalPrice: number
}

/** What an outlet has earned by opening up others. */
export interface AnnualRewards {
  serviceCharge: number
  deliveryCompletedCount: number
  deliveryUncompletedCount: number
  /** Cases of the first gift pack for each outlet. */
  giftNum: number
  branchCompletedCount: number
  branchUncompletedCount: number
}

export interface ImportantNotice {
  id: number
  title: string
  summary: string
}

export const addThingCode = post('/thingCode/addThingCode.json')
export const updateThingCode = post('/thingCode/updateThingCode.json')
export const getThingCode = get('/thingCode/getThingCode.json')
export const getThingRecordList = get('/thingCode/getThingRecordList.json')
export const getThingImgList = get('/thingCode/getThingImgList.json')
export const phoneLogin = get<SignIn>('/user/phoneLogin.json')
export const login = get<SignIn>('/user/login.json')
export const updatePwd = post('/user/updatePwd.json')
export const writeOff = get('/user/cancelAccount.json')
export const accountLogout = get('/user/logout.json')
export const getPersonalCenterData = get('/user/getPersonalCenterData.json')
export const getClientPage = get('/user/getClientPage.json')
export const getMarketTask = get<Partial<MarketTask>>('/market/getMarketTask.json')
export const queryOrderNum = get('/market/queryOrderNum.json')
export const getMarketGiftPageList = get('/market/getMarketGiftPageList.json')
export const goodsReplenishmentPage = get('/market/goodsReplenishmentPage.json')
export const getMarket = get<{ market: MarketInfo }>('/market/getMarket.json')
export const annualRewards = get<Partial<AnnualRewards>>('/market/annualRewards.json')
export const subordinateMarketList = get('/market/subordinateMarketList.json')
export const getMarketView = get('/market/getMarketView.json')
/** How many of each gift pack the shop may still buy. */
export const getGiftQuota = get<{ gift1Quota?: number; gift2Quota?: number }>('/market/getGiftQuota.json')
export const addSupport = post('/marketingSupport/addSupport.json')
export const selectMarketingSupport = get<{ list: MarketingSupport[] }>(
  '/marketingSupport/selectMarketingSupport.json',
)
export const marketingSupportList = get('/marketingSupport/list.json')
export const verification = post('/marketingSupport/verification.json')
export const addSubsidy = post('/subsidyApplication/addSubsidy.json')
export const subsidyApplicationList = get('/subsidyApplication/list.json')
export const getSubsidyById = get('/subsidyApplication/getSubsidyById.json')
export const selectSubsidyApplication = get<{ list: Subsidy[] }>(
  '/subsidyApplication/selectSubsidyApplication.json',
)
export const addDamageEA = post('/damageEA/addDamageEA.json')
export const damageEAList = get('/damageEA/list.json')
export const getDamageEAById = get('/damageEA/getDamageEAById.json')
export const getImportantNotice = get<{ subject?: ImportantNotice }>('/subject/getImportantNotice.json')
export const getOrderNum = get<Partial<OrderCounts>>('/order/getOrderNum.json')
export const getBenchList = get('/order/getFoodOrderList.json')
export const queryExpress = get('/order/queryExpress.json')
/** Answers with the regions themselves, in no envelope. */
export const getPcaCode = get('/sys/getPcaCode.json')
export const selectDictItemList = get('/sys/selectDictItemList.json')
export const getAppData = get<{ versionData?: VersionData }>('/sys/getAppData.json')
export const getShopGoodsPage = get('/goods/getShopGoodsPage.json')
export const applyNewGoods = post('/goods/applyNewGoods.json')
export const updateGoodsStatus = get('/goods/updateGoodsStatus.json')
export const goodsDetail = get('/goods/getGoods.json')
export const appUpdateGoods = post('/goods/appUpdateGoods.json')
export const getCataolgList = get('/goodsCatalog/getCataolgList.json')
export const canParticipateTimeLimitList = get('/timeLimitDiscount/canParticipateTimeLimitList.json')
export const myTimeLimitListPage = get('/timeLimitDiscount/myTimeLimitListPage.json')
export const myTimeLimitDetail = get('/timeLimitDiscount/myTimeLimitDetail.json')
export const updateTimeLimit = post('/timeLimitDiscount/updateTimeLimit.json')
export const submitRegistration = post('/api/timeLimitDiscount/submitRegistration.json')
export const addClient = post('/client/addClient.json')
export const clientList = get('/client/clientList.json')
export const updateClient = post('/client/updateClient.json')
export const delClient = get('/client/delClient.json')
export const getClientById = get('/client/getClientById.json')
export const getClientByPhone = get('/client/getClientByPhone.json')
export const afterSalesServiceList = get<{ count?: number }>('/afterSalesService/afterSalesServiceList.json')
export const updateStatus = get('/afterSalesService/updateStatus.json')
export const getAfterSalesServiceById = get('/afterSalesService/getAfterSalesServiceById.json')
export const getUserAddrById = get<{ userAddr: AddressInfo }>('/userAddr/getUserAddrById.json')
export const uploadFile = (formData: Record<string, string>, file: Blob) =>
  actionClient.uploadFile('/upload/uploadFile.json', formData, file)
