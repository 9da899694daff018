import type { GoodsListInfo } from '@/backend/records/mall/checkout'
import type { DishChoice, ReadDish } from './useDishChoice'

/** A dish that is bought in a group, in the shape in which the store holds goods to be confirmed. */
export function groupGoods(info: ReadDish, { sku, quantity, listed, charged }: DishChoice): GoodsListInfo {
  const { shopId, shopName, headImgUrl, name, goodsType } = info.goods
  const line = {
    goodsId: info.id,
    goodsImg: headImgUrl,
    goodsName: name,
    point: sku?.point,
    price: listed,
    tagList: sku?.attrVal.split('-') ?? [],
    skuId: sku?.id,
    stock: quantity,
    emsType: '3',
    shopId,
    shopName,
    goodsType,
    discountPrice: charged,
    goodsData: info,
  }
  return [{ shopId, shopImg: info.shopLogo, shopName, goodsList: [line] }]
}
