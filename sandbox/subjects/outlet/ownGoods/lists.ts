/*
 * Lists a shop's goods for its keeper and sums up their stock. Both requests start from the goods
 * of the signed-in user's shop. They share `shelfState`, which merges review and shelf status into
 * one number, so the filter of the list and the counts of the summary agree.
 */
import { type Handlers, number, page, sum, text, yuan } from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { goodsOfShop, isApproved, isOnSale, type ShopGoods } from './records'

/** 1 on sale, 2 approved and waiting for the shelf. */
function shelfState(goods: ShopGoods) {
  // Waiting and rejected goods both give 0.
  if (!isApproved(goods)) return 0
  return isOnSale(goods) ? 1 : 2
}

/**
 * The row shows the first variant's price as that of the goods, in yuan.
 */
function rowOf({ id, name, headImgList, skuList, ...goods }: ShopGoods) {
  const { catalogName, status, reviewStatus, directSalesFlag, stock, sellCount } = goods
  const variants = skuList.map(({ id, attrVal, price }) => ({ id, attrVal, price: yuan(price) }))
  return {
    id,
    goodsId: id,
    goodsName: name,
    headImgUrl: headImgList[0],
    price: variants[0]?.price,
    catalogName,
    status,
    reviewStatus,
    directSalesFlag,
    stock,
    sellCount,
    skuList: variants,
  }
}

export const handlers: Handlers = {
  '/goods/getShopGoodsPage.json'(call) {
    const { catalogId, status, directSalesFlag, showType, goodsName } = call.params
    // A wanted value that is missing or 0 switches the filter off. State 0 therefore cannot be
    // asked for, and unapproved goods appear only when no status is given.
    const fits = (wanted: unknown, value: number) => !number(wanted) || number(wanted) === value
    const found = goodsOfShop(signedIn(call).shopId).filter(
      goods =>
        fits(catalogId, goods.catalogId) &&
        fits(status, shelfState(goods)) &&
        fits(directSalesFlag, goods.directSalesFlag) &&
        // Only the chain's goods come in cases with codes.
        fits(showType, goods.directSalesFlag === 1 ? 2 : 3) &&
        goods.name.includes(text(goodsName)),
    )
    return { page: page(found.map(rowOf), call.params) }
  },
  '/goods/getGoodsStock.json'(call) {
    const all = goodsOfShop(signedIn(call).shopId).filter(isApproved)
    // The Map leaves one entry for each category, however many goods share it.
    const categories = new Map(all.map(({ catalogId, catalogName }) => [catalogId, catalogName]))
    const stockIn = (id: number) => sum(all, ({ catalogId, stock }) => (catalogId === id ? stock : 0))
    // `totalStock` adds up units, while `sellStock` and `downStock` count goods.
    return {
      goodsStockList: [...categories]
        .map(([id, name]) => ({ id, name, totalStock: stockIn(id) }))
        .sort((one, other) => one.id - other.id),
      sellStock: all.filter(goods => shelfState(goods) === 1).length,
      downStock: all.filter(goods => shelfState(goods) === 2).length,
    }
  },
}
