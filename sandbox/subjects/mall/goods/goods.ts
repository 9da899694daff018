import { goodsKinds } from '../../../../src/backend/records/common/goodsCodes'
import { now, number, part, refuse, sum, yuan } from '../../../core'
import { picture } from '../../../picture'
import { dealWares } from '../../activities/deals/dealWares'
import { type Sku, skuIn, variantsOf } from '../../common/goods/variants'
import { orders } from '../../common/orders/ledger'
import type { Wish } from '../../common/orders/making'
import { type Item, isClosed } from '../../common/orders/record'
import { wareRows } from './wares'

/** The goods of the mall's suppliers. */
export const wares = part(() =>
  [...wareRows, ...dealWares].map(row => ({
    point: 0,
    goodsKind: goodsKinds.posted,
    emsType: '1,2',
    ...row,
    ...variantsOf(row, nth => row.stocks?.[nth] ?? 100),
    headImgUrl: picture.goods(row.look, row.id),
    discountEnd: now().getTime() + (row.discount?.hours ?? 0) * 3600_000,
  })),
)

export type Ware = ReturnType<typeof wares>[number]

export function findWare(goodsId: unknown, skuId?: unknown) {
  const ware = wares().find(({ id }) => id === number(goodsId)) ?? refuse('商品不存在')
  return { ware, sku: skuIn(ware, skuId) }
}

export function discountEndOf({ deal, discountEnd }: Ware) {
  const hour = now().getHours()
  return deal === 'flashSale' ? now().setHours(hour - (hour % 2) + 2, 0, 0, 0) : discountEnd
}

/** What a limited-time discount takes off one unit now. */
export const saving = (ware: Ware, { price }: Sku) =>
  ware.discount && discountEndOf(ware) > now().getTime() ? price - Math.round(price * ware.discount.part) : 0

/** How a price in fen is told; the server says -1 for variants that cost points alone. */
export const toldPrice = (price: number) => (price ? yuan(price) : -1)

/** At the list price: an order names its discounts apart. */
export function wareLine({ goodsId, skuId, stock }: Wish): Item {
  const { ware, sku } = findWare(goodsId, skuId)
  return {
    goodsId,
    goodsName: ware.name,
    goodsImg: ware.headImgUrl,
    point: ware.point,
    skuId: sku.id,
    skuVal: sku.attrVal,
    price: sku.price,
    stock,
    service: ware.service ? 'open' : undefined,
    isCode: ware.goodsKind === goodsKinds.neither,
  }
}

/** Units of a goods or dish in orders that stand, of everybody or of one user. */
export function unitsSold(goodsId: number, userId?: number) {
  const standing = orders().filter(order => !isClosed(order) && (!userId || order.userId === userId))
  return sum(standing, ({ lines }) => sum(lines, line => (line.goodsId === goodsId ? line.stock : 0)))
}
