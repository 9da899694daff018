import { computed, shallowRef, watch } from 'vue'
import { getCoupon, getVoucher } from '@/backend/mall'
import type { VoucherOffer } from '@/backend/records/common/coupons'
import { ignoreFailed, whenRefused } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { toast } from '@/host'
import { asUser, isSignedIn } from '@/session'
import { offerChanged } from './useOffers'

/** The share of copies that are taken, in percent: "33.33", or "100" when none is left. */
export function progressOf({ allNum = 0, remanent = 0 }: VoucherOffer) {
  const hasCopies = allNum > 0 && remanent > 0
  return hasCopies ? (((allNum - remanent) / allNum) * 100).toFixed(2) : '100'
}

/** For the card of one offer: `receive` claims it, and `offer` shows what has become of it since. */
export function useClaim<Offer extends VoucherOffer>(given: () => Offer, { refusedText = '' } = {}) {
  const learnt = shallowRef<Partial<VoucherOffer>>()
  watch(given, () => (learnt.value = undefined))

  const tell = (known: Partial<VoucherOffer>) => void offerChanged.emit({ id: given().id, known })
  offerChanged.on(({ id, known }) => {
    if (id === given().id) learnt.value = { ...learnt.value, ...known }
  })

  const read = async () => (await asUser(getVoucher, { id: given().id })).voucher

  async function readAgain() {
    const fresh = await read().catch(ignoreFailed)
    if (fresh) tell({ getFlag: fresh.getFlag, remanent: fresh.remanent, allNum: fresh.allNum })
  }

  const tellRefusal = whenRefused(({ message }) => {
    if (refusedText) toast([refusedText, message].filter(Boolean).join('：'))
  })

  const { act, busy } = useWrite({
    loadingText: '领取中',
    send: () => asUser(getCoupon, { vId: given().id }).catch(tellRefusal),
    lookUp: async () => (await read())?.getFlag === 'N',
    doneText: '领取成功',
    done() {
      // It is the user's, whether or not it can be read again.
      tell({ getFlag: 'N' })
      return readAgain()
    },
    failed: readAgain,
  })

  return {
    offer: computed((): Offer => ({ ...given(), ...learnt.value })),
    receive: () => isSignedIn() && act(),
    busy,
  }
}
