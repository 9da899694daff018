import type { GoodsInfo } from '@/backend/records/common/goods'
import type { GoodsListInfo } from '@/backend/records/mall/checkout'
import type { PriceFigures } from '@/backend/records/mall/goods'
import { toMoney } from '@/pages/common/payment/deductions'
import { Sub } from '@/utils/decimals'
import type { Choice } from './useChoice'

/** What one unit costs, as a line of the checkout tells it. */
export function lineFigures({ price = 0, point, priceDraw }: PriceFigures, inGroup: boolean) {
  const figures = { price, point, priceDraw }
  if (!inGroup) return figures
  // In a group, price is already the group price and priceDraw what it is compared with: 87
  // against 60.9 gives a discountDraw of 26.1. The difference stops at zero when the group price
  // is the higher one.
  return { ...figures, groupPrice: price, discountDraw: Math.max(0, Sub(toMoney(priceDraw), toMoney(price))) }
}

/** The choice as the checkout takes it. */
export function checkoutGoods(goodsId: string, info: GoodsInfo, choice: Choice): GoodsListInfo {
  const { goods, shopLogo: shopImg, isCoupon, lat, lon } = info
  const {
    shopId = '',
    shopName = '',
    headImgUrl: goodsImg,
    name: goodsName,
    goodsKind,
    emsType,
    takeAddr,
  } = goods
  const { purpose, variant, tagList, quantity: stock } = choice
  // Any other purpose, 'sigleBuy' included, takes the figures for buying alone, and the line then
  // has neither groupPrice nor goodsData.
  const inGroup = purpose === 'groupBuy'
  const line = {
    goodsId,
    goodsImg,
    goodsName,
    skuId: variant?.id,
    tagList,
    stock,
    ...lineFigures(inGroup ? choice.inGroup : choice.alone, inGroup),
    goodsKind,
    emsType,
    shopName,
    takeAddr,
    lat,
    lon,
    goodsData: inGroup ? info : undefined,
  }
  // One shop with one line, in the list shape that the checkout also takes for several.
  return [{ shopId, shopImg, shopName, isCoupon, goodsList: [line] }]
}
