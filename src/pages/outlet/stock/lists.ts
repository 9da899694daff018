/*
 * Describes the stock-in and the stock-out list in one shape, so that a page can show either by
 * its key in `lists`. The `load` of an entry asks the server for the first page of records and
 * turns them into cards with a number and labelled facts. The original fields stay on the card, so
 * `isPending` works on it too.
 */
import type { OutboundRecord, RecordFilter, StockInRecord, StockRecord } from '@/backend/records/outlet/stock'
import { outboundListPage, stockInListPage } from '@/backend/stock'
import { asUser } from '@/session'
import { firstPage } from './records'

/**
 * The keys of `facts` are the labels themselves, in the order in which they are written.
 */
export interface RecordCard extends StockRecord {
  number: string
  facts: Record<string, string | number | undefined>
}

/**
 * A quantity of 0 becomes undefined here, like one that is missing; stock-out keeps its 0.
 */
const stockInCard = (record: StockInRecord): RecordCard => ({
  ...record,
  number: record.batchNumber,
  facts: {
    '入库时间：': record.stockInTime,
    '商品名称：': record.goodsName,
    '商品规格：': record.skuName,
    '仓库：': record.warehouseName,
    '采购数量：': record.totalNumber || undefined,
    '入库数量：': record.totalNum || undefined,
  },
})

const outboundCard = (record: OutboundRecord): RecordCard => ({
  ...record,
  number: record.outboundNo,
  facts: {
    '订单号：': record.orderNum,
    '出库时间：': record.createdTime,
    '渠道：': record.channelName,
    '出库数量：': record.totalNum,
    '备注：': record.remarks,
  },
})

/** The filters of both lists; stock-out has the same words. */
export const statusFilters = [
  { text: '全部', status: '' },
  { text: '待入库', status: '1' },
  { text: '已入库', status: '2' },
]

/**
 * In both loads the filter is spread last, so its fields win over those of `firstPage`. An answer
 * without a page gives no cards.
 */
export const lists = {
  in: {
    word: '入库',
    count: '采购入库数量：',
    form: '/subShopPages/pages/purchaseWarehousing/purchaseRequest',
    async load(filter: RecordFilter) {
      const { totalNum, page } = await asUser(stockInListPage, { ...firstPage, ...filter })
      return { totalNum, cards: page?.dataList?.map(stockInCard) ?? [] }
    },
  },
  out: {
    word: '出库',
    count: '商品出库数量：',
    form: '/subShopPages/pages/commodityDelivery/delivery',
    async load(filter: RecordFilter) {
      const { totalNum, page } = await asUser(outboundListPage, { ...firstPage, ...filter })
      return { totalNum, cards: page?.dataList?.map(outboundCard) ?? [] }
    },
  },
}
