/*
 * Supplies the shared goods pages with details of the chain's own wines. Loading the module
 * registers a lookup by id, which joins catalogue data, current discount, texts and the chain's
 * address into one answer.
 */
import {
  goodsKinds,
  goodsReviews,
  goodsStatus,
  goodsTypes,
} from '../../../../src/backend/records/common/goodsCodes'
import { at, yuan } from '../../../core'
import { knowsGoods } from '../../common/goods/sources'
import { chain, discountOf, type Goods, goodsList, priceTag } from './catalogue'
import { postage } from './pricing'

const introduction = ({ name, headImgUrl }: Goods) => `<section style=""><h3>${name}</h3>
<p>由 Orvessa 总仓统一质检、恒温仓储，整箱发货，破损包赔。</p>
<img src="${headImgUrl}" alt="">
<p>建议避光、竖直存放于阴凉处；未成年人请勿饮酒。</p></section>`

/** With `onSale`, the app shows the price only of goods that are sold as usual. */
function statusOf(goods: Goods) {
  // Comes first, so goods off sale are reported as such even while a discount runs.
  if (goods.offSale) return goodsStatus.offSale
  // A running discount, a group or a missing price each rule out the usual status.
  return discountOf(goods) || goods.groupId || !goods.price ? goodsStatus.other : goodsStatus.onSale
}

// Gives undefined for ids outside the catalogue. The headline price and the postage come from the
// first SKU, so goods need at least one. The end of a discount is turned from milliseconds into
// whole seconds and left out when none runs. Codes are made from the SKU id, padded to 11 digits
// after 69: SKU 801 gets 6900000000801.
knowsGoods(id => {
  const goods = goodsList().find(one => one.id === id)
  if (!goods) return undefined
  const { name, headImgUrl, barCode, groupId, keyList, skuList, shelf } = goods
  const discount = discountOf(goods)
  const { price, priceDraw } = priceTag(goods, at(skuList, 0))
  return {
    goods: {
      id,
      name,
      headImgUrl,
      barCode,
      price,
      priceDraw,
      status: statusOf(goods),
      reviewStatus: goodsReviews.approved,
      goodsType: discount ? goodsTypes.discounted : goodsTypes.usual,
      endTimeStamp: discount && Math.floor(goods.discountEnd / 1000),
      goodsKind: goodsKinds.posted,
      emsType: '1',
      goodsDesc: `${shelf.name}，总仓直发`,
      goodsLables: discount ? '限时折扣|破损包赔' : '整箱发货|破损包赔',
      content: introduction(goods),
    },
    groupId,
    keyList,
    skuList: skuList.map(sku => ({
      ...sku,
      ...priceTag(goods, sku),
      code: `69${String(sku.id).padStart(11, '0')}`,
      conversion: 1,
    })),
    goodsIndexList: ['', '?side=back'].map(side => ({ imgUrl: headImgUrl + side })),
    goodsNatureList: Object.entries(shelf.nature).map(([goodsNatureName, goodsNatureVal]) => ({
      goodsNatureName,
      goodsNatureVal,
    })),
    shopAddr: chain.shopAddr,
    shopName: chain.shopName,
    shopLogo: chain.shopImg,
    phone: chain.servicePhone,
    postPrice: yuan(postage(at(skuList, 0).price)),
  }
})
