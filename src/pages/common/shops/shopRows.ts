import type { Id } from '@/backend/records/basics'
import { couponTypes } from '@/backend/records/common/coupons'
import { type ShopRow, shopKinds } from '@/backend/records/common/malls'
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
  ...voucherList.map(
    ({ type, targetMoney = 0, minusMoney = 0 }) =>
      `满${targetMoney}元${type === couponTypes.rate ? `打${minusMoney}折` : `减${minusMoney}元`}`,
  ),
]
