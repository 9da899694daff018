/*
 * Answers the requests for goods lists, brands and categories. Both goods lists take a starting
 * set of wares, narrow it by the parameters, cut out one page and shape it with goodsRow; only the
 * first one sorts.
 */
import { type CallOn, type Handlers, number, page, text, yuan } from '../../../core'
import { skuIn } from '../../common/goods/variants'
import { selected } from '../../common/malls/selections'
import { idsIn } from '../cart/cart'
import { goodsOfList } from '../pageBuilder/contents'
import { isOnShelf } from '../supplierShop/shelves'
import { unitsSold, type Ware } from './goods'
import { goodsOfMall, goodsRow, isFeatured, isPostFree, soldEarlier } from './goodsRows'
import { brands, categories, goodsIdsIn } from './shelving'

type Asked = CallOn<'/goods/goodsListNew.json'>['params']

const priceOf = (ware: Ware) => yuan(skuIn(ware, 0).price)

const named = (keyword: unknown) => (ware: Ware) => ware.name.includes(text(keyword).trim())

/**
 * A filter whose parameter is empty or zero lets all wares through. Several brands add up, but a
 * list of unknown brands alone matches nothing.
 */
function screened(all: Ware[], asked: Asked) {
  const brandIds = idsIn(asked.brandIds)
  const ofBrands = brands.flatMap(({ id, goodsIds }) => (brandIds.includes(id) ? goodsIds : []))
  const catalogId = number(asked.catalogId)
  // An empty maxPrice means no limit; read as a plain 0 it would leave only goods that cost no
  // money. Both price bounds are inclusive, in yuan.
  const most = text(asked.maxPrice) ? number(asked.maxPrice) : Infinity
  return all
    .filter(named(asked.goodsKeyword))
    .filter(({ id }) => !brandIds.length || ofBrands.includes(id))
    .filter(({ id }) => !catalogId || goodsIdsIn(catalogId).includes(id))
    .filter(ware => priceOf(ware) >= number(asked.minPrice) && priceOf(ware) <= most)
    .filter(ware => !number(asked.featuredFlag) || isFeatured(ware))
    .filter(ware => !number(asked.pinkageFlag) || isPostFree(ware))
}

/** By `sortFlag`; the lowest rank comes first. */
const ranks: Record<number, (ware: Ware, asked: Asked) => number> = {
  // Negated so that the best seller comes first: 40 sold here and 300 earlier give -340, ahead of
  // -120.
  1: ware => -unitsSold(ware.id) - soldEarlier(ware),
  2: ware => -ware.id,
  3: (ware, { orderBy }) => (orderBy === 'desc' ? -priceOf(ware) : priceOf(ware)),
}

export const handlers: Handlers = {
  '/goods/goodsListNew.json'({ params }) {
    // An unknown sortFlag ranks each ware 0, and as the sort is stable the incoming order stays.
    const sorted = screened(goodsOfList(params.templateId, params.marketId), params)
      .map(ware => ({ ware, rank: ranks[number(params.sortFlag)]?.(ware, params) ?? 0 }))
      .sort((one, other) => one.rank - other.rank)
    return { goodsList: page(sorted, { curPage: params.start }).dataList.map(({ ware }) => goodsRow(ware)) }
  },
  '/goods/getPointGoodsList.json'({ params }) {
    // With the flag 'index', only goods that take points remain.
    const found = selected('goods', params.mainId, goodsOfMall(undefined))
      .filter(named(params.goodsKeyword))
      .filter(({ shopId }) => !number(params.shopId) || shopId === number(params.shopId))
      .filter(ware => !number(params.shopCatalogId) || isOnShelf(ware, number(params.shopCatalogId)))
      .filter(({ point }) => params.flag !== 'index' || point)
    return { goodsList: page(found, params).dataList.map(goodsRow) }
  },
  '/goods/brandList.json': () => ({ brandList: brands.map(({ id, name }) => ({ id, name })) }),
  '/goodsCatalog/getAllParentCataolgList.json': () => ({
    catalogList: categories.map(({ id, name, children }) => ({
      id,
      name,
      children: children.map(({ id, name, imgUrl }) => ({ id, name, imgUrl })),
    })),
  }),
}
