/*
 * Sells packages that top up a balance, on the platform or at one cinema, with gifts of money,
 * points or vouchers. Buying answers with a payment sheet and leaves the booking to a callback.
 * Both the list and the withdrawal control work on the same `packages`, so a withdrawn package can
 * be neither seen nor bought.
 */
import { type Controls, fen, type Handlers, number, part, refuse } from '../../../core'
import { cinemaOf } from '../../cinema/shows/cinemas'
import { giveVoucher, isOnHand, offerOf } from '../../common/coupons/vouchers'
import { signedIn } from '../../common/people/accounts'
import { move } from '../../common/people/wallet'
import { paymentSheet } from '../../common/world/payments'

/** Amounts are yuan. */
interface Package {
  id: number
  /** Absent for the platform's. */
  cinemaId?: number
  price: number
  /**
   * Given on top of `price`: package 4 costs 300 and adds 320 to the balance.
   */
  zsPrice?: number
  point?: number
  /**
   * The offers from which vouchers are given, one voucher each.
   */
  offerIds?: number[]
}

const packages = part((): Package[] => [
  { id: 1, price: 50 },
  { id: 2, price: 100, zsPrice: 5 },
  { id: 3, price: 200, point: 300 },
  { id: 4, price: 300, zsPrice: 20, point: 300, offerIds: [32] },
  { id: 5, price: 500, zsPrice: 40, point: 500, offerIds: [31] },
  { id: 6, price: 1000, zsPrice: 100, point: 1000, offerIds: [31, 33] },
  { id: 7, price: 2000, zsPrice: 240, point: 2000, offerIds: [31, 32, 33] },
  { id: 11, cinemaId: 1, price: 100, zsPrice: 10, offerIds: [33] },
  { id: 12, cinemaId: 1, price: 300, zsPrice: 45, point: 200, offerIds: [31, 33] },
  { id: 13, cinemaId: 1, price: 500, zsPrice: 100, point: 500 },
  { id: 21, cinemaId: 2, price: 200, zsPrice: 30 },
])

const platformNotes =
  '<p>1. 余额可在商城、餐厅、停车场和售货机使用，长期有效。</p><p>2. 赠送的金额、积分和优惠券在付款后到账。赠送的金额不能购买商城商品。</p>'

/**
 * The platform's packages count as cinema 0, so an id that reads as 0 selects them.
 */
const packagesOf = (cinemaId: unknown) => packages().filter(one => (one.cinemaId ?? 0) === number(cinemaId))

/**
 * Offers that are no longer on hand are left out, both in what the list promises and in what is
 * finally given.
 */
const offersWith = ({ offerIds = [] }: Package) => offerIds.map(offerOf).filter(isOnHand)

/**
 * `voucherList` is null for a package that never had vouchers, but an empty array when none of its
 * offers is on hand.
 */
const packageView = (one: Package) => ({
  id: one.id,
  price: one.price,
  zsPrice: one.zsPrice ?? 0,
  point: one.point ?? 0,
  remarke: one.cinemaId ? cinemaOf(one.cinemaId).chargeNotes : platformNotes,
  voucherList: one.offerIds ? offersWith(one).map(({ title }) => ({ title })) : null,
})

/**
 * Paid and gift money are moved separately, so that the gift stays marked as such. Package 4 books
 * 30000 fen, 2000 fen as a gift, 300 points and a voucher of offer 32 if it is on hand. Points
 * carry no cinema, even when the balance does.
 */
function book(userId: number, bought: Package) {
  const { cinemaId, price, zsPrice, point } = bought
  move(userId, 'balance', fen(price), '充值', { cinemaId })
  if (zsPrice) move(userId, 'balance', fen(zsPrice), '充值赠送', { cinemaId, isGift: true })
  if (point) move(userId, 'points', point, '充值赠送')
  for (const offer of offersWith(bought)) giveVoucher(userId, offer)
}

export const handlers: Handlers = {
  '/balance/getBalanceList.json': ({ params }) => ({
    balanceList: packagesOf(params.createId).map(packageView),
  }),
  '/userBalance/buyBalance.json'(call) {
    const { id: userId } = signedIn(call)
    const bought = packages().find(({ id }) => id === number(call.params.id)) ?? refuse('充值套餐已下架')
    // Nothing is booked at this line; the sheet gets the booking as a callback. It holds the
    // package itself, so withdrawing that package later doesn't stop the booking.
    return { pay: paymentSheet(fen(bought.price), () => book(userId, bought)) }
  },
}

export const controls: Controls = {
  withdrawPackages: {
    label: '下架充值套餐',
    about: '下架这家影院的全部充值套餐；不填 cinemaId 则是平台的',
    example: { cinemaId: 2 },
    run({ params }) {
      // `packagesOf` returns a filtered copy, so removing from the live list while looping skips
      // none.
      for (const one of packagesOf(params.cinemaId)) packages().splice(packages().indexOf(one), 1)
    },
  },
}
