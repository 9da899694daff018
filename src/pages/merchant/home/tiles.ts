/*
 * Describes the tiles on the home of a restaurant and of a supplier as plain data: counts, and
 * groups of figures. Each tile ties a label to the field its number is read from and, where
 * needed, to what a tap asks for. `groups` builds the figures for both sides; the supplier's copy
 * is then adjusted tile by tile through `atSupplier`.
 */
import { orderStatus } from '@/backend/records/common/orderCodes'
import type { ShopCounts } from '@/backend/records/common/shops'
import { mealTabs } from '../mealOrders/showMealOrders'

/** A count of orders opens a tab of the order list; a count of goods has none. */
export type CountTile = [label: string, field: keyof ShopCounts, tab?: number | string]

/**
 * 待评价 opens the same tab as 已完成, though the two count by different fields.
 */
export const restaurantCounts: CountTile[] = [
  ['待付款', 'noPayOrder', mealTabs.unpaid],
  ['已支付', 'payedOrder', mealTabs.paid],
  ['已接单', 'acceptOrder', mealTabs.accepted],
  ['退款中', 'refundOrder', mealTabs.refunding],
  ['已完成', 'completeOrder', mealTabs.completed],
  ['已关闭', 'closeOrder', mealTabs.closed],
  ['出售中', 'upNum'],
  ['推荐中', 'indexNum'],
  ['待评价', 'assessOrder', mealTabs.completed],
  ['已评价', 'assessedOrder', mealTabs.reviewed],
]

/** The two order lists know the closed ones by different codes. */
export const supplierCounts = (closed: number | string): CountTile[] => [
  ['待付款', 'noPayOrder', orderStatus.unpaid],
  ['已付款', 'payedOrder', orderStatus.paid],
  ['已发货', 'postedOrder', orderStatus.shipped],
  ['已完成', 'completeOrder', orderStatus.done],
  ['已关闭', 'closeOrder', closed],
  ['退款中', 'refundOrder', orderStatus.refunding],
  ['出售中', 'upNum'],
  ['仓库中', 'storeNum'],
  ['推荐中', 'indexNum'],
]

export interface FigureTile {
  label: string
  /**
   * Besides naming the number to show, it is the key by which `atSupplier` finds its changes, so
   * renaming one here means renaming it there.
   */
  field: string
  /** What the page of periods calls it and asks for, where that is not its label and its field. */
  typeName?: string
  checkType?: string
}

export interface FigureGroup {
  title: string
  /**
   * 'periods' leads to the statistics page, which is asked by `checkType`; 'days' leads to the
   * page of details. The settlement group goes without it.
   */
  opens?: 'periods' | 'days'
  tiles: FigureTile[]
}

/**
 * The two labels are the same in all three expense groups, so the title alone tells them apart on
 * the page.
 */
const expenses = (title: string, owed: string, paid: string): FigureGroup => ({
  title,
  opens: 'days',
  tiles: [
    { label: '待支出总额', field: owed },
    { label: '已支出总额', field: paid },
  ],
})

/**
 * Each call builds new arrays and objects, so the two sides share no tiles. The title of the
 * commission group is the one thing that varies here.
 */
const groups = (commission: string): FigureGroup[] => [
  {
    title: '概况',
    opens: 'periods',
    tiles: [
      { label: '总成交额', field: 'totalPrice' },
      { label: '今日付款订单数', field: 'payVolums', typeName: '付款订单数' },
      { label: '今日付款人', field: 'personNum', typeName: '付款人' },
      { label: '今日实付客单价', field: 'personPrice', typeName: '客单价' },
      { label: '今日总订单数', field: 'allVolums', typeName: '总订单数' },
    ],
  },
  {
    title: '营收统计',
    opens: 'periods',
    tiles: [
      { label: '优惠券抵用总额', field: 'vPrice' },
      { label: '积分抵用总金额', field: 'pointPrice' },
      { label: '余额抵用总金额', field: 'balance' },
      { label: '待退款总额', field: 'refundingPrice' },
      { label: '已退款总额', field: 'refundPrice' },
      { label: '交易实付金额', field: 'settlePrice' },
      { label: '手续费', field: 'handPrice' },
    ],
  },
  expenses(commission, 'commissionCheckingPrice', 'commissionCheckedPrice'),
  expenses('平台服务费支出统计', 'serviceCheckingPrice', 'serviceCheckedPrice'),
  expenses('会员折扣支出统计', 'cuponCheckingPrice2', 'cuponCheckedPrice2'),
  {
    title: '结算统计',
    tiles: [
      { label: '待结算总额', field: 'orderCheckPrice' },
      { label: '可提现总额', field: 'orderCheckingPrice' },
      { label: '已提现总额', field: 'orderCheckedPrice' },
    ],
  },
  {
    title: '流量统计',
    opens: 'periods',
    tiles: [
      { label: '今日总流量', field: 'visitNum' },
      { label: '今日总访客', field: 'visiterNum' },
      { label: '今日总关注', field: 'storeNum' },
      { label: '今日销量', field: 'hotNum', typeName: '今日热销商品数' },
      { label: '今日预警商品数', field: 'warnNum' },
    ],
  },
]

export const restaurantFigures = groups('佣金支出统计')

/**
 * Keyed by the field a tile has in `groups`, before any change. `settlePrice` thus finds its
 * entry, shows the number in `realPrice`, and still asks the page of periods for 'settlePrice'.
 * `totalPrice` is the reverse case: it keeps its field but asks for 'realPrice'. `pointPrice`
 * changes its label, so `typeName` carries the earlier wording on to that page.
 */
const atSupplier: Record<string, Partial<FigureTile>> = {
  totalPrice: { checkType: 'realPrice' },
  pointPrice: { label: '总积分', typeName: '积分抵用总金额' },
  settlePrice: { field: 'realPrice', checkType: 'settlePrice' },
}

/**
 * The changes are spread last so that they win over the tile's own values. A field without an
 * entry gives undefined, and spreading that adds nothing.
 */
export const supplierFigures = groups('佣金统计').map(group => ({
  ...group,
  tiles: group.tiles.map(tile => ({ ...tile, ...atSupplier[tile.field] })),
}))
