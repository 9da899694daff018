import { ClipboardList, Gift, MessageCircleMore, ShoppingBag, Store, UserRound } from '@lucide/vue'
import type { Component } from 'vue'
import { goBack, openPage, type Page, replacePage, stack, type Values } from '@/host'
import { soldOrdersPath } from '@/pages/common/orders/openSoldOrders'
import { type Role, roleIds, type Side } from './roles'
import { showSection } from './showSection'

/** What stands at the foot of a console page: the bar of a role, the switch to the user's other roles, both or neither. */
export interface Foot {
  bar?: Role
  /** The page's own role, where it shows the switch: 1 shop, 2 supplier, 3 mall. */
  agent?: 1 | 2 | 3
}

interface FootButton {
  txt: string
  icon: Component
  marked: boolean
  go(): unknown
}

const sections = [
  {
    nav: 1,
    txt: '工作台',
    icon: Store,
    shop: '/packagesA/businessStatistics/main',
    supplier: '/packagesA/supplyStatistics/main',
  },
  {
    nav: 3,
    txt: '订单',
    icon: ClipboardList,
    shop: '/packagesB/myWorkbench/main?nav=1',
    supplier: soldOrdersPath,
  },
  {
    nav: 4,
    txt: '赠送',
    icon: Gift,
    shop: '/packagesA/forGive/main',
    supplier: '/packagesA/supplyForGive/main',
  },
  {
    nav: 6,
    txt: '消息',
    icon: MessageCircleMore,
    shop: '/packagesA/wokerNew/main',
    supplier: '/packagesA/supplyNew/main',
  },
  {
    nav: 5,
    txt: '我的',
    icon: UserRound,
    shop: '/packagesA/myWorker/main',
    supplier: '/packagesA/myWorker/main',
  },
]

/** The five sections of a shop or a supplier. Each replaces the page; sold orders have no bar, so they open above it. */
export const sectionButtons = (role: Side, { query }: Page): FootButton[] =>
  sections.map(({ nav, txt, icon, [role]: address }) => ({
    txt,
    icon,
    marked: query.navs === String(nav),
    go() {
      const move = address === soldOrdersPath ? openPage : showSection
      return move(address, { shopId: query.shopId || roleIds()[role], navs: nav })
    },
  }))

const mallPages = [
  {
    txt: '工作台',
    icon: Store,
    paths: ['/packagesG/marketData/main', '/subShopPages/pages/marketData/marketData'],
  },
  {
    txt: '餐饮订单',
    icon: ClipboardList,
    paths: [
      '/packagesG/marketDataWorkbench/main',
      '/subShopPages/pages/marketDataWorkbench/marketDataWorkbench',
    ],
    query: { nav: 1 },
  },
  {
    txt: '供应商订单',
    icon: ShoppingBag,
    paths: [
      '/packagesG/marketDataSupplyWorkbench/main',
      '/subShopPages/pages/marketDataSupplyWorkbench/marketDataSupplyWorkbench',
    ],
    query: { navs: 3 },
  },
] as const

/** A mall's two lists open over its figures, and take each other's place there. */
export function mallButtons({ row, query }: Page): FootButton[] {
  const edition = row.path.startsWith('/subShopPages/') ? 1 : 0
  const figures = mallPages[0].paths[edition]
  const marketId = query.marketId || query.id || roleIds().mall
  const toFigures = () =>
    stack.value.at(-2)?.row.path === figures ? goBack() : replacePage(figures, { id: marketId })

  const toList = (path: string, first: Values) =>
    row.path === figures ? openPage(path, { marketId, ...first }) : replacePage(path, { marketId, navs: 3 })

  return mallPages.map(({ txt, icon, paths, ...list }) => {
    const marked = paths[edition] === row.path
    const go = () => ('query' in list ? toList(paths[edition], list.query) : toFigures())
    return { txt, icon, marked, go: () => marked || go() }
  })
}
