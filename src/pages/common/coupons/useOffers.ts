import { getCoupon } from '@/backend/mall'
import type { VoucherOffer } from '@/backend/records/common/coupons'
import { useLoaded } from '@/composables/useLoaded'
import { useWrite } from '@/composables/useWrite'
import { appEvent } from '@/host'
import { asUser, isSignedIn } from '@/session'

interface OfferChange {
  id: number
  known: Partial<VoucherOffer>
}

/** What has become of an offer: all cards that show it follow, also those on the pages below. */
export const offerChanged = appEvent<OfferChange>()

export const withOfferChange = (offers: VoucherOffer[], { id, known }: OfferChange) =>
  offers.map(offer => (offer.id === id ? { ...offer, ...known } : offer))

/** Whether the user may still receive it: the server says "Y", or "-1". */
export const isClaimable = ({ getFlag = '' }: VoucherOffer) => ['Y', '-1'].includes(getFlag)

export const isSpent = ({ getFlag, remanent }: VoucherOffer) => getFlag === 'N' || remanent === 0

interface Offering {
  /** Reads the coupons on offer. */
  read(): Promise<VoucherOffer[] | undefined>
  /** Shows how they stand now. */
  reload(): unknown
  doneText: string
}

/** Takes one of the coupons on offer. */
export function useReceiving({ read, reload, doneText }: Offering) {
  const { act } = useWrite({
    key: ({ id }: VoucherOffer) => id,
    loadingText: '领取中',
    send: ({ id }: VoucherOffer) => asUser(getCoupon, { vId: id }),
    lookUp: async ({ id }) => (await read())?.some(offer => offer.id === id && offer.getFlag === 'N'),
    doneText,
    done(_, { id }) {
      // It is the user's, whether or not the offers can be read again.
      void offerChanged.emit({ id, known: { getFlag: 'N' } })
      void reload()
    },
    failed: reload,
  })
  return act
}

/** The coupons that a call offers, read at each show, and the taking of one. */
export function useOffers(call: () => Promise<{ voucherList?: VoucherOffer[] }>, doneText: string) {
  const read = async () => (await call()).voucherList ?? []
  const offers = useLoaded(read, { when: 'show' })
  const receive = useReceiving({ read, reload: offers.load, doneText })
  offerChanged.on(change => offers.data && offers.set(withOfferChange(offers.data, change)))

  return { offers, receive: (coupon: VoucherOffer) => isSignedIn() && receive(coupon) }
}
