import { refuse } from '../../../core'
import type { Wish } from '../../common/orders/making'
import type { Item } from '../../common/orders/record'
import { findSku, type Goods, goodsList, offer } from './catalogue'
import { giftPacks } from './wines'

/** So many units at today's price, with what comes on top of it. */
export function wineLine(skuId: unknown, stock: number): Item & { classifyFlag: string } {
  const { goods, sku } = findSku(skuId)
  const { price, promotionPrice } = offer(goods, sku)
  return {
    goodsId: goods.id,
    goodsName: goods.name,
    goodsImg: goods.headImgUrl,
    skuId: sku.id,
    skuVal: sku.attrVal,
    price: price + promotionPrice,
    point: 0,
    stock,
    service: goods.service ? 'open' : undefined,
    classifyFlag: goods.classifyFlag,
  }
}

export function wishedWine({ goodsId, skuId, stock }: Wish) {
  const goods = goodsList().find(({ id }) => id === goodsId) ?? refuse('商品不存在')
  return wineLine(skuId || goods.skuList[0]?.id, stock)
}

/** One to three wines of a class for a seeded order, or those of a group buy. */
export function someWines(roll: (sides: number) => number, classifyFlag: string, groupId?: number) {
  const isOnSale = ({ name, price, offSale }: Goods) =>
    price && !offSale && !giftPacks.some(pack => pack.name === name)
  const choice = goodsList().filter(
    one => one.classifyFlag === classifyFlag && one.groupId === groupId && isOnSale(one),
  )
  const chosen = new Set(Array.from({ length: 1 + roll(3) }, () => choice[roll(choice.length)]))
  return [...chosen].map(goods => wineLine(goods?.skuList[0]?.id, 1 + roll(4)))
}

/** So many cases of each gift pack. */
export const giftLines = (stock: number) =>
  goodsList()
    .filter(({ name }) => giftPacks.some(pack => pack.name === name))
    .map(({ skuList }) => wineLine(skuList[0]?.id, stock))

/** What controls order when they are told no goods. */
export const usualWine = () => goodsList().find(({ name }) => name === '棠月头曲')?.id
