import { getShopUserList } from '@/backend/mall'
import type { StaffMember } from '@/backend/records/merchant/staff'
import { dataOf } from '@/backend/reply'
import { relaunch, replacePage } from '@/host'
import { stored } from '@/platform/storage'
import { getters } from '@/session'
import type { Foot } from '../shared/bars'
import { roleIds, type Side, sideTypes } from '../shared/roles'

export interface Workplace {
  side: Side
  shopId: string
  foot: Foot
  /** It offers the switch of side, and more than the first page of its lists. */
  isMallPage: boolean
  /** It has no password entry, and its form and pull-down have their own ways. */
  isRestaurantConsole: boolean
  /** Where a member goes who has left the shop. */
  leave(): unknown
}

export const toUser = () => relaunch('/pages/me/main')

/** The shop in the address tells the side better than the stored flag, which a link does not set. */
function sideFor(shopId?: string): Side {
  const { shop, supplier } = roleIds()
  const tells = shopId && shop !== supplier && [shop, supplier].includes(shopId)
  return (tells ? shopId === supplier : stored('isSupply')) ? 'supplier' : 'shop'
}

/** The console has a page for each side; the mall's page serves both, and gives none. */
export function workplaceOf(consoleSide?: Side, asked?: string): Workplace {
  const isMallPage = !consoleSide
  const isRestaurantConsole = consoleSide === 'shop'
  const side = consoleSide ?? sideFor(asked)
  return {
    side,
    isMallPage,
    isRestaurantConsole,
    shopId: (!isRestaurantConsole && asked) || roleIds()[side],
    foot: isMallPage ? { bar: side } : { agent: sideTypes[side] },
    leave: isMallPage ? toUser : () => replacePage('/subShopPages/pages/login/login'),
  }
}

export function readStaff({ side, shopId }: Workplace, searchKeyWord: string, curPage = 1) {
  const shop = side === 'shop' ? { shopId } : { shopId1: shopId }
  const asked = { token: getters.getToken(), searchKeyWord, curPage, ...shop }
  return dataOf(getShopUserList(asked), 201)
}

export const nameOf = ({ realName = '', userCode = '' }: Omit<StaffMember, 'id'>) =>
  `${realName}(${userCode})`
