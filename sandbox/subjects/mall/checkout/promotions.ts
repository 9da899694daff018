/** What the suppliers take off by themselves, before any coupon. Amounts are fen. */
import { goodsTypes } from '../../../../src/backend/records/common/goodsCodes'
import { fen, sum, yuan } from '../../../core'
import type { Sku } from '../../common/goods/variants'
import type { Wish } from '../../common/orders/making'
import { findWare, saving, type Ware } from '../goods/goods'

/** What members pay for a goods, in tenths of its price. */
const memberRates: Record<number, number> = { 523: 9.5 }

/** In yuan, by shop. */
const spendAndSave: Record<number, { from: number; off: number }> = {
  403: { from: 200, off: 20 },
  404: { from: 99, off: 10 },
}

const memberSaving = ({ id }: Ware, { price }: Sku) =>
  price - Math.round((price * (memberRates[id] ?? 10)) / 10)

/** What comes off one unit, and the terms on which that sells it. */
export function reductionOn(ware: Ware, sku: Sku) {
  const sale = saving(ware, sku)
  const member = memberSaving(ware, sku)
  const goodsType = member ? goodsTypes.forMembers : goodsTypes.usual
  return { sale, member, off: sale + member, goodsType: sale ? goodsTypes.discounted : goodsType }
}

export function spendingOffers(shopId: number) {
  const rule = spendAndSave[shopId]
  return rule ? [`满${rule.from}减${rule.off}`] : []
}

/** As a goods page announces them. */
export function promotionsOf({ id, shopId }: Ware) {
  const rate = memberRates[id]
  return {
    goodsDiscount: rate ? `会员${rate}折` : undefined,
    fullMinusFlag: spendingOffers(shopId),
  }
}

/** Each wish with its three discounts; what a shop takes off for spending enough is shared by its lines. */
export function discounted<Wanted extends Wish>(wishes: Wanted[]) {
  const lines = wishes.map(wish => {
    const { ware, sku } = findWare(wish.goodsId, wish.skuId)
    const { member, sale, off } = reductionOn(ware, sku)
    return {
      ...wish,
      ware,
      sku,
      member: member * wish.stock,
      sale: sale * wish.stock,
      cost: (sku.price - off) * wish.stock,
    }
  })
  return lines.map((line, place) => {
    const { shopId } = line.ware
    const spent = (end: number) =>
      sum(lines.slice(0, end), one => (one.ware.shopId === shopId ? one.cost : 0))
    const all = spent(lines.length)
    const rule = spendAndSave[shopId]
    const share = (end: number) =>
      rule && all >= fen(rule.from) ? Math.round((fen(rule.off) * spent(end)) / all) : 0
    return { ...line, full: share(place + 1) - share(place) }
  })
}

type Lines = ReturnType<typeof discounted>

export const whyNoCoupons = (lines: Lines) =>
  lines.some(({ sale }) => sale) ? '限时折扣商品不可使用优惠券' : undefined

/** The ways that are open to all goods which need delivering. */
export function deliveries(lines: Lines) {
  const goodsKind = Math.min(...lines.map(({ ware }) => ware.goodsKind))
  const deciding = lines.filter(({ ware }) => ware.goodsKind === goodsKind)
  return ['1', '2', '3'].filter(way => deciding.every(({ ware }) => ware.emsType.includes(way)))
}

export function pricingView(lines: Lines) {
  const couponMsg = whyNoCoupons(lines)
  return {
    cuponPrice1: yuan(sum(lines, ({ member }) => member)),
    cuponPrice2: yuan(sum(lines, ({ sale }) => sale)),
    cuponPrice3: yuan(sum(lines, ({ full }) => full)),
    emsType: deliveries(lines).join(),
    isCoupon: couponMsg ? 1 : 0,
    couponMsg,
  }
}
