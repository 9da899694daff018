export interface Area {
  folder: string
  title: string
  about: string
  /** Its subjects in the order of use; those that are not named follow. */
  order?: string[]
}

/** The panel's chapters, in the order in which a newcomer meets them. */
export const areas: Area[] = [
  {
    folder: 'outlet',
    title: '门店',
    about: '连锁酒行的店主：向总部进货、扫码出入库、经营自己的商品。总部的审核在这里按。',
    order: ['restock', 'stock', 'ownGoods', 'afterSales', 'balances', 'programmes', 'articles', 'account'],
  },
  {
    folder: 'mall',
    title: '商城',
    about: '顾客逛商场：挑商品、结算、评价、开发票。',
    order: ['pageBuilder', 'goods', 'cart', 'checkout', 'vending', 'reviews', 'invoices'],
  },
  { folder: 'member', title: '会员', about: '顾客的“我的”：积分、余额、优惠券、权益卡和分销。' },
  { folder: 'dining', title: '餐饮', about: '外卖、自取、扫码点餐和买单。' },
  { folder: 'cinema', title: '影院', about: '选片、选座、买票和退票。' },
  { folder: 'parking', title: '停车', about: '绑定车牌，缴停车费。' },
  { folder: 'activities', title: '活动', about: '报名、签到、抽奖和限时促销。' },
  {
    folder: 'merchant',
    title: '商户',
    about: '商场里的餐厅和供应商：接单、核销、看数据、提现。',
    order: ['home', 'mealOrders', 'goodsOrders', 'verification', 'giftVouchers', 'staff', 'payouts'],
  },
  {
    folder: 'common',
    title: '订单与通用',
    about: '各处共用的订单、优惠券、消息和账号，以及时间、网络与支付。',
    order: ['orders', 'coupons', 'groupBuys', 'messages', 'people'],
  },
]
