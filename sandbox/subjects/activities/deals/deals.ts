/** Flash sales and group buys as widgets list them, at the prices of the goods' own pages. */
import type { FlashSaleRow, GroupBuyRow } from '../../../../src/backend/records/common/deals'
import { goodsSources } from '../../../../src/backend/records/common/goodsCodes'
import { dice, number, text, yuan } from '../../../core'
import { skuIn } from '../../common/goods/variants'
import { groupOfferOn } from '../../common/groupBuys/groups'
import { dishes } from '../../common/meals/dishes'
import { saving, unitsSold, wares } from '../../mall/goods/goods'

/** All goods of the sale are in every slot, and each slot puts others first. */
export function flashSales(slotStart: unknown, status: unknown) {
  const all = wares().filter(({ deal }) => deal === 'flashSale')
  // Turns the hour of the slot into a place in the list to start from. For '10:00' and twelve
  // goods this is 10 * 2.5 = 25, and 25 % 12 = 1, so the second one leads. Without goods the
  // remainder is NaN, which `slice` reads as 0, and the list stays empty.
  const first = Math.floor(number(text(slotStart).slice(0, 2)) * 2.5) % all.length
  // In a later slot nothing has been sold yet, so `buyNum` is 0 there.
  const isLater = number(status) === 1
  return [...all.slice(first), ...all.slice(0, first)].map((ware): FlashSaleRow & { shopId: number } => {
    // Price, saving and stock come from the same first variant, so that the two prices of a row
    // belong together.
    const sku = skuIn(ware, 0)
    return {
      goodsId: ware.id,
      shopId: ware.shopId,
      goodsType: goodsSources.mall,
      goodsName: ware.name,
      goodsDesc: ware.goodsDesc,
      goodsLables: '限时折扣|正品保障',
      imgUrl: ware.headImgUrl,
      goodsPrice: yuan(sku.price),
      discountPrice: yuan(sku.price - saving(ware, sku)),
      stock: sku.stock,
      buyNum: isLater ? 0 : 15 + dice(`sale ${ware.id}`)(60) + unitsSold(ware.id),
      status: Number(isLater),
    }
  })
}

export function groupBuys() {
  const candidates = [
    ...wares()
      .toReversed()
      .map(ware => ({ ...ware, goodsType: goodsSources.mall })),
    ...dishes().map(one => ({ ...one, goodsDesc: one.summary, goodsType: goodsSources.dish })),
  ]
  return candidates.flatMap((goods): (GroupBuyRow & { shopId: number })[] => {
    // Goods without an offer give an empty array, which `flatMap` drops; this is how the
    // candidates are narrowed to those with a group.
    const offer = groupOfferOn(goods)
    if (!offer) return []
    const row = {
      goodsId: goods.id,
      shopId: goods.shopId,
      goodsType: goods.goodsType,
      goodsName: goods.name,
      goodsDesc: goods.goodsDesc,
      goodsImg: goods.headImgUrl,
      label: '不成团自动退款',
      price: offer.groupPrice,
      drawPrice: offer.groupBookingGoodsList[0]?.priceDraw,
      offeredNumber: offer.offeredNumber,
      status: offer.groupStatus,
    }
    return [row]
  })
}

/** By the shops that sell them; the first tab holds all. */
const tabs: [name: string, shopIds?: number[]][] = [
  ['精选'],
  ['鲜果美食', [404, 402, 301]],
  ['穿搭家居', [405, 403]],
  ['数码玩具', [406]],
]

/** Each tab has its first `most` rows in `field`. */
export const underTabs = <Row extends { shopId: number }>(
  rows: Row[],
  field: 'list' | 'groupBookingList',
  most?: number,
) =>
  tabs.map(([name, shopIds], nth) => {
    // A tab without shop ids takes each row. Goods of a shop that no tab names therefore still
    // appear under the first one.
    const own = rows.filter(({ shopId }) => !shopIds || shopIds.includes(shopId))
    // `count` is taken before the cut, so it can exceed the length of the list. Without `most`,
    // `slice` keeps the whole list.
    return { id: nth + 1, name, count: own.length, [field]: own.slice(0, most) }
  })
