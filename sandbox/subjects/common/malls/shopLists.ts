/*
 * Lists shops of every kind and gives the details of one, from the directory that joins app shops
 * with over-the-counter tenants. A list request is filtered by `shopsAskedFor`, then sorted, paged
 * and turned into rows by `shopRow`. `shopDetails` starts from the same row, so list and page
 * agree.
 */
import { type ShopRow, shopKinds } from '../../../../src/backend/records/common/malls'
import { type CallOn, dice, type Handlers, number, page, text } from '../../../core'
import { picture } from '../../../picture'
import { spendingOffers } from '../../mall/checkout/promotions'
import { wares } from '../../mall/goods/goods'
import { frameworkIdOfShop } from '../../mall/pageBuilder/definitions'
import { offersOf } from '../coupons/vouchers'
import { dishesOf } from '../meals/dishes'
import { restaurantFigures, sorted } from '../meals/ranking'
import { directory, directoryOf, type Listed } from './directory'
import { selected } from './selections'
import { mallOf, shopTypes } from './shops'
import { shopTags } from './tenants'

/**
 * Tenants have no `type`, so they count as something other than a restaurant here and in every
 * filter built on it.
 */
const isRestaurant = ({ type }: Listed) => type === shopTypes.restaurant

const cuisinesOf = ({ mainGoods }: Listed) => mainGoods.split('、')

/**
 * A restaurant shows its dishes, any other shop its wares that are still on sale.
 */
const goodsOf = (shop: Listed) =>
  isRestaurant(shop) ? dishesOf(shop.id) : wares().filter(ware => ware.shopId === shop.id && !ware.offSale)

/**
 * `perAvg` is filled only for shops with tag 1 and is 0 for the rest. For a shop that is no
 * restaurant the spread of `false` adds nothing, so those figures are absent.
 */
export function shopRow(shop: Listed): ShopRow {
  const { id, name, logoUrl, indexImg, floor, mainGoods, feature } = shop
  const mall = mallOf(shop.marketId)
  const roll = dice(id)
  return {
    id,
    name,
    logoUrl,
    indexImg,
    floor,
    mainGoods,
    feature,
    market: mall.name,
    addr: `${mall.street} ${floor}`,
    keyWord: mainGoods.replaceAll('、', '|'),
    shopScore: 92 + roll(8),
    perAvg: shop.tagId === 1 ? 25 + roll(60) : 0,
    fullMinusFlag: spendingOffers(id),
    ...(isRestaurant(shop) && restaurantFigures(id)),
    voucherList: offersOf(id).map(({ type, targetMoney, minusMoney }) => ({ type, targetMoney, minusMoney })),
    goodsViewList: goodsOf(shop).map(({ id, name, headImgUrl }) => ({ id, name, headImgUrl })),
  }
}

/** What a shop's own page tells beyond its row. */
export function shopDetails(shop: Listed) {
  const { id, name, marketId, mainGoods, feature, floor, indexImg } = shop
  const { lat, lon, name: marketName } = mallOf(marketId)
  return {
    ...shopRow(shop),
    marketId,
    marketName,
    lat,
    lon,
    frameworkId: frameworkIdOfShop(id),
    sellTime: '10:00-22:00',
    servicePhone: shop.phone,
    shopType1: isRestaurant(shop) ? '1' : '0',
    shopIndexList: [
      { imgUrl: indexImg },
      { imgUrl: picture.slide([750, 410], 'shopping-bags', name, feature, id) },
    ],
    content: `<section><h3>关于${name}</h3><p>位于${marketName} ${floor}，主营${mainGoods}。${feature}，欢迎到店体验。</p><p><img src="${indexImg}" alt=""></p></section>`,
  }
}

type ShopListCall = CallOn<'/shop/getShopList.json'>

function isOfKind(shop: Listed, { shopType, shopType1 }: ShopListCall['params']) {
  // Either parameter can ask for restaurants. Any other `shopType` but 0 gives everything else,
  // tenants included, and without both all shops pass.
  if (number(shopType) === shopKinds.restaurant || number(shopType1)) return isRestaurant(shop)
  return !number(shopType) || !isRestaurant(shop)
}

function shopsAskedFor({ params }: ShopListCall) {
  const { marketId, mainId, shopFlagIds, keyWord, mainGoods } = params
  // A known `mainId` wins over `marketId`: 905 gives shops 201, 301 and 302 whichever mall is
  // asked for. The filters that follow all have to hold. `keyWord` may match part of a name or of
  // the goods, but `mainGoods` must equal a whole entry, so '西餐' finds shops 310 and 312.
  return selected('shops', mainId, directory(), marketId ? directoryOf(marketId) : directory())
    .filter(shop => isOfKind(shop, params))
    .filter(({ tagId }) => !number(shopFlagIds) || tagId === number(shopFlagIds))
    .filter(shop => (shop.name + shop.mainGoods).includes(text(keyWord)))
    .filter(shop => !mainGoods || cuisinesOf(shop).includes(text(mainGoods)))
}

/**
 * Sorting comes before paging, so the order holds across pages, and rows are built only for the
 * page that is sent.
 */
export const handlers: Handlers = {
  '/shop/getShopList.json': call => ({
    shopList: page(sorted(shopsAskedFor(call), call.params.orderBy), call.params).dataList.map(shopRow),
  }),
  '/shop/getMarketMainGoodsList.json': ({ params }) => ({
    list: [...new Set(directoryOf(params.marketId).filter(isRestaurant).flatMap(cuisinesOf))],
  }),
  '/shop/getShopFlagList.json': () => ({ shopFlagList: shopTags }),
  '/marketfloor/getMarketFloorList.json'({ params }) {
    // Going through `mallOf` refuses an unknown mall, where `directoryOf` alone would give an
    // empty list.
    const all = directoryOf(mallOf(params.marketId).id)
    // Sorted as text, which puts B1 before F1. The position then makes the floor's id: in mall 54,
    // B1 is 540 and F1 is 541.
    const floors = [...new Set(all.map(({ floor }) => floor))].sort()
    return {
      marketFloorList: floors.map((floor, nth) => ({
        id: number(params.marketId) * 10 + nth,
        name: floor,
        shopViewList: all
          .filter(shop => shop.floor === floor)
          .map(({ id, name, logoUrl }) => ({ id, name, logoUrl })),
      })),
    }
  },
}
