import { shallowReactive } from 'vue'
import type { CinemaOrderParams } from '@/backend/records/cinema/tickets'
import type { UserInfo } from '@/backend/records/common/accounts'
import type { RestaurantCart } from '@/backend/records/common/dishes'
import type { GoodsListInfo } from '@/backend/records/mall/checkout'
import type { EquityCard } from '@/backend/records/member/membership'
import type { PurchaseCart } from '@/backend/records/outlet/purchasing'
import { forget, store, stored } from '@/platform/storage'
import { serverRoot } from '@/startSettings'
import { assign } from '@/utils/assign'

export interface UserPosition {
  latitude: number
  longitude: number
  city: string
}

export interface MallLocation {
  marketId: string
  mallName: string
  mallAddress: string
  mallLink: string
  /** The store's `cityName` may since be another, whose malls the user only looks at. */
  city: string
  lat: number
  lon: number
}

/** Who is signed in, and what pages hand to one another. Only the token and the user's record outlive the app. */
const start = () => ({
  /** Undefined until somebody signs in or out. After a restart, signing out is then a change that pages notice. */
  token: undefined as string | undefined,
  userId: '' as string | number,
  openId: '',
  tab: '' as UserPosition | '',
  marketId: '' as string | number,
  city: '',
  jifen: '' as string | number,
  cinameOrderParams: '' as CinemaOrderParams | '',
  paymentResultParams: '' as unknown,
  isLogin: false,
  TsTableId: '' as string | number,
  address: null as Record<string, unknown> | null,
  goodsInfo: null as unknown,
  goodsListInfo: [] as GoodsListInfo,
  equityCard: '' as EquityCard | '',
  selfUserInfo: {} as UserInfo,
  orderInfo: [] as RestaurantCart[],
  supply: true,
  supplybtn: 0,
  shopId: '' as string | number,
  location: null as MallLocation | null,
  cityName: '',
  seconedLocation: {} as Record<string, unknown>,
  shoppingCartPlaceOrder: {} as Partial<PurchaseCart>,
  afterSaleNum: 0,
  shop: undefined as unknown,
  voucher: undefined as unknown,
  floor: undefined as unknown,
  storeItem: undefined as unknown,
  post: undefined as unknown,
  login: undefined as unknown,
})

type State = ReturnType<typeof start>

const state = shallowReactive(start())

/** What pages read. After a restart, the token and the user's record are those that were stored. */
export const getters = {
  getToken: () => state.token || stored<string>('token'),
  getUserInfo: (): UserInfo =>
    Object.keys(state.selfUserInfo).length ? state.selfUserInfo : stored<UserInfo>('userInfo') || {},
  getBaseUrl: () => serverRoot,
  getUserId: (): string | number => state.userId || getters.getUserInfo().id || '',
  getOpenId: () => state.openId,
  getMarketId: () => state.marketId,
  getShopId: () => state.shopId,
  getJifen: () => state.jifen,
  getIsLogin: () => state.isLogin,
  getTab: () => state.tab,
  getCity: () => state.city,
  getLocation: () => state.location,
  getCityName: () => state.cityName,
  getSeconedLocation: () => state.seconedLocation,
  getSupply: () => state.supply,
  getSupplybtn: () => state.supplybtn,
  getAfterSaleNum: () => state.afterSaleNum,
  getShoppingCartPlaceOrder: () => state.shoppingCartPlaceOrder,
  getGoodsInfo: () => state.goodsInfo,
  getGoodsListInfo: () => state.goodsListInfo,
  getOrderInfo: () => state.orderInfo,
  getTsTableId: () => state.TsTableId,
  getEquityCard: () => state.equityCard,
  getCinameOrderParams: () => state.cinameOrderParams,
  getPaymentResultParams: () => state.paymentResultParams,
  getShop: () => state.shop,
  getVoucher: () => state.voucher,
  getStoreItem: () => state.storeItem,
  getFloor: () => state.floor,
  getPostCategory: () => state.post,
  address: () => state.address,
}

/** Which field each mutation sets. Some share a name with a getter, and still write. */
const fields = {
  setToken: 'token',
  getToken: 'token',
  setSelfUserInfo: 'selfUserInfo',
  setUserId: 'userId',
  setOpenId: 'openId',
  setMarketId: 'marketId',
  setShopId: 'shopId',
  setJifen: 'jifen',
  setIsLogin: 'isLogin',
  setTab: 'tab',
  setCity: 'city',
  getCity: 'city',
  setLocation: 'location',
  setCityName: 'cityName',
  setSeconedLocation: 'seconedLocation',
  setSupply: 'supply',
  setSupplybtn: 'supplybtn',
  setAfterSaleNum: 'afterSaleNum',
  setShoppingCartPlaceOrder: 'shoppingCartPlaceOrder',
  setGoodsIno: 'goodsInfo',
  setGoodsListIno: 'goodsListInfo',
  setOrderInfo: 'orderInfo',
  setTsTableId: 'TsTableId',
  setEquityCard: 'equityCard',
  setCinameOrderParams: 'cinameOrderParams',
  setPaymentResultParams: 'paymentResultParams',
  setShop: 'shop',
  getShop: 'shop',
  setVoucher: 'voucher',
  getVoucher: 'voucher',
  setStoreItem: 'storeItem',
  getStoreItem: 'storeItem',
  setfloor: 'floor',
  getfloor: 'floor',
  setPostCategory: 'post',
  getPostCategory: 'post',
  address: 'address',
  login: 'login',
} as const satisfies Record<string, keyof State>

type Fields = typeof fields

export function commit<Name extends keyof Fields>(name: Name, value: State[Fields[Name]]) {
  state[fields[name]] = value
  if (name === 'setToken') store('token', state.token)
  if (name === 'setSelfUserInfo') storeUser(state.selfUserInfo)
}

/** Marks the record held in `address` as the default one, or not. */
export function def(flag: unknown) {
  if (state.address) state.address = { ...state.address, def: flag }
}

/** Storage only learns whether there is a password, never its value. */
function storeUser({ pwd, ...user }: UserInfo) {
  store('shopId', user.shopId || '')
  store('supplyId', user.shopId1 || '')
  store('marketId', user.marketId || '')
  store('userInfo', pwd ? { ...user, pwd: '1' } : user)
}

export function resetStore() {
  assign(state, start())
}

/** What pages keep in the phone's storage for one user. */
const personal = [
  'cart',
  'goodsList',
  'sureList',
  'setId',
  'goods_preview_data',
  'localRefreshData',
  'restaurantId',
  'orderDishesType',
  'nav',
  'isSupply',
  'newUser',
]

/** Forgets what pages have kept for the user. Where the phone is, and which mall it shows, stays known. */
export function forgetTraces() {
  const { token, userId, selfUserInfo, openId, tab, city, cityName, location, seconedLocation } = state
  const stays = { token, userId, selfUserInfo, openId, tab, city, cityName, location, seconedLocation }
  assign(state, start(), stays)
  personal.forEach(forget)
}
