import { type Handlers, number, page } from '../../../core'
import { signedIn, visitor } from '../people/accounts'
import { offersOf, offerView } from './vouchers'

export const handlers: Handlers = {
  '/voucher/getVoucherList.json'(call) {
    const { shopId, rang1, rang3 } = call.params
    const offered = offersOf(number(shopId) || undefined)
      .map(offer => offerView(offer, visitor(call)?.id))
      .filter(offer => number(offer.rang1) >= number(rang1) && number(offer.rang3) >= number(rang3))
    return { voucherList: page(offered, call.params).dataList }
  },
  '/userBalance/balanceGz.json': call => ({
    voucherList: offersOf().map(offer => offerView(offer, signedIn(call).id)),
  }),
}
