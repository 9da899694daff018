/** What an outlet must have for an entry to show. */
type Right = 'superStore' | 'keepsStock'

/**
 * An entry without `needs` shows for every outlet. One that is a super store but keeps no stock
 * gets 拓展渠道, yet neither 采购入库 nor 商品出库.
 */
export const menu: { text: string; page: string; needs?: Right; countsAfterSales?: boolean }[] = [
  { text: '店铺基础资料', page: '/subShopPages/pages/shopInfor/index' },
  { text: '客户资料', page: '/subShopPages/pages/customerInfor/index' },
  { text: '售后管理', page: '/subShopPages/pages/afterSale/index', countsAfterSales: true },
  { text: '拓展渠道', page: '/subShopPages/pages/expandChannels/index', needs: 'superStore' },
  { text: '采购入库', page: '/subShopPages/pages/purchaseWarehousing/index', needs: 'keepsStock' },
  { text: '商品出库', page: '/subShopPages/pages/commodityDelivery/index', needs: 'keepsStock' },
  { text: 'Orvo划算报名', page: '/subShopPages/pages/activityRegistration/index' },
  { text: '文章发布', page: '/pagesArticle/list' },
]
