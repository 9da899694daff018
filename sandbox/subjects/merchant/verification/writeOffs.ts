/** A customer shows a voucher at the counter, and the shop writes it off. */
import { Bare, type Handlers, moment, now, number, page, refuse, text } from '../../../core'
import { holdsAt, usableVoucher, vouchers, vouchersOf, voucherView } from '../../common/coupons/vouchers'
import { shopTypes } from '../../common/malls/shops'
import { signedIn } from '../../common/people/accounts'
import { personOf } from '../../common/people/passersBy'
import { ownShop } from '../home/home'

const unknown = () => refuse('优惠券不存在')

/**
 * Searches everybody's vouchers, since the one who scans a code is not its holder. Spaces around
 * the code are ignored.
 */
const withCode = (vCode: unknown) => vouchers().find(one => one.vCode === text(vCode).trim()) ?? unknown()

export const handlers: Handlers = {
  /** By its code for whoever is shown it, by its id for its holder. `cyFlag` marks the mall's own for meals. */
  '/voucher/getUserVoucher.json'(call) {
    const own = vouchersOf(signedIn(call).id)
    const { id, vCode } = call.params
    // An id takes precedence over a code and is sought among the caller's own vouchers only.
    const held = id ? (own.find(one => one.id === number(id)) ?? unknown()) : withCode(vCode)
    return { UserVoucher: voucherView(held), cyFlag: !held.offer.shopId && holdsAt(held.offer, 'meals') }
  },
  '/voucher/hxVoucher.json'(call) {
    const shop = ownShop(call, call.params.shopId)
    const { userId, id } = withCode(call.params.vCode)
    // Checked against the holder found through the code, not against the signed-in caller, who
    // acts for the shop.
    const held = usableVoucher(userId, id)
    if (!holdsAt(held.offer, shop.type === shopTypes.restaurant ? 'meals' : 'goods', shop.id))
      refuse('该优惠券不能在本店使用')
    // Set only after every check has passed; the list below finds the voucher by this shopId.
    held.writtenOff = { time: now(), shopId: shop.id }
    return new Bare({ state: 'SUCCESS', msg: '核销成功' })
  },
  '/voucher/getVoucherHxList.json'(call) {
    const { id } = ownShop(call, call.params.shopId)
    // flatMap filters and reshapes in one go: a voucher not written off at this shop becomes an
    // empty array and vanishes, the others gain the write-off time that the sort needs.
    const taken = vouchers()
      .flatMap(({ writtenOff, ...held }) =>
        writtenOff?.shopId === id ? { ...held, time: writtenOff.time } : [],
      )
      .sort((a, b) => b.time.getTime() - a.time.getTime())
    return {
      voucherList: page(taken, call.params).dataList.map(({ userId, offer, time }) => {
        const { nickName, phone: userPhone } = personOf(userId)
        // vId is the offer's id, so two vouchers of the same offer show the same one.
        return { title: offer.title, vId: offer.id, nickName, userPhone, updateTime: moment(time) }
      }),
    }
  },
}
