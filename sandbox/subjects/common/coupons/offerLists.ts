/*
 * Answers which coupons can be taken, for a list page, a single coupon and the balance page. A
 * request is first narrowed to a cinema, a shop or a whole mall, then filtered, and turned into
 * the client's view before paging. The viewer's id goes into that view so that it can tell whether
 * the coupon was already taken.
 */
import { type CallOn, type Handlers, number, page, text } from '../../../core'
import { picture } from '../../../picture'
import { directoryOf, findListed } from '../malls/directory'
import { selected } from '../malls/selections'
import { signedIn, visitor } from '../people/accounts'
import { offers } from './voucherOffers'
import { offerOf, offersOf, offerView } from './vouchers'

/** The chain's own offers, then those of the mall's shops. */
export const offersInMall = (marketId: unknown) => [
  ...offersOf(),
  ...directoryOf(marketId).flatMap(({ id }) => offersOf(id)),
]

function offersAskedFor({ params }: CallOn<'/voucher/getVoucherList.json'>) {
  const { shopId, cinemaId, marketId, mainId, shopFlagId, indexFlag, title } = params
  // A cinema takes precedence over shop and mall and returns at once, so the title and tag filters
  // below don't apply to it.
  if (number(cinemaId))
    return [...offers().filter(offer => offer.cinemaId === number(cinemaId)), ...offersOf()]
  const usual = number(shopId) ? offersOf(number(shopId)) : offersInMall(marketId)
  return selected('offers', mainId, offers(), usual)
    .filter(offer => offer.title.includes(text(title)))
    .filter(offer => !number(shopFlagId) || findListed(offer.shopId)?.tagId === number(shopFlagId))
    .filter(offer => !number(indexFlag) || findListed(offer.shopId)?.type)
}

export const handlers: Handlers = {
  '/voucher/getVoucherList.json'(call) {
    // Each flag is a lower bound: asked as 1 it keeps only offers with that flag at 1, and asked
    // as 0 it keeps both.
    const { rang1, rang3, rang4 } = call.params
    const offered = offersAskedFor(call)
      .map(offer => offerView(offer, visitor(call)?.id))
      .filter(offer => number(offer.rang1) >= number(rang1) && number(offer.rang3) >= number(rang3))
      .filter(offer => number(offer.rang4) >= number(rang4))
    return { voucherList: page(offered, call.params).dataList }
  },
  '/voucher/getVoucher.json': call => ({ voucher: offerView(offerOf(call.params.id), visitor(call)?.id) }),
  '/userBalance/balanceGz.json': call => ({
    voucherList: offersOf().map(offer => offerView(offer, signedIn(call).id)),
    indexList: [
      {
        imgUrl: picture.banner('ticket party-popper', '领券中心', '先领券，再下单', 4),
        wechatUrl: '/packagesD/coupon/main?hotId=1',
      },
    ],
  }),
}
