import {
  type CouponType,
  couponTypes,
  type Voucher,
  type VoucherOffer,
} from '@/backend/records/common/coupons'

export interface Wording {
  /**
   * "flags" names every place whose flag is set, and says "通用" for all or none; "named" says nothing for none;
   * "list" names them but for the cinema; "kind" serves records that may have the mall's flag alone, which then stands
   * beside catering or parking.
   */
  scope?: keyof typeof scopes
  /** Other words for a range, or words for another one; `none` stands for a coupon that names no range. */
  ranges?: Record<string, string>
  /** Other words for the least that must be spent. */
  threshold?: (least: number, off: number) => string
  /** Stands before the range in the picker. */
  tag?: string
  /** Between its first day and its last. */
  until?: string
}

/** What has become of a held coupon that can't be used any more, by its `status`. */
export const spentWords: Record<number, string> = { 2: '已使用', 3: '已过期', 4: '已使用' }

interface Kind {
  /** Where the coupon counts, while no flag says more. */
  place: string
  /** It takes off a share, not an amount. */
  isRate?: boolean
}

/** The server may know more types than the app. */
const kinds: Record<number, Kind | undefined> = {
  [couponTypes.amountOff]: { place: '餐饮' },
  [couponTypes.rate]: { place: '餐饮', isRate: true },
  [couponTypes.parking]: { place: '停车' },
} satisfies Record<CouponType, Kind>

type Held = Omit<Voucher, 'id'>
type Offered = Pick<VoucherOffer, 'type'> & Partial<VoucherOffer>

const places = ['商城', '售货机', '餐饮', '影院']

const usualRanges: Record<string, string> = {
  all: '全部可用',
  catalog: '指定类别可用',
  goods: '指定商品可用',
  shop: '指定店铺可用',
}

/** A held coupon has the same facts as an offered one, under other names. */
const asOffer = (held: Held): Offered => ({
  type: held.vType,
  minusMoney: held.price,
  targetMoney: Number(held.summary ?? 0),
  rang: held.vRang ?? held.rang,
  rang1: held.vRang1,
  rang2: held.vRang2,
  rang3: held.vRang3,
  rang4: held.vRang4,
  startTime: held.starttime,
  endTime: held.overtime,
})

function placesOf({ type, rang1, rang2, rang3, rang4 }: Offered) {
  if (type === couponTypes.parking) return ['停车']
  const flags = kinds[type] ? [rang1, rang2, rang3, rang4] : []
  return places.filter((_, nth) => Number(flags[nth]) === 1)
}

function namedPlaces(offer: Offered) {
  const named = placesOf(offer)
  return named.length === places.length ? '通用' : named.join('|')
}

const scopes = {
  flags: (offer: Offered) => namedPlaces(offer) || '通用',
  named: namedPlaces,
  list: (offer: Offered) => placesOf({ ...offer, rang4: 0 }).join('、'),
  kind(offer: Offered) {
    const { type, rang1, rang2, rang3, rang4 } = offer
    const hasAllFlags = [rang2, rang3, rang4].some(flag => flag !== undefined)
    const named = hasAllFlags && type !== couponTypes.parking && namedPlaces(offer)
    if (named) return named
    const { place = '' } = kinds[type] ?? {}
    return place && Number(rang1) === 1 ? `${place}|商城` : place
  },
}

/** What a coupon says, whether it is held or offered. One of an unknown type names no amount. */
export function couponWords(coupon: Held | Offered, wording: Wording = {}) {
  const { scope = 'flags', ranges, threshold = least => `满${least}可用`, until = '-' } = wording
  const offer = 'vType' in coupon ? asOffer(coupon) : coupon
  const { type, minusMoney = 0, targetMoney = 0, startTime, endTime } = offer
  const kind = kinds[type]
  const isRate = Boolean(kind?.isRate)
  const ifKnown = (words: string) => (kind ? words : '')
  const days = [startTime && endTime ? startTime + until : startTime, endTime].filter(Boolean)
  return {
    /** Drawn before "折" for a rate, else after "￥". */
    figure: ifKnown(String(minusMoney)),
    isRate,
    threshold: ifKnown(threshold(targetMoney, minusMoney)),
    rule: ifKnown(isRate ? `满${targetMoney}打${minusMoney}折` : `满${targetMoney}减${minusMoney}`),
    scope: scopes[scope](offer),
    range: { ...usualRanges, ...ranges }[offer.rang ?? 'none'] ?? '',
    validity: days.join(''),
    /** The same in parts, between which a narrow line may break. */
    days,
  }
}
