import type { Values } from '@/host'
import { getters } from '@/session'

export type Side = 'shop' | 'supplier'
export type Role = Side | 'mall'

/** The numbers by which calls and pages tell a restaurant from a supplier. */
export const sideTypes = { shop: 1, supplier: 2 } as const

/** What the signed-in user runs: the id of each business, and an empty text for a role that they lack. */
export function roleIds(): Record<Role, string> {
  const { shopId, shopId1, marketId } = getters.getUserInfo()
  return { shop: String(shopId || ''), supplier: String(shopId1 || ''), mall: String(marketId || '') }
}

interface Home {
  role: Role
  /** The role's number, as pages give it to the role switch. */
  agent: 1 | 2 | 3
  name: string
  path: string
  query(id: string): Values
}

const homes: Home[] = [
  { role: 'shop', agent: 1, name: '餐饮', path: '/subShopPages/pages/index/index', query: () => ({}) },
  {
    role: 'supplier',
    agent: 2,
    name: '供应',
    path: '/subShopPages/pages/supplyStatistics/supplyStatistics',
    query: shopId => ({ shopId, navs: 1 }),
  },
  {
    role: 'mall',
    agent: 3,
    name: '商场',
    path: '/subShopPages/pages/marketData/marketData',
    query: id => ({ id }),
  },
]

/** The console's home page for each role that the user holds. */
export function homesHeld() {
  const ids = roleIds()
  return homes.filter(({ role }) => ids[role]).map(home => ({ ...home, query: home.query(ids[home.role]) }))
}
