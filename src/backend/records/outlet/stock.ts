import type { Id, Page, Paging } from '../basics'

/** A case in a record. One that is saved has an `id`. */
export interface ScanRow {
  id?: number
  code: string
}

export interface StockRecord {
  id: number
  /** 1 pending, 2 done. */
  status: Id
  statusName?: string
  /** The cases booked. */
  totalNum?: number
}

export interface StockInRow extends ScanRow {
  costPrice?: number | null
  quantity: number
}

export interface StockInFields {
  supplierId?: Id
  warehouseId?: Id
  skuId?: Id
  stockInTime?: string
  /** How many were bought, as the user has entered it. */
  totalNumber?: Id
}

export interface StockInRecord extends StockRecord, StockInFields {
  batchNumber: string
  warehouseName?: string
  goodsName?: string
  skuName?: string
  list?: StockInRow[]
}

/** One variant of an order, of which `stock` are to be delivered. */
export interface OutboundLine {
  id?: number
  goodsCode?: string
  goodsName: string
  skuId?: number
  stock: number
  unit?: string
  unitName?: string
  /** The saved codes, joined by ",". */
  code?: string
}

export interface OutboundFields {
  orderId?: Id
  orderNum?: string
  channelId?: Id
  channelName?: string
  createdTime?: string
  remarks?: string
  unit?: string
  unitName?: string
}

export interface OutboundRecord extends StockRecord, OutboundFields {
  outboundNo: string
  outboundType?: number
  list?: OutboundLine[]
}

export interface RecordFilter {
  stockInTime: string
  goodsName: string
  status: string
}

interface Listing<Row> {
  asks: Paging & Partial<RecordFilter>
  answers: { totalNum?: number; page?: Page<Row> }
}

type OutboundDetail = Pick<OutboundLine, 'id' | 'skuId' | 'unit' | 'code'> & { quantity: number }

declare module '../../calls' {
  interface Calls {
    '/stockIn/selectWarehouse.json': { answers: { list?: { id: number; name: string }[] } }
    '/stockIn/stockInListPage.json': Listing<StockInRecord>
    '/stockIn/stockInDetails.json': { asks: { id: Id }; answers: { stockInRecord?: StockInRecord } }
    '/stockIn/saveStockInRecord.json': {
      asks: StockInFields & { id: Id; detailList: StockInRow[] }
      answers: { id?: number }
    }
    '/stockIn/addStockInDetail.json': { asks: { id: Id; detailList: StockInRow[] } }
    '/stockIn/warehousing.json': { asks: { id: Id } }
    /** Holds a case for a stock-in; any field in the answer means that it is in stock already. */
    '/stockIn/addScanCodeRecord.json': { asks: { code: string }; answers: object }
    /** Lets go of codes, joined by ","; `flag` is 1 for a stock-in and 2 for a stock-out. */
    '/stockIn/delScanCodeRecord.json': { asks: { code: string; flag: 1 | 2 } }

    '/outbound/outboundListPage.json': Listing<OutboundRecord>
    '/outbound/outboundDetails.json': { asks: { id: Id }; answers: { outboundRecord?: OutboundRecord } }
    '/outbound/saveOutbound.json': {
      asks: OutboundFields & { id: Id; detailList: OutboundDetail[] }
      answers: { id?: number }
    }
    '/outbound/addOutboundDetail.json': { asks: { id: Id; detailList: OutboundDetail[] } }
    '/outbound/outbound.json': { asks: { id: Id } }
    /** Holds a case for a stock-out; `status` is 1 in stock, 2 out already. */
    '/outbound/getGoodsByCode.json': {
      asks: { code: string }
      answers: { status?: Id; goodsCode?: string; skuCode?: string }
    }
    '/outbound/getOutboundCodeRecord.json': {
      asks: { id: Id }
      answers: { outboundCodeRecord?: { goodsCode: string; quantity: number }[] }
    }
  }
}
