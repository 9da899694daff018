import type { UserInfo } from '@/backend/records/common/accounts'
import { openPage, switchTab } from '@/host'
import { openAddresses } from '@/pages/common/addresses/openAddresses'
import { orderListPath } from '@/pages/common/orders/openOrder'
import { miniProgram } from '@/platform/miniProgram'
import { appName, merchantProgramId } from '@/settings'

export const isStaff = ({ marketId, shopId, shopId1 }: UserInfo) => Boolean(marketId || shopId || shopId1)

export const openMerchantEntry = () => openPage('/subShopPages/pages/login/login')

/** Opens the merchants' own mini program, or where the host can't, their entry in this app. */
async function goBusiness() {
  const opened = await miniProgram.open({
    appId: merchantProgramId,
    path: 'pages/login/login',
    extraData: {},
  })
  if (!opened) openMerchantEntry()
}

export const tiles = [
  { label: '商城订单', icon: 'bag-o', path: orderListPath },
  { label: '我的收藏', icon: 'star-o', path: '/packagesA/collectionGoods/main' },
  { label: '我的优惠券', icon: 'coupon-o', path: '/pages/coupon/main' },
  { label: '活动订单', icon: 'flag-o', path: '/packagesF/activeOrderList/main' },
]

interface Entry {
  label: string
  icon: string
  isShown?: boolean
  open(): unknown
}

/** The rows of the list that this user gets. */
export function entriesOf(user: UserInfo, callService: () => void) {
  const link = (address: string) => () => openPage(address)
  const keepsAppraisals = user.uniqueItemPermission === 1
  const entries: Entry[] = [
    {
      label: '经销商首页',
      icon: 'wap-home-o',
      isShown: Boolean(user.marketId),
      open: () => switchTab('/pages/index/workbench'),
    },
    { label: '工作台', icon: 'shop-o', isShown: isStaff(user), open: goBusiness },
    { label: '商城收货地址', icon: 'location-o', open: () => openAddresses() },
    {
      label: '一物一码',
      icon: 'qr',
      isShown: keepsAppraisals,
      open: link('/packagesC/articleCodeList/main'),
    },
    { label: '售后服务', icon: 'service-o', open: callService },
    { label: '帮助中心', icon: 'question-o', open: link('/packagesD/helpCenter/main?remarks=1') },
    { label: '产品建议', icon: 'edit', open: link('/packagesD/feedBack/main') },
    { label: `关于${appName}`, icon: 'info-o', open: link('/packagesH/aboutUs/index') },
  ]
  return entries.filter(({ isShown = true }) => isShown)
}
