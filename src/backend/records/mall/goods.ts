import type { Id } from '../basics'

/** What one unit costs, and how many there are. A price of -1 is none. */
export interface PriceFigures {
  price?: number | string
  /** To be struck through. */
  priceDraw?: number | string
  /** What goods of any type but 1 are sold at. */
  discountPrice?: number | string
  point?: number
  stock?: number
}

/** What the record of goods says to a customer of the mall. */
export interface MallTerms {
  id?: number
  headImgUrl?: string
  /** Points to be paid on top of the price. */
  jifen?: number | string
  /** Sold through the mall, and elsewhere. */
  sellCount?: number
  sellCount1?: number
  /** The most that one user may buy, and how many this one has. */
  buyNum?: number
  buyedNum?: number
  fullMinusFlag?: string[]
  shopId?: number
  shopName?: string
  takeAddr?: string
  /** The mean of its scores. */
  star?: number
  /** The picture of its poster. */
  skipUrl?: string
}

export interface GoodsDiscuss {
  id: number
  userName?: string
  userImg?: string
  /** 20 for each star. */
  averageScore?: number
  updateTime?: string
  content?: string
  imgList?: { imgUrl: string }[]
  /** The shop's answer. */
  reply?: string
  /** The variant that was bought. */
  skuName?: string
}

/** One review with the goods that it is about. Its photos come beside it. */
export interface ReviewDetails extends GoodsDiscuss {
  createTime?: string
  goodsId: number
  goodsImg?: string
  goodsName?: string
  price?: number
  point?: number
}

/** What a buyer says of one line of an order. */
export interface LineVerdict {
  goodsId?: number
  goodsScore: number
  content: string
  imgs: string[]
}

/** What the mall's page shows around the goods. */
export interface MallExtras {
  goodsServeList?: { goodsServiceName: string; goodsServiceVal?: string }[]
  /** The latest evaluation, and how many there are. */
  goodsDiscuss?: GoodsDiscuss
  goodsDiscussNum?: number
  /** What members are offered: on the postage, and on the price. */
  goodsFlag?: string
  goodsDiscount?: string
  /** Of the customer service. */
  phone?: string
  cartNum?: number
  /** What those who share the goods earn, in percent. */
  retailRatio?: number
  /** 1: no coupon may be used. */
  isCoupon?: number
  shopName?: string
  shopLogo?: string
  /** 1 a supplier, any other but 0 the mall's own shop. */
  supplier?: number
  marketId?: number
  marketName?: string
  marketLink?: string
  marketAddr?: string
  marketCity?: string
  lat?: number
  lon?: number
}

declare module '../../calls' {
  interface Calls {
    /** `extList` is JSON text: a `LineVerdict` for each line of the order. */
    '/goodsdiscuss/addGoodsDiscuss.json': {
      asks: { shopId?: Id; orderNum: string; serviceScore: number; logisticsScore: number; extList: string }
    }
    '/goodsdiscuss/getGoodsDiscussList.json': { asks: { goodsId: Id }; answers: { list?: GoodsDiscuss[] } }
    '/goodsdiscuss/getGoodsDiscuss.json': {
      asks: { id: Id }
      answers: { goodsDiscuss?: ReviewDetails; imgList?: { imgUrl: string }[] }
    }
    /** The picture of the user's own code for these goods. */
    '/goods/getUserGoodsQr.json': { asks: { id?: Id }; answers: { qrCode?: string } }
  }
}
