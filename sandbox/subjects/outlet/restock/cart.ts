/*
 * Keeps the shops' carts for ordering goods from the chain and serves the catalogue pages that
 * show them. One list holds the lines of all users, each with just a SKU id and a quantity; names,
 * prices and discounts are looked up at each reading, so a cart follows the catalogue. Changes go
 * through the ordering call, which checks a sale before writing. Checkout uses the same check
 * again and removes the lines it has turned into an order.
 */
import { fen, type Handlers, newId, number, page, part, refuse, sum, text, yuan } from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { chain, findSku, type Goods, goodsList, priceTag } from './catalogue'
import { giftQuota } from './trade'
import { catalogues, giftPacks } from './wines'

interface CartLine {
  id: number
  userId: number
  skuId: number
  /**
   * Units wanted by the user, not what the chain has in store. Lines that fall to 0 or below are
   * removed at the end of the ordering call.
   */
  stock: number
}

const lines = part((): CartLine[] => [])

/**
 * Gives a new array of the stored line objects. Changing a line changes the cart, while removing
 * from the array does not.
 */
export const cartOf = (userId: number) => lines().filter(line => line.userId === userId)

/**
 * Takes the stored objects themselves, not copies: lines are found by identity, and an index of -1
 * would make splice remove the last line. Passing the result of cartOf is fine, as it is a
 * separate array from the one being cut.
 */
export function removeLines(gone: CartLine[]) {
  for (const line of gone) lines().splice(lines().indexOf(line), 1)
}

const unitsOf = (userId: number, isMeant: (goods: Goods) => boolean) =>
  sum(
    cartOf(userId).filter(({ skuId }) => isMeant(findSku(skuId).goods)),
    ({ stock }) => stock,
  )

/** Refuses what cannot be sold to this user in such a quantity. */
export function checkSale(userId: number, skuId: unknown, stock: number) {
  const { goods, sku } = findSku(skuId)
  if (goods.offSale) refuse(`${goods.name}已下架`)
  if (!sku.price) refuse(`${goods.name}暂无报价，请联系客服`)
  if (stock > sku.stock) refuse(`${goods.name}库存不足，仅剩${sku.stock}件`)
  // For goods that are no gift pack, findIndex gives -1 and the quota is undefined, which means no
  // limit. A quota of 0 is a real limit and refuses any quantity above it.
  const quota = giftQuota(userId)[giftPacks.findIndex(({ barCode }) => barCode === goods.barCode)]
  if (quota !== undefined && stock > quota) refuse(`${goods.name}超出可购买数量，剩余${quota}件`)
}

function cartLine({ id, skuId, stock }: CartLine) {
  const { goods, sku } = findSku(skuId)
  return {
    id,
    skuId,
    stock,
    goodsId: goods.id,
    shopId: chain.shopId,
    goodsName: goods.name,
    goodsImg: goods.headImgUrl,
    skuAttrVal: sku.attrVal,
    classifyFlag: goods.classifyFlag,
    ...priceTag(goods, sku),
  }
}

/**
 * Accepts digits only, so "2.5", "-1" and an empty text are refused. A least of 0 lets a typed
 * quantity clear a line.
 */
export const quantityIn = (typed: unknown, least = 1) =>
  /^\d+$/.test(text(typed)) && number(typed) >= least ? number(typed) : refuse('请输入正确的购买数量')

export const handlers: Handlers = {
  '/dealer/getAllParentCataolgList.json'(call) {
    const { id: userId } = signedIn(call)
    return {
      catalogList: catalogues.map(({ id, name, shelves }) => ({
        id,
        name,
        childrenVO: shelves.map(shelf => ({
          id: shelf.id,
          name: shelf.name,
          cartItemCount: unitsOf(userId, goods => goods.shelf === shelf),
        })),
      })),
    }
  },
  '/dealer/goodsListPage.json'(call) {
    const { id: userId } = signedIn(call)
    const catalogId = number(call.params.catalogId)
    // The id may be that of a catalogue or of a shelf, so one call serves both levels of the menu.
    const found = goodsList().filter(
      goods => !goods.offSale && [goods.catalogId, goods.shelf.id].includes(catalogId),
    )
    const rows = found.map(goods => ({
      id: goods.id,
      name: goods.name,
      headImgUrl: goods.headImgUrl,
      barCode: goods.barCode,
      shoppingCartNum: unitsOf(userId, one => one === goods),
      skuList: goods.skuList.map(sku => ({ id: sku.id, ...priceTag(goods, sku) })),
    }))
    return { pageList: page(rows, call.params) }
  },
  '/dealer/findOrderingInfo.json'(call) {
    const goodsInfo = cartOf(signedIn(call).id).map(cartLine)
    // Adds up in fen to avoid fractions: 3 units at 12.5 yuan are 1250 * 3 = 3750 fen, or 37.5
    // yuan.
    const total = (field: 'price' | 'promotionPrice') =>
      yuan(sum(goodsInfo, line => fen(line[field]) * line.stock))
    return {
      goodsInfo,
      totalCount: sum(goodsInfo, ({ stock }) => stock),
      totalPrice: total('price'),
      toatalPromotionPrice: total('promotionPrice'),
    }
  },
  '/dealer/ordering.json'(call) {
    const { id: userId } = signedIn(call)
    const { flag, modifyNum } = call.params
    const skuId = findSku(call.params.skuId).sku.id
    const line = cartOf(userId).find(one => one.skuId === skuId)
    const before = line?.stock ?? 0
    const typed = quantityIn(call.params.stock, modifyNum ? 0 : 1)
    // With 5 in the cart and 2 typed, modifyNum sets 2, a flag of 2 takes away to 3, and otherwise
    // the line grows to 7.
    const stock = modifyNum ? typed : number(flag) === 2 ? before - typed : before + typed
    // Checked only when the quantity grows, so that a shop can still reduce or remove goods that
    // have since gone off sale or run short.
    if (stock > before) checkSale(userId, skuId, stock)
    if (line) line.stock = stock
    else if (stock > 0) lines().push({ id: newId(), userId, skuId, stock })
    // Clears lines brought to 0, or below it by taking away more than was there.
    removeLines(cartOf(userId).filter(one => one.stock <= 0))
  },
  '/dealer/emptyGoods.json': call => removeLines(cartOf(signedIn(call).id)),
}
