/*
 * Lists coupons for a user and lets each user take one of a kind while any remain. Taking one
 * lowers its count and notes the user's key, which the list reads to tell what can still be had.
 */
import { type Handlers, number, part, refuse } from '../../core'
import { signedIn } from '../people/accounts'

/** Offered to those who have ordered. */
const coupons = part(() => [
  { id: 1, type: 1, minusMoney: 50, targetMoney: 500, rang1: '1', rang: 'all', remanent: 200 },
  { id: 2, type: 2, minusMoney: 9.5, targetMoney: 300, rang1: '', rang: 'catalog', remanent: 35 },
  { id: 3, type: 4, minusMoney: 10, targetMoney: 20, rang1: '', rang: 'parking', remanent: 1 },
  { id: 4, type: 1, minusMoney: 100, targetMoney: 999, rang1: '1', rang: 'shop', remanent: 0 },
])

const taken = part(() => new Set<string>())

/**
 * The hyphen keeps user 1 with coupon 12 apart from user 11 with coupon 2.
 */
const key = (userId: number, couponId: number) => `${userId}-${couponId}`

export const couponsFor = (userId: number) =>
  coupons().map(coupon => ({ ...coupon, getFlag: taken().has(key(userId, coupon.id)) ? 'N' : 'Y' }))

export const handlers: Handlers = {
  '/voucher/addUserVoucher.json'(call) {
    const { id: userId } = signedIn(call)
    const coupon = coupons().find(({ id }) => id === number(call.params.vId)) ?? refuse('优惠券不存在')
    // Asked before the count, so whoever took the last one hears that they have it.
    if (taken().has(key(userId, coupon.id))) refuse('您已领取过该优惠券')
    if (!coupon.remanent) refuse('优惠券已抢空')
    coupon.remanent--
    taken().add(key(userId, coupon.id))
  },
}
