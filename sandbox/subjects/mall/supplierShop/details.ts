/*
 * Computes what a supplier's pages show beyond its row in the lists: star ratings, the caller's
 * favourite mark and an opening date. The ratings start from the shop's score in the lists and
 * shift as reviews are written on its orders, since they are worked out anew from the ledger at
 * each call.
 */
import { favouriteTypes } from '../../../../src/backend/records/common/favourites'
import { type Call, daysAgo, dice, moment, type Samples, sum } from '../../../core'
import type { Listed } from '../../common/malls/directory'
import { shopRow } from '../../common/malls/shopLists'
import { orders } from '../../common/orders/ledger'
import { customerPhone } from '../../common/people/accounts'
import { favouriteMarks } from '../../common/people/favourites'
import type { ShopScores } from '../reviews/reviews'

/** How many reviews the shop's standing in the lists counts for, beside those that are written here. */
const earlierReviews = 20

/**
 * The listed score weighs as much as 20 reviews. With a listed 90 and one written goods score of
 * 60, goods come to (90 × 20 + 60) / 21, rounded to 89. Orders that are only marked as reviewed
 * carry no scores and don't count.
 */
function ratingsOf(shop: Listed) {
  const { shopScore = 0 } = shopRow(shop)
  const written = orders().flatMap(({ shopId, review }) =>
    shopId === shop.id && review ? review.scores : [],
  )
  const rating = (aspect: keyof ShopScores, earlier: number) =>
    Math.round(
      (earlier * earlierReviews + sum(written, scores => scores[aspect])) / (earlierReviews + written.length),
    )
  // Service starts one point above the listed score and logistics one below, so the three differ
  // before anything is written.
  const goodsStars = rating('goods', shopScore)
  const serviceStars = rating('service', shopScore + 1)
  const logisticsStars = rating('logistics', shopScore - 1)
  // The mean of the three already rounded figures, so that it agrees with what is shown.
  const shopStars = Math.round((goodsStars + serviceStars + logisticsStars) / 3)
  return { goodsStars, serviceStars, logisticsStars, shopStars }
}

/** What a supplier's own pages tell beyond its row. */
export function supplierDetails(call: Call, shop: Listed) {
  // Sent on as `storeFlag1` and `storeId1`, the names that the supplier's details use.
  const { storeFlag, storeId } = favouriteMarks(call, favouriteTypes.supplier, shop.id)
  return {
    ...ratingsOf(shop),
    storeFlag1: storeFlag,
    storeId1: storeId,
    createTime: moment(daysAgo(400 + dice(shop.id)(900))),
  }
}

export const samples: Samples = () =>
  [
    { address: '/packagesF/supplierShopIndex/main?shopId=401' },
    { address: '/packagesF/supplierShopIndex/main?shopId=406', label: '商品较多' },
    { address: '/packagesF/supplierGoodsList/main?goodsKeyword=杯&shopId=401' },
    { address: '/packagesF/supplierShopInfor/main?shopId=401' },
    { address: '/packagesF/supplierShopCard/main?shopId=401' },
  ].map(sample => ({ ...sample, phone: customerPhone }))
