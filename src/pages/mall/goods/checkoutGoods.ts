import type { GoodsInfo } from '@/backend/records/common/goods'
import type { GoodsListInfo } from '@/backend/records/mall/checkout'
import { accSub } from '@/utils/decimals'
import type { Choice } from './useChoice'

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
  const { price = 0, point, priceDraw } = purpose === 'groupBuy' ? choice.inGroup : choice.alone
  const inGroup = purpose === 'groupBuy' && {
    groupPrice: price,
    discountDraw: Math.max(0, accSub(priceDraw ?? price, price)),
    goodsData: info,
  }
  const line = {
    goodsId,
    goodsImg,
    goodsName,
    skuId: variant?.id,
    tagList,
    stock,
    price,
    point,
    priceDraw,
    goodsKind,
    emsType,
    shopName,
    takeAddr,
    lat,
    lon,
    ...inGroup,
  }
  return [{ shopId, shopImg, shopName, isCoupon, goodsList: [line] }]
}
