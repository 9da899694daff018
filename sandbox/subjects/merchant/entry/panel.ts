/*
 * Offers links into the merchant pages from a panel, so that each can be opened directly with its
 * ids filled in.
 */
import type { Panel } from '../../../core'
import { links } from '../../../markup'

export const panelTitle = '商户管理平台'

export const panel: Panel = {
  试一试: () =>
    links({
      商户入口: '/subShopPages/pages/login/login',
      供应商的订单: '/subShopPages/pages/supplyMyWorkbench/supplyMyWorkbench',
      待核销的自提订单: '/packagesC/supplyStoreHandling/main?id=2003',
      待确认的服务: '/packagesB/storeHandling/main?id=2008',
      商城数据: '/subShopPages/pages/marketData/marketData',
    }),
}
