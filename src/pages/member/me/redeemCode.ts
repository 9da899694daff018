import { exchangeUserVoucher, myCoupon } from '@/backend/mall'
import { voucherStatus } from '@/backend/records/common/coupons'
import { ignoreFailed, Refused } from '@/backend/reply'
import { hideToast } from '@/host'
import { asUser } from '@/session'

async function heldIds() {
  const { voucherList = [] } = await asUser(myCoupon, { status: voucherStatus.unused, type: '', curPage: 1 })
  return voucherList.map(({ id }) => id).join()
}

/** What the user held before a code was sent, until its ending is known. */
const heldBefore = new Map<string, string | undefined>()

/** Redeems a code. One that had no answer may be refused because it has brought its coupon then. */
export async function redeemCode(vCode: string) {
  const isAgain = heldBefore.has(vCode)
  const held = isAgain ? heldBefore.get(vCode) : await heldIds().catch(ignoreFailed)
  heldBefore.set(vCode, held)
  try {
    await asUser(exchangeUserVoucher, { vCode })
  } catch (problem) {
    if (!(problem instanceof Refused)) throw problem
    if (!isAgain) heldBefore.delete(vCode)
    if (!isAgain || held === undefined || (await heldIds()) === held) throw problem
    hideToast()
  }
  heldBefore.delete(vCode)
  return true
}
