/** What the server lists for each kind of widget. */
import { shopKinds } from '../../../../src/backend/records/common/malls'
import type { ListedRow } from '../../../../src/backend/records/common/widgets'
import { type Call, dice, number, ownFirst, type Sent } from '../../../core'
import { flashSales, groupBuys } from '../../activities/deals/deals'
import { activitiesOf, activityRow } from '../../activities/events/activities'
import { lotteries, lotteryRow } from '../../activities/lotteries/lotteries'
import { offersInMall } from '../../common/coupons/offerLists'
import { offersOf, offerView } from '../../common/coupons/vouchers'
import { directory, directoryOf } from '../../common/malls/directory'
import { shopRow } from '../../common/malls/shopLists'
import { shopTypes } from '../../common/malls/shops'
import { activityNewsOf, newsOf } from '../../common/notices/mallNews'
import { newsRow } from '../../common/notices/notices'
import { visitor } from '../../common/people/accounts'
import { goodsOfMall, goodsRow, isFeatured } from '../goods/goodsRows'
import { goodsIdsIn } from '../goods/shelving'
import { mallIdOf, templateOf } from './definitions'
import type { Template } from './template'

type Rows = Sent<ListedRow>[]

/**
 * A market id that is not among the malls falls back to the usual one, 54.
 */
const mallIn = (call: Call) => mallIdOf(call.params.marketId)

/**
 * Without `only`, all goods of the mall pass. With it, goods lacking points or belonging to
 * another shop drop out, and both limits can apply together.
 */
const goodsOfWidget = ({ only = {} }: Template, marketId: unknown) =>
  goodsOfMall(marketId)
    .filter(({ point }) => point || !only.withPoints)
    .filter(({ shopId }) => !only.shopId || shopId === only.shopId)

const allGoods = 1

/**
 * Tab 1 stands for all goods of the mall; another `mainId` keeps those that are shelved under it.
 */
const goodsOfTab = (mainId: number, marketId: unknown) =>
  goodsOfMall(marketId).filter(({ id }) => mainId === allGoods || goodsIdsIn(mainId).includes(id))

/** The goods behind a full list's key: a goods widget's id, or the `mainId` of a category's tab. */
export function goodsOfList(key: unknown, marketId: unknown) {
  // The two sorts of key are told apart by size. A widget's id is its page's id times 10,000 and
  // more, so page 10 starts at 100000, and a tab's `mainId` has to stay below 10,000. A key of
  // zero lists all goods.
  const isWidget = number(key) >= 10_000
  return isWidget ? goodsOfWidget(templateOf(key), marketId) : goodsOfTab(number(key) || allGoods, marketId)
}

/** Restaurants and suppliers deliver, so every mall lists all of them, its own first. */
function shopsOfKind(kind: number, marketId: number) {
  // Ordinary shops are taken from the asking mall alone, without its restaurants.
  if (kind === shopKinds.shop)
    return directoryOf(marketId).filter(({ type }) => type !== shopTypes.restaurant)
  // Every kind other than shop and restaurant ends up as supplier, so supplier and ownSupplier
  // list the same rows.
  const wanted = kind === shopKinds.restaurant ? shopTypes.restaurant : shopTypes.supplier
  const ofKind = directory().filter(({ type }) => type === wanted)
  return ownFirst(ofKind, shop => shop.marketId === marketId)
}

/** Two offers of the mall's shops lead, then come the chain's own. */
function offersOnShow(marketId: number) {
  const all = offersInMall(marketId)
  // A Set keeps the first place of each entry, so the two leading offers are not repeated further
  // down. With a chain offer c and shop offers s1, s2 and s3 in the order c, s1, s2, s3, the
  // result is s1, s2, c, s3.
  return [...new Set([...all.filter(({ shopId }) => shopId).slice(0, 2), ...all])]
}

/**
 * A shop's page shows that shop's offers whatever mall asks. A visitor who is not signed in has no
 * id, and the offers are then viewed without one.
 */
function offers({ only }: Template, call: Call) {
  const offered = only?.shopId ? offersOf(only.shopId) : offersOnShow(mallIn(call))
  return offered.map(offer => offerView(offer, visitor(call)?.id))
}

/**
 * The read count is drawn from a seed made of the item's id, on top of a base of 80.
 */
const news = (call: Call) =>
  newsOf(mallIn(call)).map(one => ({
    ...newsRow(one, call),
    subjectLables: one.lables,
    clickNum: 80 + dice(`read ${one.id}`)(2000),
  }))

/** By the widget's kind. */
export const contents: Record<string, (template: Template, call: Call) => Rows> = {
  commodity: (template, call) => goodsOfWidget(template, mallIn(call)).map(goodsRow),
  members: (_, call) => goodsOfMall(mallIn(call)).filter(isFeatured).map(goodsRow),
  shop: ({ childType }, call) => shopsOfKind(number(childType), mallIn(call)).map(shopRow),
  voucher: offers,
  infor: (_, call) => news(call),
  exercise: (_, call) => activitiesOf(mallIn(call)).map(activityRow),
  lottery: () => lotteries().map(lotteryRow),
  // Flash sales, like lotteries and group buys, are the same for every mall.
  seckill: (_, { params }) => flashSales(params.endTime, params.status),
  groupBuying: groupBuys,
}

/** What a category's tab holds, by the widget's `childType`. */
export const tabContents: Record<string, (mainId: number, call: Call) => Rows> = {
  commodity: (mainId, call) => goodsOfTab(mainId, mallIn(call)).map(goodsRow),
  // Here `mainId` is a shop tag, and there is no value for all shops.
  mall: (mainId, call) =>
    directoryOf(mallIn(call))
      .filter(({ tagId }) => tagId === mainId)
      .map(shopRow),
  // Tab 1 holds the mall's news, and any other tab its activity news. The title and picture are
  // renamed because these rows carry them as `name` and `logoUrl`.
  information: (mainId, call) =>
    (mainId === 1 ? newsOf : activityNewsOf)(mallIn(call))
      .map(one => newsRow(one, call))
      .map(({ title, headImgUrl, ...row }) => ({ ...row, name: title, logoUrl: headImgUrl })),
}
