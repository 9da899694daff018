/*
 * Lists sample addresses for voucher verification; the last takes its code from user 121's first
 * voucher when called.
 */
import { at, type Samples } from '../../../core'
import { vouchersOf } from '../../common/coupons/vouchers'

export const samples: Samples = () => [
  { address: '/packagesD/EwmCancel/main?shopId=201' },
  { address: '/packagesD/EwmInHand/main?shopId=201' },
  { address: '/packagesG/checkVoucherList/main?shopId=201&type=1' },
  { address: `/packagesG/checkVoucherDetail/main?type=2&shopId=401&vCode=${at(vouchersOf(121), 0).vCode}` },
]
