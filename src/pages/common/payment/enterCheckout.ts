import type { Id } from '@/backend/records/basics'
import type { GoodsListInfo } from '@/backend/records/mall/checkout'
import { openPage } from '@/host'
import { commit } from '@/session'

/** What is bought, other than one goods at its usual price. */
export type CheckoutMode =
  | { cartFlag: true }
  | { isMeal: true; activityFlag: 1 }
  /** With `groupFlag` that group is joined; without, a new one is opened. */
  | { teamPayFlag: true; groupFlag?: string }
  | { memberGoodsId: Id }
  | { winningId: Id }

/** The one way into the mall's checkout. */
export function enterCheckout(goods: GoodsListInfo, mode?: CheckoutMode) {
  commit('setGoodsListIno', goods)
  openPage('/packagesC/sureOrder/main', mode)
}
