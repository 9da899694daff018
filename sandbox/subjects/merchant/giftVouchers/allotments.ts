/** The vouchers that a shop may give away, and those that it has given. */
import { type Call, type Controls, type Handlers, number, page, part, refuse, text } from '../../../core'
import { giveVoucher, offerOf, offerView, vouchers, voucherView } from '../../common/coupons/vouchers'
import { shopOf } from '../../common/malls/shops'
import { byPhone } from '../../common/people/accounts'
import { personOf } from '../../common/people/passersBy'
import { postAt } from '../staff/members'

const rows: [shopId: number, vId: number, left: number][] = [
  [201, 21, 20],
  [201, 31, 3],
  [201, 33, 10],
  [301, 22, 6],
  [401, 11, 30],
  [401, 12, 8],
]

/**
 * Makes separate objects from the rows, because giving and allotting change `left` in place.
 */
const allotments = part(() => rows.map(([shopId, vId, left]) => ({ shopId, vId, left })))

/** The shop that gave each held voucher. */
const givers = part((): Record<number, number> => ({ 10121: 201, 12133: 201, 12111: 401, 12122: 301 }))

/** A shop is known only under the `type` of its own side. */
function giver(call: Call) {
  // The shop is taken from the post found for this call, and all handlers here go through this
  // step before they touch any allotment.
  const shop = shopOf(postAt(call, call.params.sId).shopId)
  return shop.type === number(call.params.type) ? shop.id : refuse('店铺类型不正确')
}

const findAllotment = (shopId: number, vId: unknown) =>
  allotments().find(one => one.shopId === shopId && one.vId === number(vId))

/**
 * Refuses a wrong shop type first, then a voucher that the shop has no allotment of.
 */
const allotmentIn = (call: Call) => findAllotment(giver(call), call.params.vId) ?? refuse('该优惠券不可赠送')

export const handlers: Handlers = {
  '/voucher/getMyGiveVoucher.json'(call) {
    const shopId = giver(call)
    const own = allotments().filter(one => one.shopId === shopId)
    return { voucherList: page(own, call.params).dataList.map(({ vId }) => offerView(offerOf(vId))) }
  },
  '/voucher/getVoucherGive.json': call => ({ voucherGive: { surplusNum: allotmentIn(call).left } }),
  /** Each number gets the whole count, or nobody gets any. */
  '/voucher/sendUserVoucher.json'(call) {
    const allotment = allotmentIn(call)
    const offer = offerOf(allotment.vId)
    const count = number(call.params.surplusNum)
    // Commas of either width and white space separate the numbers, and the set drops repeats, so a
    // number entered twice is served once. Input without any number is refused.
    const phones = new Set(text(call.params.phone).match(/[^,，\s]+/g) ?? refuse('请输入用户手机号码'))
    // All numbers are looked up before anything is given, so a single unregistered one stops the
    // whole request.
    const customers = [...phones].map(phone => byPhone(phone) ?? refuse(`${phone}还没有注册`))
    if (!Number.isInteger(count) || count < 1) refuse('赠送数量不正确')
    // Both the shop's allotment and the offer's own stock set the limit. Giving 3 each to 4
    // customers takes 12, which is refused with 20 allotted but only 10 in stock.
    if (count * customers.length > Math.min(allotment.left, offer.remanent)) refuse('可赠送的优惠券不足')
    // Every new voucher's id is noted under its shop; the record list below finds gifts by that
    // note alone.
    for (const { id } of customers)
      for (let given = 0; given < count; given++) givers()[giveVoucher(id, offer).id] = allotment.shopId
    // Cannot fall below zero, as the total was compared with `left` above.
    allotment.left -= count * customers.length
  },
  '/voucher/getMyGiveVoucherRecord.json'(call) {
    const shopId = giver(call)
    const { status, phone } = call.params
    // Setting `id` to undefined after the spread keeps the voucher's id out of the JSON answer. An
    // empty `status` keeps all, and `phone` may be any part of a number.
    const given = vouchers()
      .filter(({ id }) => givers()[id] === shopId)
      .map(held => ({ ...voucherView(held), id: undefined, userPhone: text(personOf(held.userId).phone) }))
      .filter(one => (!status || one.status === number(status)) && one.userPhone.includes(text(phone)))
    return { voucherList: given }
  },
}

export const controls: Controls = {
  allotVouchers: {
    label: '分配赠券',
    about: '商场定下一家店铺还可以赠送多少张某种优惠券',
    example: { shopId: 201, vId: 32, left: 50 },
    run({ params }) {
      // The shop and the offer are looked up first, and their own ids are stored rather than the
      // raw parameters.
      const allotment = {
        shopId: shopOf(params.shopId).id,
        vId: offerOf(params.vId).id,
        left: number(params.left),
      }
      // The count is replaced, not added to: 50 over a present 20 leaves 50. Updating the present
      // entry keeps one per shop and voucher, which `findAllotment` relies on.
      const present = findAllotment(allotment.shopId, allotment.vId)
      if (present) present.left = allotment.left
      else allotments().push(allotment)
    },
  },
}

export const panelTitle = '赠送优惠券'
