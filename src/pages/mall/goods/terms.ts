/** What the mall's page says that goods cost, and on which terms. */

import type { Id } from '@/backend/records/basics'
import type { GoodsInfo, GoodsRecord, SkuInfo } from '@/backend/records/common/goods'
import { goodsStatus, goodsTypes } from '@/backend/records/common/goodsCodes'
import type { PriceFigures } from '@/backend/records/mall/goods'
import { isPosted } from '@/pages/common/goods/isPosted'
import type { PriceWords } from '@/pages/common/goods/PointsPrice.vue'

/** With the moment from which its countdowns run. */
export type ReadGoods = GoodsInfo & { readAt: number }

/**
 * Goods are a gift by one of these ids, and the key tells which kind.
 */
export type Gift = { memberGoodsId: Id } | { winningId: Id }

const { usual, forMembers, bundled } = goodsTypes

export const isOffShelf = ({ status }: GoodsRecord) =>
  status === goodsStatus.offSale || status === goodsStatus.other

/**
 * Text and fractions are accepted: '300' gives 300 and 12.7 gives 12. A missing or unreadable
 * value becomes 0 rather than NaN.
 */
const pointsOf = ({ jifen }: GoodsRecord) => Math.trunc(Number(jifen)) || 0

/** The figures of a variant, or of the goods where they have none. */
export function figuresOf({ goods }: GoodsInfo, variant?: SkuInfo): PriceFigures {
  // The defaults step in for undefined alone, so a discountPrice or point of 0 is kept. Without a
  // point of its own, a variant takes the points of the goods.
  const { price, priceDraw, discountPrice = price, stock, point = pointsOf(goods) } = variant ?? goods
  return { price, priceDraw, discountPrice, stock, point }
}

/** The same for a member of a group. */
export function groupFiguresOf(info: GoodsInfo, variant?: SkuInfo): PriceFigures {
  const own = figuresOf(info, variant)
  // When several rows name the same variant, the last one counts. Goods without variants look for
  // a row that has no skuId.
  const row = info.groupBookingGoodsList?.findLast(({ skuId }) => skuId === variant?.id)
  // Without a row the price for buying alone becomes priceDraw, so that the saving in a group can
  // still be worked out from these figures.
  if (!row) return { ...own, price: info.groupPrice ?? own.price, priceDraw: own.price }
  // Unlike in figuresOf, a point of 0 also gives way to the points of the goods.
  return { ...row, point: row.point || pointsOf(info.goods) }
}

/**
 * Compared as numbers, so '80.00' and 80 count as the same price and no former one is shown.
 */
const formerly = (former: PriceFigures['price'], price: PriceFigures['price'], label = '原价:') =>
  Number(former) === Number(price) ? undefined : { label, price: former }

/** The price line of the page. */
export function headPrice(info: GoodsInfo, chosen: PriceFigures, isGift: boolean): PriceWords {
  const { goods, groupId, groupPrice, groupBookingGoodsList } = info
  const { price, priceDraw, goodsType } = goods
  const points = pointsOf(goods)
  if (isGift) return { points, price, spelledOut: true, other: formerly(priceDraw, price) }
  if (groupId) {
    // Other types show the chosen variant's price with nothing beside it to compare.
    if (goodsType !== usual && goodsType !== forMembers) return { points, price: chosen.price }
    // The usual type is priced by its first group row, goods for members by the group's own price.
    // Where that is missing or zero, the price of the goods stands in.
    const inGroup = goodsType === usual ? groupBookingGoodsList?.[0]?.price : groupPrice
    return {
      points,
      price: Number(inGroup) ? inGroup : price,
      other: { label: '单买价:', price, stands: true },
    }
  }
  if (goodsType === usual) return { points, price, other: { label: '原价:', price: priceDraw } }
  return { points, price: chosen.discountPrice, other: formerly(chosen.price, chosen.discountPrice) }
}

/** The price in the variant sheet. */
export function sheetPrice({ goods, groupId }: GoodsInfo, chosen: PriceFigures, isGift: boolean): PriceWords {
  // Here the points come from the chosen figures, so they follow the variant, while headPrice
  // takes those of the goods.
  const { point: points, price, priceDraw, discountPrice } = chosen
  if (isGift) return { points, price, spelledOut: true, other: { label: '原价:', price: priceDraw } }
  if (groupId || goods.goodsType === usual) return { points, price, other: formerly(priceDraw, price, '') }
  return {
    points,
    price: discountPrice,
    other: formerly(price, discountPrice, goods.goodsType === bundled ? '单买价:' : '原价:'),
  }
}

/** What is offered or limited, apart from coupons. */
export function promotionsOf({ goods, goodsDiscount, goodsFlag }: GoodsInfo) {
  const { goodsType, buyNum, fullMinusFlag = [] } = goods
  // A label may turn out false, 0 or undefined when its condition fails; the flatMap below drops
  // those entries, so a buyNum of 0 sets no limit.
  const all = [
    { label: goodsType === forMembers && goodsDiscount },
    { label: isPosted(goods) && goodsFlag },
    { label: buyNum && `限购${buyNum}件`, more: `每人限购${buyNum}件，超出数量以结算价为准` },
    ...fullMinusFlag.map(label => ({ label, more: undefined })),
  ]
  return all.flatMap(({ label, more }) => (label ? { label, more } : []))
}

export function salesOf({ sellCount = 0, sellCount1 = 0 }: Pick<GoodsRecord, 'sellCount' | 'sellCount1'>) {
  const sold = sellCount + sellCount1
  // Rounds down, so 19,999 is told as 1万+ and the figure does not exceed what was sold.
  return sold > 10_000 ? `${Math.floor(sold / 10_000)}万+` : String(sold)
}
