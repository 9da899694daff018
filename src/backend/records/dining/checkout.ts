import type { Id } from '../basics'
import type { AddressInfo } from '../common/addresses'
import type { OrderingMode } from '../common/dishes'
import type { DishDiscounts, OrderedDish } from '../common/meals'
import type { PayParams } from '../common/payments'

/** `time` is what the guest reads, by default `time2`, which the order carries. */
export interface TimeSlot {
  time?: string
  time2: string
}

export interface DeliveryDay {
  time: string
  week?: string
  list?: TimeSlot[]
}

/** A delivery or a pick-up as the server would take it. */
export interface TakeOutConfirmation extends DishDiscounts {
  /** What the dishes lack to reach the minimum for delivery. */
  price?: number
  /** What a group, a set meal or a prize saves; it is already off `totalPrice2`. */
  activityCuponPrice?: number
  goodsInfo?: OrderedDish[]
  deliveryTimeList?: DeliveryDay[]
  shopName: string
  shopLogo?: string
  shopAddr?: string
  /** From the guest's position, with its unit. */
  distance?: string
  distributionFee?: number
  balingCharges?: number
  /** The size of a group. */
  offeredNumber?: number
}

/** A table's cart. */
export interface TableConfirmation {
  tableName?: string
  /** The diners, whose tea seats cost `coverCharge`. */
  number?: number
  coverCharge?: number
  /** The table's main order, once it has one. */
  orderId?: number
  shopName: string
  shopLogo?: string
  goodsInfo?: OrderedDish[]
}

/** What is ordered in place of the cart. `goodsList` is JSON text. */
export interface MealActivity {
  activityFlag?: Id
  activityId?: Id
  goodsList?: string
  groupFlag?: string
}

type TakeOut = MealActivity & { shopId: Id; type: OrderingMode }

/** `goodsList` is JSON text of `{ goodsId, stock }` rows. */
type DineIn = { shopId: Id; goodsList: string }

/** With `payWay` 2, `vId` is the code of the mall's own voucher. */
interface Means {
  totalPoint?: number
  vId: string
  balance?: number | string
  payWay?: 1 | 2
}

declare module '../../calls' {
  interface Calls {
    '/takeOut/affirmOrder.json': {
      asks: TakeOut & { longitude?: number | ''; latitude?: number | '' }
      answers: TakeOutConfirmation
    }
    '/takeOut/createOrder.json': {
      asks: TakeOut & { deliveryTime?: string; remarks: string; addrId?: Id; phone?: string }
      answers: { orderId?: number }
    }
    /** Refuses an address that the restaurant does not deliver to. */
    '/takeOut/deliveryAreaFlag.json': { asks: { id: Id; shopId: Id } }
    '/userAddr/getUserDefAddr.json': { asks: { def: 1; type: number }; answers: { addr?: AddressInfo } }
    '/table/affirmDishes.json': { asks: { id: Id }; answers: TableConfirmation }
    '/table/createOrder.json': { asks: { id: Id; remarks: string }; answers: { orderId?: number } }
    '/order/getShopOrderPrice.json': {
      asks: DineIn
      answers: Pick<DishDiscounts, 'cuponPrice1' | 'cuponPrice3'>
    }
    '/order/createFoodOrder.json': {
      asks: DineIn & { remarks: string; payWay: 1 }
      answers: { order?: { id: number } }
    }
    '/order/payFoodOrder.json': { asks: Means & { id: Id; shopId?: Id }; answers: PayParams }
    '/order/payAndCreateFoodOrder.json': {
      asks: Means & { shopId: Id; totalPrice: string; vPrice?: string }
      answers: PayParams
    }
  }
}
