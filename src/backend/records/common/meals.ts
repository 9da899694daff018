import type { Flag, Id } from '../basics'
import type { OrderInfo, OrderReply } from './orders'

export interface OrderedDish {
  shopGoodsId: number
  shopGoodsName: string
  shopGoodsImg?: string
  /** The chosen variant. */
  skuAttrVal?: string
  price?: number
  num?: number
}

/** A step of an order's way; `flag` is 1 once it is reached. */
export interface TrackEntry {
  /** One of `trackSteps`, on the way of a delivery. */
  status?: number
  remark: string
  createTime?: string
  flag?: number
}

/** The amount on which commission is counted, what the referring user gets of it, and what the mall adds. */
export interface Commission {
  totalRetailPrice?: number
  userRetailPrice?: number
  retailPrice?: number
}

/** What dishes cost, and what the server takes off before any coupon. */
export interface DishDiscounts {
  totalPrice2?: number
  /** The member's discount, the flash sale's, and that for spending enough. */
  cuponPrice1?: number
  cuponPrice2?: number
  cuponPrice3?: number
  /** 1 where it takes no coupons. */
  isCoupon?: number
}

/** A meal at a table, delivered or picked up, with all that its page shows. */
export interface MealDetails
  extends Commission,
    DishDiscounts,
    Pick<OrderReply, 'voucherList' | 'indexList'>,
    Partial<
      Pick<
        OrderInfo,
        'id' | 'shopImg' | 'orderExtList' | 'groupId' | 'groupFlag' | 'servicePrice' | 'timeLong' | 'vId'
      >
    > {
  orderId: number
  orderNum: string
  orderStatus: number
  foodType?: number
  refundFlag?: Flag
  assess?: number
  shopId: number
  shopName: string
  shopLogo?: string
  tableId?: number
  tableName?: string
  /** The diners, who are also the tea seats. */
  number?: number
  hostOrderFlag?: number
  hostOrderNum?: string
  mealPreparationFlag?: number
  goodsInfo?: OrderedDish[]
  statusRecord?: TrackEntry[]
  /** For the tea seats, for the delivery and for packing. */
  coverCharge?: number
  distributionFee?: number
  balingCharges?: number
  totalPrice?: number
  totalPoint?: number
  vPrice?: number
  balance?: number
  cuponPrice?: number
  realPrice?: number
  expectRevenue?: number
  remarks?: string
  phone?: string
  addrUser?: string
  addRphone?: string
  addr?: string
  createTime: string
  payTime?: string
  mealPreparationTime?: string
  outMealTime?: string
  deliveryTime?: string
  predictDeliveryTime?: string
  hxTime?: string
}

/** A dish with its count, as staff change a table's order. */
export interface CountedDish {
  id: number
  name: string
  headImgUrl?: string
  summary?: string
  /** The texts of its promotions. */
  fullMinusFlag?: string[]
  price: number
  buyedNum?: number
}

/** One of the orders that were placed at a table. */
export interface DishGroup {
  orderNum: string
  shopGoodsList?: CountedDish[]
}

export interface TableDishes {
  orderNum: string
  /** What is ordered, and all that the restaurant has. */
  ydList?: DishGroup[]
  allList?: CountedDish[]
  totalPrice?: number
}

declare module '../../calls' {
  interface Calls {
    '/table/orderDetails.json': { asks: { id: Id }; answers: MealDetails }
    '/table/closeOrder.json': { asks: { id: Id; reason?: string } }
    '/table/updateChaWeiByOrderId.json': { asks: { id: Id; number?: number } }
    '/table/print.json': { asks: { id: Id } }
    '/table/goodsList.json': { asks: { id: Id; name: string }; answers: TableDishes }
    '/table/changeTheFood.json': { asks: { id: Id; goodsLis: DishGroup[]; addGoodsList: CountedDish[] } }
    '/takeOut/ordeReceiving.json': { asks: { id: Id } }
    '/takeOut/mealPreparation.json': { asks: { id: Id; mealPreparationFlag: number } }
    '/order/hxOrderByOrderNum.json': { asks: { orderNum: string } }
  }
}
