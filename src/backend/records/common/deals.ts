/** Goods or a dish at a lower price. */
export interface Deal {
  goodsId: number
  /** 1 the mall's goods, 2 a dish. */
  goodsType?: number
  goodsName: string
  goodsDesc?: string
}

export interface FlashSaleRow extends Deal {
  imgUrl?: string
  /** Joined by "|". */
  goodsLables?: string
  discountPrice?: number
  /** The usual price. */
  goodsPrice?: number
  /** How many were sold in the sale. */
  buyNum?: number
  stock?: number
  /** 1 while it has not started. */
  status?: number
}

export interface GroupBuyRow extends Deal {
  goodsImg?: string
  label?: string
  price?: number
  /** The price for one who buys alone. */
  drawPrice?: number
  /** How many people a group needs. */
  offeredNumber?: number
  /** 0 while it has not started. */
  status?: number
}

/** Deals under one tab. `count` is how many it has in all. */
export interface DealTab {
  id: number
  name: string
  count?: number
  list?: FlashSaleRow[]
  groupBookingList?: GroupBuyRow[]
}
