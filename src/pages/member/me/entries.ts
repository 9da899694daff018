/*
 * Describes what the user's own page offers: fixed tiles, and rows that depend on the user's
 * record. `entriesOf` builds the rows in their order of display, each with its own action, and
 * then drops the hidden ones. The row for staff first tries another mini program, and the others
 * stay within the app or call the service.
 */
import {
  CircleQuestionMark,
  Flag,
  Headset,
  House,
  Info,
  MapPin,
  QrCode,
  ShoppingBag,
  SquarePen,
  Star,
  Store,
  Ticket,
} from '@lucide/vue'
import type { Component } from 'vue'
import type { UserInfo } from '@/backend/records/common/accounts'
import { openPage, switchTab } from '@/host'
import { openAddresses } from '@/pages/common/addresses/openAddresses'
import { orderListPath } from '@/pages/common/orders/openOrder'
import { miniProgram } from '@/platform/miniProgram'
import { appName, merchantProgramId } from '@/settings'

/**
 * One id is enough. A missing id, 0 or empty text doesn't count.
 */
export const isStaff = ({ marketId, shopId, shopId1 }: UserInfo) => Boolean(marketId || shopId || shopId1)

export const openMerchantEntry = () => openPage('/subShopPages/pages/login/login')

/** Opens the merchants' own mini program, or where the host can't, their entry in this app. */
async function goBusiness() {
  // The fallback hangs on a falsy answer; a rejected promise would skip it and go to the caller.
  const opened = await miniProgram.open({
    appId: merchantProgramId,
    path: 'pages/login/login',
    extraData: {},
  })
  if (!opened) openMerchantEntry()
}

/**
 * Unlike the rows, tiles carry a path but no action, so whoever shows them does the opening.
 */
export const tiles = [
  { label: '商城订单', icon: ShoppingBag, path: orderListPath },
  { label: '我的收藏', icon: Star, path: '/packagesA/collectionGoods/main' },
  { label: '我的优惠券', icon: Ticket, path: '/pages/coupon/main' },
  { label: '活动订单', icon: Flag, path: '/packagesF/activeOrderList/main' },
]

interface Entry {
  label: string
  icon: Component
  /**
   * Left out, or `undefined`, it means shown. That is why a condition has to be a real boolean: a
   * bare `user.marketId` that is missing would show the row instead of hiding it.
   */
  isShown?: boolean
  open(): unknown
}

/** The rows of the list that this user gets. */
export function entriesOf(user: UserInfo, callService: () => void) {
  // Returns the action for a later tap; calling `openPage` directly would open pages while the
  // list is being built.
  const link = (address: string) => () => openPage(address)
  const keepsAppraisals = user.uniqueItemPermission === 1
  const entries: Entry[] = [
    {
      label: '经销商首页',
      icon: House,
      isShown: Boolean(user.marketId),
      open: () => switchTab('/pages/index/workbench'),
    },
    { label: '工作台', icon: Store, isShown: isStaff(user), open: goBusiness },
    { label: '商城收货地址', icon: MapPin, open: () => openAddresses() },
    {
      label: '一物一码',
      icon: QrCode,
      isShown: keepsAppraisals,
      open: link('/packagesC/articleCodeList/main'),
    },
    { label: '售后服务', icon: Headset, open: callService },
    { label: '帮助中心', icon: CircleQuestionMark, open: link('/packagesD/helpCenter/main?remarks=1') },
    { label: '产品建议', icon: SquarePen, open: link('/packagesD/feedBack/main') },
    { label: `关于${appName}`, icon: Info, open: link('/packagesH/aboutUs/index') },
  ]
  return entries.filter(({ isShown = true }) => isShown)
}
