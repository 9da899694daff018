/*
 * Selects the wares a mall offers and shapes each into the row that lists show. A row's prices,
 * reduction and free-postage label come from the first variant, while its skuList gives each
 * variant's own price.
 */
import { goodsSources } from '../../../../src/backend/records/common/goodsCodes'
import { dice, fen, number, ownFirst, yuan } from '../../../core'
import { skuIn } from '../../common/goods/variants'
import { mallOf, shopOf } from '../../common/malls/shops'
import { promotionsOf, reductionOn } from '../checkout/promotions'
import { unitsSold, type Ware, wares } from './goods'

/** Suppliers send anywhere, so every mall offers all goods: those of its own shops first. */
export function goodsOfMall(marketId: unknown) {
  // Wares that are off sale or tied to a deal drop out before the shops' order is applied.
  const onSale = wares().filter(({ offSale, deal }) => !offSale && !deal)
  return ownFirst(onSale, ({ shopId }) => shopOf(shopId).marketId === number(marketId))
}

export const isFeatured = ({ id }: Ware) => id % 3 === 0

/**
 * A shop without postage sends free at any price; one with postage but no limit falls back to
 * Infinity, which no price reaches.
 */
export function isPostFree(ware: Ware) {
  const { postage, postFreeFrom = Infinity } = shopOf(ware.shopId)
  return !postage || skuIn(ware, 0).price >= fen(postFreeFrom)
}

/** The shop's own count of what it sold before the app. */
export const soldEarlier = ({ id }: Ware) => 12 + dice(`sold ${id}`)(900)

/**
 * Ware 513 is featured, as 513 % 3 is 0, and takes no points, so at 25.8 yuan its priceDraw is
 * 30.96 rounded up to 31.
 */
export function goodsRow(ware: Ware) {
  const { id, name, goodsDesc, headImgUrl, point } = ware
  const first = skuIn(ware, 0)
  const { sale, off, goodsType } = reductionOn(ware, first)
  const lables = [sale && '限时折扣', isFeatured(ware) && '精选', isPostFree(ware) && '包邮']
    .filter(Boolean)
    .join('|')
  return {
    id,
    name,
    goodsDesc,
    headImgUrl,
    lables,
    goodsLables: lables,
    fullMinusFlag: promotionsOf(ware).fullMinusFlag,
    sellCount: unitsSold(id),
    sellCount1: soldEarlier(ware),
    city: mallOf(shopOf(ware.shopId).marketId).city,
    jifen: point,
    price: yuan(first.price),
    discountPrice: yuan(first.price - off),
    priceDraw: isFeatured(ware) && !point ? Math.ceil(yuan(first.price) * 1.2) : 0,
    goodsType,
    goodsType2: goodsSources.mall,
    skuList: ware.skuList.map(({ id, attrVal, price }) => ({ id, attrVal, point, price: yuan(price) })),
  }
}
