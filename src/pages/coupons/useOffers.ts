import { getCoupon } from '@/backend/mall'
import type { VoucherOffer } from '@/backend/records/coupons'
import { asUser, isSignedIn } from '@/session'
import { useLoaded } from '@/utils/useLoaded'
import { useWrite } from '@/utils/useWrite'

export const isSpent = ({ getFlag, remanent }: VoucherOffer) => getFlag === 'N' || remanent === 0

/** The coupons that a call offers, read at each show, and the taking of one. */
export function useOffers(call: () => Promise<{ voucherList?: VoucherOffer[] }>, thanks: string) {
  const read = async () => (await call()).voucherList ?? []
  const offers = useLoaded(read, { when: 'show' })

  const { act } = useWrite({
    sign: '领取中',
    send: ({ id }: VoucherOffer) => asUser(getCoupon, { vId: id }),
    lookUp: async ({ id }) => (await read()).some(offer => offer.id === id && offer.getFlag === 'N'),
    thanks,
    done(_, { id }) {
      // It is the user's, whether or not the list comes again.
      offers.set((offers.data ?? []).map(offer => (offer.id === id ? { ...offer, getFlag: 'N' } : offer)))
      offers.load()
    },
    failed: offers.load,
  })

  return { offers, receive: (coupon: VoucherOffer) => isSignedIn() && act(coupon) }
}
