import type { Id } from '../basics'
import type { VoucherOffer } from '../common/coupons'
import type { PayParams } from '../common/payments'

/** A car park, as its own page shows it. */
export interface ParkInfo {
  parkID: Id
  /** Its kind code, which later calls pass back unchanged. */
  type?: Id
  parkName?: string
  totalCount?: number
  /** Free spaces. */
  spaceCount?: number
  /** The tariff in words. */
  rateInfo?: string
  servicePhone?: string
}

/** How calls name a car park. */
export type ParkKey = Partial<Pick<ParkInfo, 'parkID' | 'type'>>

/** `leaving` is paid, and within the time allowed to leave. */
export const plateStates = { outside: 1, leaving: 2, parked: 3 }

/** One of the user's licence plates, and how it stands at one car park. */
export interface UserPlate {
  plate: string
  /** One of `plateStates`. */
  type: number
  /** The seconds left to leave. */
  time?: number
  feeView?: Pick<CarFee, 'timeLong' | 'startTime'>
}

/** What a parked car owes, in yuan. */
export interface CarFee {
  billID: string
  parkID?: Id
  parkName?: string
  startTime?: string
  /** How long it has been parked, in words. */
  timeLong?: string
  should?: number
  /** The outside discount: what somebody else bears. */
  freeMoney?: number
}

/** A paid fee. */
export interface ParkOrder {
  plate?: string
  /** The car park's name. */
  parking?: string
  inTime?: string
  /** How long the car was parked, in words. */
  parkTime?: string
  totalPrice?: number
}

declare module '../../calls' {
  interface Calls {
    '/ttPark/getParking.json': {
      asks: { marketId?: Id }
      /** `retailRatio` is a distributor's share, in percent. */
      answers: { parkingInfoView?: ParkInfo; retailRatio?: number }
    }
    '/ttPark/getUserPlateList.json': { asks: ParkKey; answers: { userPlateList?: UserPlate[] } }
    '/ttPark/addUserPlate.json': { asks: { plate: string } }
    '/ttPark/delUserPlate.json': { asks: { plate: string } }
    '/ttPark/getCarFee.json': { asks: ParkKey & { plate: string }; answers: { carFee?: CarFee } }
    '/ttPark/payParkOrder.json': {
      asks: {
        billId: string
        parkId?: Id
        type?: Id
        plate: string
        parking?: string
        vId: string
        point: number
        balance: number | string
      }
      answers: PayParams
    }
    '/ttPark/getParkOrderList.json': { asks: { status: 1 }; answers: { orderList?: ParkOrder[] } }
    '/ttPark/getParkOrderVoucherList.json': {
      /** The car park's id. */
      asks: { parkOrderExt?: Id }
      answers: { voucherList?: VoucherOffer[] }
    }
  }
}
