import { watch } from 'vue'
import { countUserBalance, getSysConfig, getUserDiscount, myPoint } from '@/backend/mall'
import { dataOf, noneIfRefused } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { asUser, refreshUser } from '@/session'
import { Div, Sub } from '@/utils/decimals'
import type { CheckoutSettings } from './checkoutSettings'
import { toMoney } from './deductions'

/** What the server refuses to tell counts as none, and the payment goes on without it. */
async function readWallet(settings: CheckoutSettings) {
  const { orderType, memberRate } = settings
  const rangId = settings.rangId?.()
  const rulesAsked = settings.sysConfig ?? { shopId: rangId, orderType }
  const [points, purse, rules, card] = await Promise.all([
    asUser(myPoint).catch(noneIfRefused),
    asUser(countUserBalance, { orderType, rangId }).catch(noneIfRefused),
    settings.pointRules ? undefined : dataOf(getSysConfig(rulesAsked)).catch(noneIfRefused),
    memberRate && asUser(getUserDiscount).catch(noneIfRefused),
    settings.phone && refreshUser().catch(noneIfRefused),
  ])
  return {
    userJifen: points?.point ?? 0,
    mybalance: toMoney(purse?.balance),
    refused: { points: !points || !(rules ?? settings.pointRules), balance: !purse },
    rules,
    /** The share that the member's card takes off: 0.05 for a card of 9.5. */
    disCount: card?.disCount ? Sub(1, Div(card.disCount, 10), 3) : 0,
  }
}

/** The user's points, balance and member rate, read as soon as it is known where they are spent. */
export function useWallet(settings: CheckoutSettings) {
  const wallet = useLoaded(() => readWallet(settings), { when: 'asked', pullDown: false })
  const place = () => (settings.rangId ? settings.rangId() : '')
  watch(place, known => known === undefined || wallet.restart(), { immediate: true })
  return wallet
}
