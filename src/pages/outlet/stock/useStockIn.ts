/*
 * Runs the form for goods coming into a warehouse. A scanned case goes through `hold` into
 * `held.rows`, and those rows travel as `detailList` when the record is saved or added to. The
 * entered fields live in `values`, which `form` fills from a record and reads back through
 * `fields`. `held` has to exist before `form`, which settles and saves its cases.
 */
import { reactive } from 'vue'
import type { StockInRecord, StockInRow } from '@/backend/records/outlet/stock'
import * as stock from '@/backend/stock'
import { asUser } from '@/session'
import { assign } from '@/utils/assign'
import { formatTime } from '@/utils/dates'
import { type Book, firstPage, savedCodes } from './records'
import { useHeldCases } from './useHeldCases'
import { useStockRecord } from './useStockRecord'

const book: Book<StockInRecord> = {
  read: async id => (await asUser(stock.stockInDetails, { id })).stockInRecord,
  list: filter => asUser(stock.stockInListPage, { ...firstPage, ...filter }),
  codesIn: ({ list = [] }) => list.map(({ code }) => code),
}

export function useStockIn() {
  const values = reactive<Partial<StockInRecord>>({ stockInTime: formatTime(new Date()) })

  const held = useHeldCases<StockInRow>({
    flag: 1,
    savedCodes: () => savedCodes(book),
    async hold(code) {
      // An answer with any key in it means that the case is refused; an empty object lets it in.
      // The new row has no `id`, and that marks it as unsaved.
      const inStock = Object.keys(await asUser(stock.addScanCodeRecord, { code })).length
      return inStock ? `【${code}】该条码已入库` : { code, costPrice: null, quantity: 1 }
    },
    malformed: () => '参数有误！',
    askToRemove: code => `确定删除该【${code}】入库商品吗?`,
  })

  function fields() {
    const { supplierId = '', warehouseId = '', skuId = '', totalNumber = '', stockInTime } = values
    return { supplierId, warehouseId, skuId, totalNumber, stockInTime }
  }

  const isBlank = () => {
    // Supplier and time do not count as input, but a code still waiting for its answer does, so it
    // is not met with the request to scan first.
    const { warehouseId, skuId, totalNumber } = values
    return !(warehouseId || skuId || totalNumber || held.codes.value.length || held.waiting.value.length)
  }

  const form = useStockRecord({
    held,
    ...book,
    show: record => void assign(values, { stockInTime: undefined, list: undefined }, record),
    join: ({ list = [] }) => held.join(list),
    shown: () => values,
    fields,
    complaint: submitting =>
      submitting
        ? (!values.warehouseId && '请选择入库仓库') || (!values.skuId && '请选择商品')
        : isBlank() && '请先扫码或选择商品',
    save: id => asUser(stock.saveStockInRecord, { id, ...fields(), detailList: held.rows.value }),
    append: id => asUser(stock.addStockInDetail, { id, detailList: held.rows.value }),
    submit: id => asUser(stock.warehousing, { id }),
    poll: { every: 10_000 },
  })

  return { values, held, form }
}
