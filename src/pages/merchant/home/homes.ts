import { orderStatus } from '@/backend/records/common/orderCodes'
import type { ShopRecord } from '@/backend/records/common/shops'
import { openPage } from '@/host'
import { openSoldOrders } from '@/pages/common/orders/openSoldOrders'
import { store } from '@/platform/storage'
import { mallVoucherTitles } from '@/settings'
import { showMealOrders } from '../mealOrders/showMealOrders'
import type { Foot } from '../shared/bars'
import type { Side } from '../shared/roles'
import {
  type CountTile,
  type FigureGroup,
  restaurantCounts,
  restaurantFigures,
  supplierCounts,
  supplierFigures,
} from './tiles'

/** Whose home it is; `type` is one of `sideTypes`. */
export interface Counter {
  shopId: string
  type: 1 | 2
  /** Where the mall's own vouchers are written off on the spot: what they are called. */
  mallVouchers?: string
}

export type Edition = 'mall' | 'console'

interface Home extends Pick<Counter, 'mallVouchers'> {
  foot: Foot
  /** It is always the user's own, whatever the address says. */
  ownOnly?: boolean
  /** What the shop's record must hold for the line with its name to show. */
  namedBy: (keyof ShopRecord)[]
  /** It leads to the page that customers order on. */
  showsHome?: boolean
  counts: CountTile[]
  figures: FigureGroup[]
  openOrders(shopId: string, tab: number | string): unknown
}

const restaurant = { counts: restaurantCounts, figures: restaurantFigures }

export const homes: Record<Side, Record<Edition, Home>> = {
  shop: {
    mall: {
      ...restaurant,
      foot: { bar: 'shop' },
      namedBy: ['name'],
      showsHome: true,
      mallVouchers: mallVoucherTitles.mall,
      openOrders: (shopId, nav) => showMealOrders({ shopId, nav, navs: 3 }),
    },
    console: {
      ...restaurant,
      foot: { agent: 1 },
      ownOnly: true,
      namedBy: [],
      mallVouchers: mallVoucherTitles.console,
      openOrders(shopId, nav) {
        store('nav', nav)
        return openPage('/subShopPages/pages/myWorkbench/myWorkbench', { shopId, nav, navs: 3 })
      },
    },
  },
  supplier: {
    mall: {
      figures: supplierFigures,
      foot: { bar: 'supplier' },
      namedBy: ['name', 'marketName'],
      counts: supplierCounts('exc'),
      openOrders: (shopId, status) => openSoldOrders({ shopId, status }),
    },
    console: {
      figures: supplierFigures,
      foot: { agent: 2 },
      namedBy: [],
      counts: supplierCounts(orderStatus.cancelled),
      openOrders: (shopId, status) =>
        openPage('/subShopPages/pages/supplyMyWorkbench/supplyMyWorkbench', { shopId, status, navs: 3 }),
    },
  },
}
