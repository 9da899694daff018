/*
 * Hands knowsGoods a lookup that turns a goods id and the current call into the data of the goods
 * page: the goods, its variants, shop, mall, reviews and offers. One of two tag functions, for a
 * sale or for a gift, prices both the goods block and each variant, so the two follow the same
 * rule. An id that no ware has gives undefined.
 */
import { favouriteTypes } from '../../../../src/backend/records/common/favourites'
import { goodsKinds, goodsStatus, goodsTypes } from '../../../../src/backend/records/common/goodsCodes'
import { sum, text, yuan } from '../../../core'
import { knowsGoods } from '../../common/goods/sources'
import { type Sku, skuIn } from '../../common/goods/variants'
import { groupOfferOn } from '../../common/groupBuys/groups'
import { mallOf, sellerOf, shopOf } from '../../common/malls/shops'
import { visitor } from '../../common/people/accounts'
import { favouriteMarks } from '../../common/people/favourites'
import { cartCount } from '../cart/cart'
import { promotionsOf, reductionOn } from '../checkout/promotions'
import { averageOf, reviewsOf } from '../reviews/reviews'
import { discountEndOf, toldPrice, unitsSold, type Ware, wares } from './goods'
import { isPostFree } from './goodsRows'
import { posterOf } from './posters'

/**
 * priceDraw is the price before the reduction, or 0 when nothing is taken off: a variant at 80
 * yuan with 16 off gets a discount of 16 and a priceDraw of 80.
 */
function priceTag(ware: Ware, sku: Sku) {
  const { off } = reductionOn(ware, sku)
  return {
    price: toldPrice(sku.price),
    discountPrice: toldPrice(sku.price - off),
    discount: yuan(off),
    priceDraw: off ? yuan(sku.price) : 0,
  }
}

/** A member's gift and a prize cost neither money nor points. */
const giftTag = (_: Ware, sku: Sku) => ({
  price: 0,
  discountPrice: 0,
  discount: 0,
  priceDraw: yuan(sku.price),
})

const introduction = ({ name, goodsDesc, headImgUrl }: Ware) =>
  `<h3>${name}</h3><p>${goodsDesc}。</p><img src="${headImgUrl}" alt=""><p>如有破损，签收后七天内可申请退款。</p>`

knowsGoods((id, call) => {
  const ware = wares().find(one => one.id === id)
  if (!ware) return undefined
  const { name, goodsDesc, headImgUrl, goodsKind, emsType, shopId, keyList, skuList } = ware
  const { shopName, shopImg, shopAddr, servicePhone } = sellerOf(shopId)
  const { marketId, postage = 0, postFreeFrom } = shopOf(shopId)
  const mall = mallOf(marketId)
  // The page also works without a known user: buyedNum is then 0, and the cart count and group
  // offer are asked with undefined.
  const user = visitor(call)
  // The first variant stands for the goods as a whole; its reduction also decides goodsType.
  const first = skuIn(ware, 0)
  // Zero means yes here: '0' selects the gift tag, takes no points and drops the group offer at
  // the end.
  const isGift = text(call.params.complimentary) === '0'
  // In skuList the tag is spread after the variant, so its prices replace the stored ones in fen.
  const tag = isGift ? giftTag : priceTag
  const point = isGift ? 0 : ware.point
  const { goodsDiscount, fullMinusFlag } = promotionsOf(ware)
  const reviews = reviewsOf(id)
  // A gift counts as usual goods, so it shows no endTimeStamp even while the ware's own discount
  // runs.
  const goodsType = isGift ? goodsTypes.usual : reductionOn(ware, first).goodsType
  const isDiscounted = goodsType === goodsTypes.discounted
  // With postage 8 and free posting from 99 yuan, posted goods at 45 show 8 and those at 120 show
  // 0.
  const postPrice = goodsKind === goodsKinds.posted && !isPostFree(ware) ? postage : 0
  return {
    goods: {
      id,
      name,
      goodsDesc,
      headImgUrl,
      goodsKind,
      emsType,
      shopId,
      shopName,
      postPrice,
      ...tag(ware, first),
      price: yuan(isGift ? 0 : first.price),
      ...favouriteMarks(call, favouriteTypes.goods, id),
      jifen: point,
      stock: sum(skuList, ({ stock }) => stock),
      sellCount: unitsSold(id),
      status: ware.offSale ? goodsStatus.offSale : goodsStatus.onSale,
      goodsType,
      endTimeStamp: isDiscounted ? Math.floor(discountEndOf(ware) / 1000) : null,
      goodsLables: isDiscounted ? '限时折扣|正品保障' : '正品保障',
      buyNum: ware.buyNum ?? 0,
      buyedNum: user ? unitsSold(id, user.id) : 0,
      fullMinusFlag: [...fullMinusFlag, ...(postPrice ? [`满${postFreeFrom}元包邮`] : [])],
      star: averageOf(reviews),
      skipUrl: posterOf(ware),
      takeAddr: shopAddr,
      content: introduction(ware),
    },
    keyList,
    skuList: skuList.map(sku => ({ ...sku, ...tag(ware, sku), point })),
    goodsIndexList: ['', '?side=back'].map(side => ({ imgUrl: headImgUrl + side })),
    goodsNatureList: [{ goodsNatureName: '品牌', goodsNatureVal: shopName }],
    goodsServeList: [{ goodsServiceName: '破损包赔', goodsServiceVal: '签收后七天内可申请退款' }],
    postPrice,
    shopAddr,
    shopName,
    shopLogo: shopImg,
    supplier: 1,
    phone: servicePhone,
    marketId,
    marketName: mall.name,
    marketAddr: mall.addr,
    marketCity: mall.city,
    lat: mall.lat,
    lon: mall.lon,
    goodsDiscuss: reviews[0],
    goodsDiscussNum: reviews.length,
    retailRatio: ware.retailRatio,
    goodsDiscount,
    cartNum: cartCount(user?.id),
    ...(isGift ? {} : groupOfferOn(ware, user?.id)),
  }
})
