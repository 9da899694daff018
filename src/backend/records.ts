/** Records that calls of several catalogues share. */

/** The signed-in user, as the server sends the record. */
export interface UserInfo {
  id?: number
  phone?: string
  openId?: string
  nickName?: string
  headImg?: string
  avatarUrl?: string
  qrCode?: string
  /** Not empty when the user has set a password. */
  pwd?: string
  accessToken?: string
  roleId?: number
  jifen?: number
  /** The outlet or mall that the user runs. */
  marketId?: number | string
  shopId?: number | string
  /** The user's supplier shop. */
  shopId1?: number | string
}

export interface SignIn {
  token: string
  user: UserInfo
  openId?: string
  id?: number
  session_key?: string
  newUser?: boolean
}

/** Who shared the page that the user came from, and the role that the link carries. */
export interface ShareParams {
  superId: string
  roleId: string
}

/** How a thing stands with the signed-in user: whether it is a favourite, and the entry to remove then. */
export interface FavouriteMark {
  storeFlag?: 'Y' | 'N'
  storeId?: number | ''
}

/** What a notice leads on to. */
export interface RelatedThing extends FavouriteMark {
  id: number
  /** 2 goods, 3 a restaurant, 4 another notice. */
  entityType: number
  entityId: number
  imgUrl: string
  title: string
  storeNum: number
}

export interface Message {
  id: number
  /** Chooses how the message is drawn. */
  type: number
  title: string
  createTime: string
  name: string
  imgUrl?: string
  orderNum?: string
  redNum?: number
}

/** The shop's three money pots, in yuan. */
export interface ShopBalances {
  /** The platform balance, which may be withdrawn. */
  balance: number
  equityFundsBalance: number
  goodsReplenishmentBalance: number
}

/** How an order is to be paid. */
export interface PayParams {
  /** 1 when the server has settled the order by itself; any other opens the payment sheet with `pay`. */
  payFlag: number
  pay?: {
    appId: string
    timeStamp: string
    packageVal: string
    nonceStr: string
    signType: string
    paySign: string
  }
}

/** Where a user has goods sent. */
export interface AddressInfo {
  id: number
  name: string
  phone: string
  province: string
  city: string
  /** The district. */
  country: string
  /** The region in one text, or the place that was picked on a map. */
  addr: string
  addrDetail: string
  /** 1 for the default address of its type. */
  def: number
  latitude?: number | string
  longitude?: number | string
  /** 0 when the shop that was asked for does not deliver there. */
  deliveryAreaFlag?: number
}

/** The newest version of the app. */
export interface VersionData {
  version?: number | string
  versionName?: string
  updateContent?: string
  url?: string
  /** 1 when nobody may stay with an older version. */
  forceUpdate?: number
}

/** A picture that leads somewhere, as the server defines it. */
export interface LinkItem {
  imgUrl?: string
  linkType?: number | string
  wechatUrl?: string
  /** Another mini program to open. */
  wechatAppid?: string
  /** The ids of the chosen records, each with a comma before and after it. */
  mainExt?: string
}

/** A coupon that the user may receive. */
export interface VoucherOffer {
  id: number
  /** 1 an amount off, 2 a discount rate, 4 parking. */
  type: number
  minusMoney: number
  targetMoney: number
  rang?: string
  /** "1" when it also counts in the mall's shop. */
  rang1?: string
  /** "Y" while the user may receive it, "N" when they have. */
  getFlag?: string
  remanent?: number
}

/** One sellable variant of goods. */
export interface SkuInfo {
  id: number
  /** Its attribute values, joined by "-". */
  attrVal: string
  /** The ids of these values in any order, joined by ",". */
  attrPath?: string
}

export interface GoodsAttribute {
  attrName: string
  attrValList: { id: number; attrValue: string }[]
}

export interface GoodsRecord {
  name: string
  goodsDesc?: string
  /** Joined by "|". */
  goodsLables?: string
  /** 1 on sale as usual; 2 and 3 are priced on their own terms. */
  status: number
  /** 2 together with status 2: taken off sale. */
  reviewStatus?: number
  price?: number | string
  priceDraw?: number | string
  /** 1 as usual, 3 with a discount until `endTimeStamp`. */
  goodsType?: number
  /** In seconds. */
  endTimeStamp?: number
  /** 1 for goods that are sent, 3 for those without variants. */
  goodsKind?: number
  /** The ways of delivery as digits; 1 is by post. */
  emsType?: string
  content?: string
}

/** All that a goods page shows. */
export interface GoodsInfo {
  goods: GoodsRecord
  /** Set for goods that are sold to groups. */
  groupId?: number | string
  skuList?: SkuInfo[]
  keyList?: GoodsAttribute[]
  goodsIndexList?: { imgUrl: string }[]
  goodsNatureList?: { goodsNatureName: string; goodsNatureVal: string }[]
  shopAddr?: string
  postPrice?: number | string
}
