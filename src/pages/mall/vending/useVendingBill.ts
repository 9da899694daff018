/*
 * Gathers what a signed-in user can take off a machine's amount and keeps the resulting figures up
 * to date. The member data load first; until they are there, `figures` is undefined and nothing
 * can be charged. After that a change of a switch or of the coupons recalculates the figures
 * without asking the server again.
 */
import { computed, reactive, shallowRef } from 'vue'
import { confirmCoupon, countUserBalance, getSysConfig, myCoupon, myPoint } from '@/backend/mall'
import { dataOf, Failed, needed, Refused } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { onShow } from '@/host'
import { deduct } from '@/pages/common/payment/deductions'
import { asUser, getters, refreshUser } from '@/session'
import { userAutoLogin } from '@/session/mallSignIn'
import { further } from '@/utils/paging'
import { isPaid, type MachineOrder } from './machineOrder'

export type VendingBill = ReturnType<typeof useVendingBill>

/** Where the server will not say what points are worth, the purchase goes on without them. */
const readPointRules = () =>
  dataOf(getSysConfig({})).catch(problem => {
    // Only a refusal is swallowed; a lost connection still fails the whole load, so that it can be
    // repeated.
    if (!(problem instanceof Refused)) throw problem
  })

async function fetchMember(order: MachineOrder) {
  if (!getters.getToken() && !(await userAutoLogin())) throw new Failed('登录后才能支付')
  // One failure rejects the whole group, so the bill never shows half of the figures.
  // `refreshUser` is awaited for its effect alone.
  const [{ point }, { balance }, rules, paid] = await Promise.all([
    asUser(myPoint),
    asUser(countUserBalance, { orderType: 4, rangId: '' }),
    readPointRules(),
    isPaid(order),
    refreshUser(),
  ])
  return { points: { ...rules, owned: Number(point ?? 0), extraPoint: true }, mybalance: balance ?? 0, paid }
}

/** What the user has and has chosen to take off a machine's amount, and what that leaves to pay. */
export function useVendingBill(order: MachineOrder) {
  const member = useLoaded(() => fetchMember(order))
  const switches = reactive({ jifenState: true, balanceState: true })
  const coupons = shallowRef<{ ids: number[]; vPrice?: number }>({ ids: [] })

  const figures = computed(
    () =>
      member.data &&
      deduct({
        amount: order.payMoney,
        coupon: coupons.value.vPrice,
        points: { ...member.data.points, on: switches.jifenState },
        balance: { owned: member.data.mybalance, on: switches.balanceState },
      }),
  )

  const listCoupons = async (curPage: number) =>
    (await asUser(myCoupon, { status: '1', vType: '', vRang2: '1', ...further(curPage) })).voucherList

  async function applyCoupons(ids: number[]) {
    // An empty choice needs no server and is worth 0. Ids and value are replaced together after
    // the answer, so a refused choice leaves the earlier coupons in force.
    const { vPrice } = ids.length
      ? await asUser(confirmCoupon, { totalPrice: order.payMoney, vIds: ids.join() })
      : { vPrice: 0 }
    coupons.value = { ids, vPrice: needed(vPrice) }
  }

  // For a visitor who comes back from signing in.
  onShow(() => member.failure && getters.getToken() && member.load())

  return { order, member, switches, coupons, figures, listCoupons, applyCoupons }
}
