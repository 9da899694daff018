import type { Id, Paging } from '../basics'
import type { Voucher, VoucherOffer } from '../common/coupons'

/** A shop that gives vouchers away: `type` "1" is a restaurant, "2" a supplier. */
export interface Giver {
  sId: string
  type: string
}

declare module '../../calls' {
  interface Calls {
    '/voucher/getMyGiveVoucher.json': { asks: Giver & Paging; answers: { voucherList?: VoucherOffer[] } }
    '/voucher/getVoucherGive.json': {
      asks: Giver & { vId: Id }
      answers: { voucherGive?: { surplusNum?: number | string } }
    }
    /** Here `surplusNum` is how many to give; `phone` may hold several numbers, joined by ",". */
    '/voucher/sendUserVoucher.json': { asks: Giver & { vId: Id; phone: string; surplusNum: number } }
    '/voucher/getMyGiveVoucherRecord.json': {
      asks: Giver & { status?: string; phone?: string }
      answers: { voucherList?: (Omit<Voucher, 'id'> & { userPhone?: string })[] }
    }
  }
}
