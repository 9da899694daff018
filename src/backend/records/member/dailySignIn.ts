import type { Flag } from '../basics'
import type { Voucher } from '../common/coupons'

/** A day of the running streak. */
export interface SignedDay {
  /** Its place in the streak, 1 to 7. */
  signNum: number
  jifen: number
}

export interface SignInState {
  /** Whether the user has signed in today. */
  flag?: Flag
  /** All points that signing in has earned. */
  point?: number
  /** The newest day comes first. */
  userSignList?: SignedDay[]
}

export interface SignInReward {
  /** Without the seventh day's bonus. */
  jifen?: number
  userVoucherList?: Voucher[]
}

declare module '../../calls' {
  interface Calls {
    '/usersign/userSignInfo.json': { answers: SignInState }
    '/usersign/userSign.json': { answers: SignInReward }
    '/usersign/getUserSignList.json': { answers: { dataList?: { createTime: string; jifen: number }[] } }
  }
}
