import { type CouponType, couponTypes } from '../../../../src/backend/records/common/coupons'
import { daysAgo, dice, part } from '../../../core'
import { tenants } from '../malls/tenants'

/** Where a voucher may pay, in the order of the flags `rang1` to `rang4`. */
export const scopes = ['goods', 'vending', 'meals', 'cinema'] as const

export type Scope = (typeof scopes)[number] | 'parking'

/** A voucher as it is offered; amounts are yuan. */
export interface Offer {
  id: number
  title: string
  type: CouponType
  /** The amount, or the rate: 9.5 takes off 5 %. */
  minusMoney: number
  targetMoney: number
  maxMinus?: number
  /** Who hands it out; absent for the mall's own. */
  shopId?: number
  /** Handed out beside this cinema's films, and nowhere else. */
  cinemaId?: number
  /** With "shop" it holds only at the shop that hands it out. */
  rang: string
  scopes: Scope[]
  /** Among meals: 1 bills, 2 deliveries, 3 pick-ups, 4 tables; by default all. */
  mealScopes?: number[]
  /** It can't be used together with another. */
  exclusive?: boolean
  /** How many copies are left, of `allNum`. */
  remanent: number
  allNum: number
  start: Date
  end: Date
}

export const mealScopesOf = ({ scopes, mealScopes = [1, 2, 3, 4] }: Offer) =>
  scopes.includes('meals') ? mealScopes : []

type Row = [
  id: number,
  title: string,
  type: CouponType,
  minusMoney: number,
  targetMoney: number,
  more: Partial<Offer>,
]

const everywhere: Partial<Offer> = { rang: 'all', scopes: [...scopes] }

const atCinema: Partial<Offer> = { cinemaId: 1, rang: 'all', scopes: ['cinema'] }

const { amountOff: off, rate, parking } = couponTypes

const rows = (): Row[] => [
  [1, '进货满减券', off, 50, 500, { shopId: 1, rang: 'all', remanent: 200 }],
  [2, '品类折扣券', rate, 9.5, 300, { shopId: 1, rang: 'catalog', scopes: [], remanent: 35 }],
  [3, '停车抵扣券', parking, 10, 20, { shopId: 1, rang: 'parking', scopes: ['parking'], remanent: 1 }],
  [4, '总仓大额券', off, 100, 999, { shopId: 1, remanent: 0 }],
  [11, '山岚茶事满100减10', off, 10, 100, { shopId: 401 }],
  [12, '山岚茶事九折券', rate, 9, 200, { shopId: 401, maxMinus: 50, exclusive: true }],
  [13, '山岚茶事满500减80', off, 80, 500, { shopId: 401, remanent: 0 }],
  [14, '禾下食集满40减5', off, 5, 40, { shopId: 402 }],
  [15, '拾光家居满150减20', off, 20, 150, { shopId: 403 }],
  [21, '棠溪小馆满80减12', off, 12, 80, { shopId: 201, scopes: ['meals'] }],
  [22, '听雨楼八八折券', rate, 8.8, 100, { shopId: 301, scopes: ['meals'], maxMinus: 40, exclusive: true }],
  [23, '听雨楼外卖满60减8', off, 8, 60, { shopId: 301, scopes: ['meals'], mealScopes: [2] }],
  [24, '听雨楼自取满50减6', off, 6, 50, { shopId: 301, scopes: ['meals'], mealScopes: [3] }],
  [25, '听雨楼买单满200减30', off, 30, 200, { shopId: 301, scopes: ['meals'], mealScopes: [1], remanent: 0 }],
  [29, '棠溪小馆九五折券', rate, 9.5, 200, { shopId: 201, scopes: ['meals'], maxMinus: 30 }],
  [31, '全场通用满150减15', off, 15, 150, everywhere],
  [32, '售货机满5减2', off, 2, 5, { rang: 'all', scopes: ['vending'] }],
  [33, '商场停车券', parking, 5, 5, { rang: 'all', scopes: ['parking'] }],
  [34, '开业纪念券', off, 8, 0, { ...everywhere, end: daysAgo(3, 23, 59) }],
  [41, '岭南果园满59减8', off, 8, 59, { shopId: 404 }],
  [42, '鹿屿生活八五折券', rate, 8.5, 199, { shopId: 405, maxMinus: 60, remanent: 1 }],
  [43, '星野数码满300减30', off, 30, 300, { shopId: 406 }],
  [61, '观影满60减10', off, 10, 60, atCinema],
  [62, '观影八五折券', rate, 8.5, 100, { ...atCinema, maxMinus: 30, exclusive: true }],
  [63, '首映礼满100减50', off, 50, 100, { ...atCinema, remanent: 0 }],
  ...tenants.flatMap(counterOffer),
]

/** Two of three tenants hand out a voucher, under their own id, that is shown at their counter. */
function counterOffer({ id, name }: (typeof tenants)[number]): Row[] {
  const nth = id % 100
  const more = { shopId: id, remanent: nth === 8 ? 0 : 20 + dice(id)(150) }
  if (nth % 3 === 0) return []
  if (nth % 3 === 1) return [[id, `${name}到店立减券`, off, 4 + nth, 40 + nth * 10, more]]
  return [[id, `${name}九折券`, rate, 9, 50, more]]
}

export const offers = part(() =>
  rows().map(
    ([id, title, type, minusMoney, targetMoney, more]): Offer => ({
      id,
      title,
      type,
      minusMoney,
      targetMoney,
      rang: 'shop',
      scopes: ['goods'],
      remanent: 100,
      allNum: 200 + 50 * (id % 4),
      start: daysAgo(40, 0),
      end: daysAgo(-60, 23, 59),
      ...more,
    }),
  ),
)
