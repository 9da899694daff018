import { goodsKinds } from '@/backend/records/common/goodsCodes'
import type { CheckoutLine, CheckoutShop, GoodsListInfo } from '@/backend/records/mall/checkout'
import type { Query } from '@/host'
import { costOf, sumOf, unitCost } from '@/pages/common/payment/deductions'

/** Each mode with the part of the query that asks for it; the first one counts. */
const modes = [
  ['cart', ({ cartFlag }: Query) => cartFlag === 'true'],
  ['group', ({ teamPayFlag }: Query) => teamPayFlag === 'true'],
  ['meal', ({ isMeal }: Query) => isMeal === 'true'],
  ['gift', ({ memberGoodsId, winningId }: Query) => memberGoodsId || winningId],
] as const

/** `emsType` counts the ways of delivery by the same numbers. */
const { posted, atShop, neither } = goodsKinds

const allows = ({ emsType = '' }: CheckoutLine, way: number) => String(emsType).includes(String(way))

export const pointsOf = ({ goodsList }: CheckoutShop) =>
  sumOf(goodsList, ({ point, stock }) => costOf(point, stock))

/** What follows from the goods and the query alone; nothing without goods. */
export function purchaseOf(shops: GoodsListInfo, query: Query) {
  const lines = shops.flatMap(({ goodsList }) => goodsList)
  const [firstShop] = shops
  const [first] = lines
  if (!firstShop || !first) return undefined
  const mode = modes.find(([, isAsked]) => isAsked(query))?.[0] ?? ('single' as const)
  const kinds = lines.map(({ goodsKind }) => Number(goodsKind))
  const deciding = lines.findLast(line => allows(line, posted) || allows(line, atShop))
  const unitPrice = ({ price, groupPrice }: CheckoutLine) =>
    unitCost((mode === 'group' && groupPrice) || price)
  return {
    shops,
    lines,
    firstShop,
    first,
    mode,
    query,
    needsDelivery: kinds.includes(posted),
    isTakenAtShop: kinds.includes(atShop) && !kinds.includes(posted),
    /** Until the server has said how they may be delivered. */
    goesByPost: Boolean(deciding && allows(deciding, posted)),
    takePlace: lines.findLast(line => Number(line.goodsKind) !== neither && Number(line.emsType) !== neither),
    spansShops:
      mode !== 'group' && mode !== 'meal' && shops.some(({ shopId }) => shopId !== firstShop.shopId),
    /** A set meal is priced as a whole, and hands over the prices of its items as `priceDraw`. */
    linePrice: (line: CheckoutLine) => (mode === 'meal' ? unitCost(line.priceDraw) : unitPrice(line)),
    priceOf: ({ goodsList }: CheckoutShop) => sumOf(goodsList, line => costOf(unitPrice(line), line.stock)),
  }
}

export type Purchase = NonNullable<ReturnType<typeof purchaseOf>>

/** The shops whose points the user has, handed out in turn; one that does not fit leaves them to the next. */
export function coveredBy(points: number, shops: GoodsListInfo) {
  let left = points
  return shops.filter(shop => {
    const fits = pointsOf(shop) <= left
    if (fits) left -= pointsOf(shop)
    return fits
  })
}

export const wishOf = ({ goodsId, skuId, stock }: CheckoutLine) => ({ goodsId, skuId: skuId || '', stock })

export const cartIds = (lines: CheckoutLine[]) => lines.map(({ id }) => id).join()
