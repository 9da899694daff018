/*
 * Lets a signed-in user turn a printed code into a voucher, while the panel reads the same list of
 * codes to show which ones are used up.
 */
import { type Handlers, type Panel, part, refuse, type Samples, text } from '../../../core'
import { table } from '../../../markup'
import { giveVoucher, offerOf } from '../../common/coupons/vouchers'
import { customerPhone, signedIn } from '../../common/people/accounts'

/** Printed codes, each good for one voucher, once. */
const codes = part(() => [
  { code: 'WELCOME15', offerId: 31, isUsed: false },
  { code: 'SNACK2', offerId: 32, isUsed: false },
  { code: 'PARK5', offerId: 33, isUsed: false },
])

export const handlers: Handlers = {
  '/voucher/exchangeUserVoucher.json'(call) {
    const { id } = signedIn(call)
    // The codes are kept in capitals, so the input is raised to match: welcome15 finds WELCOME15.
    const typed = text(call.params.vCode).toUpperCase()
    const printed = codes().find(({ code }) => code === typed) ?? refuse('兑换码不存在')
    if (printed.isUsed) refuse('该兑换码已兑换')
    giveVoucher(id, offerOf(printed.offerId))
    // Marked last, so that a refusal or error while the voucher is looked up or given leaves the
    // code usable. Later attempts stop at the check above, whoever makes them.
    printed.isUsed = true
  },
}

export const panelTitle = '会员的优惠券'

export const panel: Panel = {
  兑换码: () =>
    table(
      ['兑换码', '优惠券', '状态'],
      codes().map(({ code, offerId, isUsed }) => [
        code,
        offerOf(offerId).title,
        isUsed ? '已兑换' : '可兑换',
      ]),
    ),
}

export const samples: Samples = () =>
  ['/pages/coupon/main', '/packagesD/coupon/main?hotId=1', '/pages/getCoupon/main?hotId=1'].map(address => ({
    address,
    phone: customerPhone,
  }))
