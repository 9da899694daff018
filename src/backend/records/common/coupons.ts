import type { Id, Paging } from '../basics'
import type { LinkItem } from './links'

/** 1, as a number or as text, where it holds. */
type Holds = number | string

/** `vType` of a voucher, and `type` of an offer. */
export const couponTypes = { amountOff: 1, rate: 2, parking: 4 } as const
export type CouponType = (typeof couponTypes)[keyof typeof couponTypes]

/** `status` of a voucher. */
export const voucherStatus = { unused: 1, used: 2, expired: 3 } as const

/** A coupon that the user holds. */
export interface Voucher {
  id: number
  title?: string
  vType: CouponType
  /** The amount, or the rate. */
  price: number
  /** The least that must be spent. */
  summary?: number | string
  /** The most that it takes off. */
  maxMinus?: number
  /** 1 used alone, 0 together with others. */
  overFlag?: number | string
  starttime?: string
  overtime?: string
  /** "all", "shop", "catalog" or "goods". */
  vRang?: string
  /** The same, as parking coupons name it. */
  rang?: string
  /** For the mall's goods, vending machines, catering and the cinema. */
  vRang1?: Holds
  vRang2?: Holds
  vRang3?: Holds
  vRang4?: Holds
  /** With "shop": the shops' ids, joined by ",". */
  vRangExt?: string
  /** One of `voucherStatus`. */
  status?: number
  /** The offer that it was received from. */
  vId?: number
  /** What a shop types to write it off, and the picture that it scans. */
  vCode?: string
  qrCode?: string
  /** Its rules, as markup. */
  vDesc?: string
}

/** A coupon that the user may receive. */
export interface VoucherOffer {
  id: number
  type: CouponType
  minusMoney: number
  targetMoney: number
  rang?: string
  /** For the mall's goods, vending machines, catering and the cinema. */
  rang1?: Holds
  rang2?: Holds
  rang3?: Holds
  rang4?: Holds
  /** Where it holds among meals, joined by ",": 1 bills, 2 deliveries, 3 pick-ups, 4 tables. */
  rang3Ext?: string
  title?: string
  startTime?: string
  endTime?: string
  vDesc?: string
  /** "Y" or "-1" while the user may receive it, "N" when they have. */
  getFlag?: string
  /** How many copies are left, of `allNum`. */
  remanent?: number
  allNum?: number
  /** Who hands it out, and their picture. */
  showTitle?: string
  imgUrl?: string
}

/** A voucher that a shop has written off, and who showed it. */
export interface VoucherWriteOff {
  title?: string
  nickName?: string
  userPhone?: string
  updateTime?: string
  vId?: number
}

declare module '../../calls' {
  interface Calls {
    '/voucher/getUserVoucherList.json': {
      asks: Paging &
        Pick<Voucher, 'vRang1' | 'vRang2' | 'vRang3' | 'vRang4'> & {
          status?: Id
          type?: ''
          vType?: Id
          shopId?: Id
          /** Among meals: 1 bills, 2 deliveries, 3 pick-ups, 4 tables. */
          vRangExt3?: Id
          cinemaId?: Id
          totalPrice?: number | string
          /** False asks for those that hold across shops. */
          nolimit?: boolean
          /** Those that are taken already, joined by ",". */
          isUseCouponIds?: string
        }
      answers: { voucherList?: Voucher[] }
    }
    /** What these coupons take off that amount. */
    '/order/getVPrice.json': {
      asks: { totalPrice: number | string; vIds: string }
      answers: { vPrice: number }
    }
    /** What a shop hands out, or without `shopId` the mall. */
    '/voucher/getVoucherList.json': {
      asks: Paging & {
        shopId?: Id
        status?: Id
        rang1?: Holds
        rang3?: Holds
        rang4?: Holds
        cinemaId?: Id
        shopIndex?: Holds
        /** Adds what the shops of this mall hand out. */
        marketId?: Id
        mainId?: Id
        title?: string
        shopFlagId?: Id
        /** 1 for those of featured shops. */
        indexFlag?: Id
      }
      answers: { voucherList?: VoucherOffer[] }
    }
    '/voucher/getVoucher.json': { asks: { id?: Id }; answers: { voucher?: VoucherOffer } }
    /** `cyFlag` marks one that a restaurant writes off on the spot. */
    '/voucher/getUserVoucher.json': {
      asks: { id?: Id; vCode?: string }
      answers: { UserVoucher?: Voucher; cyFlag?: boolean }
    }
    /** Its success is the state "SUCCESS". */
    '/voucher/hxVoucher.json': { asks: { shopId: Id; shopType: Id; vCode: string } }
    '/voucher/getVoucherHxList.json': {
      asks: Paging & { shopId: Id; shopType: Id }
      answers: { voucherList?: VoucherWriteOff[] }
    }
    /** What comes with a top-up. */
    '/userBalance/balanceGz.json': {
      asks: { type?: number }
      answers: { voucherList?: VoucherOffer[]; indexList?: LinkItem[] }
    }
    /** The banners of the coupon centre. */
    '/index/getVoucherIndexImgList.json': { asks: { marketId?: Id }; answers: { indexList?: LinkItem[] } }
    '/voucher/addUserVoucher.json': { asks: { vId: Id } }
  }
}
