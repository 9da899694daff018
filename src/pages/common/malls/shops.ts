import type { Id } from '@/backend/records/basics'
import type { ShopRow } from '@/backend/records/common/malls'
import { openPage } from '@/host'

/** As widgets and links name them. */
export const shopKinds = { shop: 1, restaurant: 2, supplier: 3, ownSupplier: 4 }

export const openShopDetails = (sId: Id) => openPage('/packagesB/shopDetails/main', { sId })

/** Opens a shop's own page; one of no known kind has its details. */
export function openShopOfKind(id: Id, kind?: Id) {
  const { restaurant, supplier, ownSupplier } = shopKinds
  if (Number(kind) === restaurant) openPage('/packagesB/diningroom-take/main', { id })
  else if ([supplier, ownSupplier].includes(Number(kind)))
    openPage('/packagesF/supplierShopIndex/main', { shopId: id })
  else openShopDetails(id)
}

const discountRate = 2

/** A shop's promotions, then its coupons. */
export const shopOffers = ({ fullMinusFlag = [], voucherList = [] }: ShopRow) => [
  ...fullMinusFlag,
  ...voucherList.map(
    ({ type, targetMoney, minusMoney = 0 }) =>
      `满${targetMoney}元${Number(type) === discountRate ? `打${minusMoney}折` : `减${minusMoney}元`}`,
  ),
]
