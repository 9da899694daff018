/** The vouchers that users hold. One is used while an order that stands names it, or once it is written off. */
import {
  couponTypes,
  type Voucher as HeldVoucher,
  type VoucherOffer,
  voucherStatus,
} from '../../../../src/backend/records/common/coupons'
import { codeAddress } from '../../../codes'
import {
  type Controls,
  day,
  daysAgo,
  fen,
  type Handlers,
  newId,
  now,
  number,
  part,
  refuse,
  sum,
} from '../../../core'
import { findListed } from '../malls/directory'
import { ordersOf } from '../orders/ledger'
import { isClosed, type Order } from '../orders/record'
import { accountIn, signedIn } from '../people/accounts'
import { passerBy } from '../people/passersBy'
import { mealScopesOf, type Offer, offers, type Scope, scopes } from './voucherOffers'

/**
 * `offer` is the shared object from `offers()`, not a copy. `hasTaken` compares it by identity,
 * and a change to its stock shows through every voucher that holds it.
 */
export interface Voucher {
  id: number
  userId: number
  offer: Offer
  vCode: string
  createTime: Date
  /** Used without an order, at a shop's counter or elsewhere. */
  writtenOff?: { time: Date; shopId?: number }
}

export const offerOf = (id: unknown) =>
  offers().find(offer => offer.id === number(id)) ?? refuse('优惠券不存在')

/** What a shop hands out now, or without `shopId` the mall. */
export const offersOf = (shopId?: number) =>
  offers().filter(offer => offer.shopId === shopId && !offer.cinemaId && offer.end > now())

/**
 * The code is 8800 and the id padded to eight digits: 12115 gives 880000012115.
 */
const voucher = (id: number, userId: number, offer: Offer, createTime: Date): Voucher => ({
  id,
  userId,
  offer,
  createTime,
  vCode: `8800${String(id).padStart(8, '0')}`,
})

/** The offers that each user has taken; a held one's id is user × 100 + offer. */
const taken = { 101: [11, 14, 21, 31, 32, 33, 34], 121: [11, 12, 14, 15, 21, 22, 31, 32, 33, 34], 123: [32] }

/**
 * Keyed by voucher id, with the shop as value: 12115 is offer 15 of user 121, written off at shop
 * 403.
 */
const writtenOffAt: Record<number, number> = { 12115: 403, 12122: 301 }

/** What the first restaurant and the first supplier have taken at their counters, one a day. */
const takenAtCounter = (shopId: number, offerId: number) =>
  Array.from(
    { length: 12 },
    (_, nth): Voucher => ({
      ...voucher(shopId * 100 + 50 + nth, passerBy(nth), offerOf(nth % 3 ? offerId : 31), daysAgo(20)),
      writtenOff: { time: daysAgo(nth + 1, 11 + (nth % 9), nth * 4), shopId },
    }),
  )

/**
 * Joins the users' vouchers with those spent at two counters. The latter have ids 20150 to 20161
 * and 40150 to 40161, apart from the users' own, which run from 10111 to 12332.
 */
export const vouchers = part(() =>
  Object.entries(taken)
    .flatMap(([user, offerIds]) =>
      offerIds.map((offerId): Voucher => {
        // User 121 and offer 11 give 12111. The ids stay distinct only while the offers listed in
        // `taken` are numbered below 100.
        const id = number(user) * 100 + offerId
        const shopId = writtenOffAt[id]
        const writtenOff = shopId ? { time: daysAgo(4), shopId } : undefined
        return { ...voucher(id, number(user), offerOf(offerId), daysAgo(10)), writtenOff }
      }),
    )
    .concat(takenAtCounter(201, 21), takenAtCounter(401, 11)),
)

export const vouchersOf = (userId: number) => vouchers().filter(one => one.userId === userId)

/**
 * The status is worked out on each call and not stored, so closing an order gives its voucher
 * back, unless it is also written off. `apartFrom` is compared by identity and must be the
 * ledger's own object, not a copy.
 */
export function statusOf({ id, userId, offer, writtenOff }: Voucher, apartFrom?: Order) {
  const isSpent = ordersOf(userId).some(
    order => order !== apartFrom && order.voucherIds.includes(id) && !isClosed(order),
  )
  // Used is tested before expired, so a spent voucher still reads as used after its end date. One
  // that comes back from a closed order too late reads as expired.
  if (writtenOff || isSpent) return voucherStatus.used
  return offer.end < now() ? voucherStatus.expired : voucherStatus.unused
}

/** The user's own unused voucher; the order `forOrder` may hold it already. */
export function usableVoucher(userId: number, id: unknown, forOrder?: Order) {
  // The search covers only this user's vouchers, so another user's id is refused like an unknown
  // one.
  const held = vouchersOf(userId).find(one => one.id === number(id)) ?? refuse('优惠券不存在')
  const state = statusOf(held, forOrder)
  if (state !== voucherStatus.unused) refuse(state === voucherStatus.used ? '优惠券已使用' : '优惠券已过期')
  return held
}

/** Without `shopId`, whether it holds across shops. */
export const holdsAt = (offer: Offer, scope: Scope, shopId?: number) =>
  offer.scopes.includes(scope) && (offer.rang !== 'shop' || offer.shopId === shopId)

/**
 * Works in fen. A rate is tenths of the price still to pay: 9 on 60,000 fen leaves 54,000 and
 * takes off 6,000, which a `maxMinus` of 50 yuan cuts to 5,000. Without `maxMinus` the limit is
 * Infinity and has no effect.
 */
function takenOff({ type, minusMoney, maxMinus = Infinity }: Offer, amount: number) {
  const off = type === couponTypes.rate ? amount - Math.round((amount * minusMoney) / 10) : fen(minusMoney)
  return Math.min(off, maxMinus * 100)
}

/** What vouchers together take off an amount in fen; refuses those that may not be used so. */
export function worth(chosen: Voucher[], amount: number, where?: { scope: Scope; shopId?: number }) {
  // Compares the voucher objects, so two different vouchers of the same offer pass while one
  // voucher named twice doesn't.
  if (new Set(chosen).size < chosen.length) refuse('优惠券不能重复使用')
  for (const { offer } of chosen) {
    // Without `where` the place isn't checked, though the other rules still hold.
    if (where && !holdsAt(offer, where.scope, where.shopId)) refuse(`${offer.title}不适用于该订单`)
    // Each threshold is held against the full amount, not against what earlier vouchers leave, so
    // the order of the vouchers doesn't matter.
    if (amount < fen(offer.targetMoney)) refuse(`${offer.title}未达到使用门槛`)
    if (offer.exclusive && chosen.length > 1) refuse(`${offer.title}不能与其他优惠券同时使用`)
  }
  // The sum can't exceed the amount, so the price never falls below 0: 8 yuan off an amount of 500
  // fen takes off 500, not 800.
  return Math.min(
    amount,
    sum(chosen, ({ offer }) => takenOff(offer, amount)),
  )
}

/** Whether a copy can still be handed out. */
export const isOnHand = ({ remanent, end }: Offer) => remanent > 0 && end > now()

/** Hands out one copy, however many the user has. */
export function giveVoucher(userId: number, offer: Offer) {
  if (offer.end < now()) refuse('优惠券已过期')
  if (!offer.remanent) refuse('优惠券已抢空')
  // Reached only after both refusals, so a failed call uses up no copy. The count is lowered on
  // the shared offer, and lists built afterwards show it.
  offer.remanent--
  const given = voucher(newId(), userId, offer, now())
  // Put in front, so that the user's newest voucher is listed first. This needs `vouchers()` to
  // return the same array each time.
  vouchers().unshift(given)
  return given
}

/**
 * Counts vouchers in any state, so one that is used or expired still marks the offer as taken.
 * Without a user nothing matches, and `offerView` answers "Y".
 */
const hasTaken = (userId: number | undefined, offer: Offer) =>
  vouchers().some(one => one.userId === userId && one.offer === offer)

const rules = ({ title, exclusive }: Offer) =>
  `<p>${title}，${exclusive ? '不可' : '可'}与其他优惠券同时使用。</p><p>不兑现，不找零；整单退款后退回。</p>`

/**
 * One flag for each entry of `scopes`, in that order. Parking isn't among them, so an offer for
 * parking alone gives four zeros.
 */
const scopeFlags = (offer: Offer) => scopes.map(scope => (offer.scopes.includes(scope) ? 1 : 0))

/**
 * The flags are strings here but numbers in `voucherView`. An offer without a listed shop falls
 * back to the chain's name and logo.
 */
export function offerView(offer: Offer, userId?: number): VoucherOffer {
  const { id, title, type, minusMoney, targetMoney, rang, remanent, allNum } = offer
  const shop = findListed(offer.shopId)
  const [rang1, rang2, rang3, rang4] = scopeFlags(offer).map(String)
  return {
    id,
    title,
    type,
    minusMoney,
    targetMoney,
    rang,
    remanent,
    allNum,
    showTitle: shop?.name ?? 'Orvessa',
    imgUrl: shop?.logoUrl ?? '/oss/static/logo.png',
    rang1,
    rang2,
    rang3,
    rang4,
    rang3Ext: mealScopesOf(offer).join(),
    startTime: day(offer.start),
    endTime: day(offer.end),
    vDesc: rules(offer),
    getFlag: hasTaken(userId, offer) ? 'N' : 'Y',
  }
}

export function voucherView(held: Voucher): HeldVoucher {
  const { id, vCode, offer } = held
  const [vRang1, vRang2, vRang3, vRang4] = scopeFlags(offer)
  return {
    id,
    vCode,
    vId: offer.id,
    title: offer.title,
    vType: offer.type,
    status: statusOf(held),
    price: offer.minusMoney,
    summary: offer.targetMoney,
    maxMinus: offer.maxMinus,
    vRang: offer.rang,
    vRang1,
    vRang2,
    vRang3,
    vRang4,
    overFlag: offer.exclusive ? 1 : 0,
    starttime: day(offer.start),
    overtime: day(offer.end),
    vDesc: rules(offer),
    vRangExt: offer.rang === 'shop' ? String(offer.shopId) : undefined,
    qrCode: codeAddress('qr', vCode),
  }
}

export const handlers: Handlers = {
  '/voucher/addUserVoucher.json'(call) {
    const { id: userId } = signedIn(call)
    const offer = offerOf(call.params.vId)
    // The limit of one per user is kept here and not in `giveVoucher`, so the control below can
    // give a user the same offer again.
    if (hasTaken(userId, offer)) refuse('您已领取过该优惠券')
    giveVoucher(userId, offer)
  },
}

export const panelTitle = '优惠券'

export const controls: Controls = {
  giveVoucher: {
    label: '发优惠券',
    about: '给用户发一张优惠券',
    example: { phone: '13800000001', vId: 12 },
    run({ params }) {
      const { id, vCode } = giveVoucher(accountIn(params).id, offerOf(params.vId))
      return { id, vCode }
    },
  },
}
