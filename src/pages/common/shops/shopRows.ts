import type { Id } from '@/backend/records/basics'
import { type ShopRow, shopKinds } from '@/backend/records/common/malls'
import { couponWords } from '../coupons/couponWords'
import { openRestaurant } from './openRestaurant'
import { openShop, openShopDetails } from './openShop'

/** Opens a shop's own page; one of no known kind has its details. */
export function openShopOfKind(id: Id, kind?: Id) {
  const { restaurant, supplier, ownSupplier } = shopKinds
  if (Number(kind) === restaurant) openRestaurant(id)
  else if ([supplier, ownSupplier].includes(Number(kind))) openShop(id)
  else openShopDetails(id)
}

/** A shop's promotions, then its coupons. */
export const shopOffers = ({ fullMinusFlag = [], voucherList = [] }: ShopRow) => [
  ...fullMinusFlag,
  ...voucherList.map(offer => {
    const { targetMoney = 0, minusMoney = 0 } = offer
    return `满${targetMoney}元${couponWords(offer).isRate ? `打${minusMoney}折` : `减${minusMoney}元`}`
  }),
]
