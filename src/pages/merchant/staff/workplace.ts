import { getShopUserList } from '@/backend/mall'
import type { StaffMember } from '@/backend/records/merchant/staff'
import { dataOf } from '@/backend/reply'
import { relaunch, replacePage } from '@/host'
import { stored } from '@/platform/storage'
import { getters } from '@/session'
import type { Foot } from '../shared/bars'
import { roleIds, type Side, sideTypes } from '../shared/roles'

/** The mall's page serves both sides; the console has a plainer one for each. */
export type Edition = 'mall' | Side

export interface Workplace {
  side: Side
  shopId: string
  foot: Foot
  /** It offers the switch of side, and more than the first page of its lists. */
  full: boolean
  /** The restaurant's console page: it has no password entry, and its form and pull-down have their own ways. */
  plain: boolean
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

export function workplaceOf(edition: Edition, asked?: string): Workplace {
  const full = edition === 'mall'
  const plain = edition === 'shop'
  const side = edition === 'mall' ? sideFor(asked) : edition
  return {
    side,
    full,
    plain,
    shopId: (!plain && asked) || roleIds()[side],
    foot: full ? { bar: side } : { agent: sideTypes[side] },
    leave: full ? toUser : () => replacePage('/subShopPages/pages/login/login'),
  }
}

export function readStaff({ side, shopId }: Workplace, searchKeyWord: string, curPage = 1) {
  const shop = side === 'shop' ? { shopId } : { shopId1: shopId }
  const asked = { token: getters.getToken(), searchKeyWord, curPage, ...shop }
  return dataOf(getShopUserList(asked), 201)
}

export const nameOf = ({ realName = '', userCode = '' }: Omit<StaffMember, 'id'>) =>
  `${realName}(${userCode})`
