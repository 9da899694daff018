/** Dishes as menus and their own pages show them. */
import { goodsTypes } from '../../../../src/backend/records/common/goodsCodes'
import { type Call, type Handlers, number, page, refuse, text, yuan } from '../../../core'
import { unitsSold } from '../../mall/goods/goods'
import { offersOf, offerView } from '../coupons/vouchers'
import { type Sku, skuIn } from '../goods/variants'
import { groupOfferOn } from '../groupBuys/groups'
import { visitor } from '../people/accounts'
import { type Dish, dishes, dishesOf, dishSaving, findDish } from './dishes'
import { promotionLabels, restaurantOf } from './restaurants'

/**
 * A Set keeps the order of first appearance, so the categories stand in the order of the menu.
 */
const categoriesOf = (shopId: number) => [...new Set(dishesOf(shopId).map(({ category }) => category))]

/** Numbered by its first dish. */
export const categoryId = ({ shopId, category }: Pick<Dish, 'shopId' | 'category'>) =>
  10 * (dishes().find(dish => dish.shopId === shopId && dish.category === category)?.id ?? 0)

/** Each value with what it adds to the price. */
const attributesOf = (dish: Dish) =>
  dish.keyList.map(({ attrName, attrValList }, place) => ({
    attrName,
    attrValList: attrValList.map(({ id, attrValue, part }) => ({
      id,
      attrValue,
      attrKeyId: dish.id * 10 + place,
      price: Math.round(yuan(skuIn(dish, 0).price) * (part - 1)),
    })),
  }))

function rowOf(dish: Dish) {
  const { id, name, headImgUrl, summary, fullMinusFlag, purchase, minPurchase } = dish
  // The row's price and stock are those of the variant that `skuIn` gives for 0. Where only
  // variants have prices, -1 and 0 stand in their place, while `discountPrice` still holds an
  // amount.
  const sku = skuIn(dish, 0)
  return {
    id,
    name,
    headImgUrl,
    summary,
    fullMinusFlag,
    purchase,
    minPurchase,
    catalogId: categoryId(dish),
    price: dish.byVariant ? -1 : yuan(sku.price),
    discountPrice: yuan(sku.price - dishSaving(dish, sku)),
    retailRatio1: dish.commission,
    skuFlag: dish.keyList.length ? 1 : 0,
    attrKeyList: attributesOf(dish),
    stock: dish.byVariant ? 0 : sku.stock,
  }
}

/** The best sellers are the signature dishes and the first of each other category. */
export function menuRows(shopId: number, { catalogId, flag, name }: Call['params']) {
  // A category's id is ten times the id of its first dish, so dish 734 is the first of category
  // 7340.
  const isFirst = (dish: Dish) => categoryId(dish) === dish.id * 10
  function isWanted(dish: Dish) {
    // The flag goes before the other filters: with 'index', both `catalogId` and `name` are
    // ignored.
    if (flag === 'index') return dish.category === '招牌' || isFirst(dish)
    // A category goes before a name search. A blank name is contained in every name and so gives
    // the whole menu.
    return catalogId ? categoryId(dish) === number(catalogId) : dish.name.includes(text(name).trim())
  }
  return dishesOf(shopId).filter(isWanted).map(rowOf)
}

/** For the older page, which knows no variants: it has the price that is charged as the only one. */
const plainRow = ({
  discountPrice,
  skuFlag,
  attrKeyList,
  minPurchase,
  ...row
}: ReturnType<typeof rowOf>) => ({
  ...row,
  price: discountPrice,
  stock: findDish(row.id).sku.stock,
})

/** The group buy of a dish, unless it is had as a prize or at a table. */
const groupsFor = (dish: Dish, { winningId, tableId }: Call['params']) =>
  winningId || tableId ? undefined : groupOfferOn(dish)

/** What a variant costs: nothing as a prize, and less in a group. */
function chargedFor(dish: Dish, sku: Sku, params: Call['params']) {
  // The prize is checked first because `groupsFor` gives undefined for it, which would otherwise
  // lead to the ordinary price below.
  if (params.winningId) return 0
  const inGroup = groupsFor(dish, params)?.groupBookingGoodsList.find(({ skuId }) => skuId === sku.id)
  // A group price is used as it stands, while the dish's own price is converted from fen. Without
  // a group, or at a table, the limited-time discount applies: 78 yuan at 0.75 is charged as 58.5.
  return inGroup?.price ?? yuan(sku.price - dishSaving(dish, sku))
}

function boughtBy(call: Call, { id, purchase }: Pick<Dish, 'id' | 'purchase'>) {
  // Menus and dish pages also open for someone not signed in, who counts as having bought 0.
  // Purchases are looked up only for dishes with a limit, so 0 for the others does not mean that
  // none were bought.
  const user = visitor(call)
  return user && purchase ? unitsSold(id, user.id) : 0
}

export const handlers: Handlers = {
  '/foodCatalog/getFoodCataolgList.json'({ params }) {
    const { id: shopId } = restaurantOf(params.shopId)
    return {
      catalogList: categoriesOf(shopId).map(name => ({ name, id: categoryId({ shopId, category: name }) })),
    }
  },
  /** Only a category comes in pages. */
  '/shopgoods/getGoodsList.json'(call) {
    const rows = menuRows(restaurantOf(call.params.shopId).id, call.params)
    // Search results and the 'index' selection go out whole.
    const shown = call.params.catalogId ? page(rows, call.params).dataList : rows
    return { goodsList: shown.map(row => ({ ...plainRow(row), buyedNum: boughtBy(call, row) })) }
  },
  '/shopgoods/getGoods.json'(call) {
    const { dish, sku } = findDish(call.params.id)
    const restaurant = restaurantOf(dish.shopId)
    // The id is taken out of the row, so `goods` has none. The fields written after `...row`
    // replace the row's: `discountPrice` then takes prizes and groups into account, and
    // `fullMinusFlag` puts the restaurant's promotions before the dish's labels.
    const { id: _, ...row } = rowOf(dish)
    return {
      ...groupsFor(dish, call.params),
      goods: {
        ...row,
        shopId: restaurant.id,
        shopName: restaurant.name,
        describe: dish.summary && `${dish.summary}。下单后现做，图片仅供参考。`,
        discountPrice: chargedFor(dish, sku, call.params),
        fullMinusFlag: [...promotionLabels(restaurant), ...dish.fullMinusFlag],
        buyedNum: boughtBy(call, dish),
        goodsType: dishSaving(dish, sku) ? goodsTypes.discounted : goodsTypes.usual,
        endTimeStamp: dish.discount && Math.ceil(dish.discountEnd / 1000),
      },
      skuFlag: row.skuFlag,
      keyList: row.attrKeyList,
      phone: restaurant.phone,
      shopLogo: restaurant.logoUrl,
      goodsDiscount: dish.forMembers ? '会员9折' : undefined,
      voucherList: offersOf(restaurant.id).map(offer => offerView(offer, visitor(call)?.id)),
    }
  },
  '/takeOut/getSkuByAttrValId.json'({ params }) {
    // Dishes without variants have an empty `attrPath`. Leaving those out keeps a request without
    // a choice from matching the first of them.
    const isMeant = ({ attrPath }: Sku) => attrPath !== '' && attrPath === text(params.attrValId)
    // The request names no dish, so the chosen path is looked for among the dishes of all
    // restaurants.
    const dish = dishes().find(({ skuList }) => skuList.some(isMeant))
    const sku = dish?.skuList.find(isMeant)
    // An unknown choice and a sold-out variant get the same refusal.
    if (!dish || !sku?.stock) refuse('规格不可选，该规格已售罄')
    // For a prize, at a table or without a group buy this is undefined, and `cuponPrice` and
    // `groupStock` become undefined with it. In a group, a stock of 200 shows as 3 and a stock of
    // 2 as 2.
    const groupId = groupsFor(dish, params)?.groupId
    const { id, attrVal, stock } = sku
    return {
      groupId,
      sku: {
        id,
        attrVal,
        stock,
        goodsId: dish.id,
        point: 0,
        minPurchase: dish.minPurchase,
        price: yuan(sku.price),
        discountPrice: chargedFor(dish, sku, params),
        cuponPrice: groupId && yuan(sku.price),
        groupStock: groupId && Math.min(sku.stock, 3),
      },
    }
  },
}
