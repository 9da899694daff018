/*
 * Runs the form for goods leaving a warehouse, where each case belongs to one line of the goods. A
 * scan is identified by the server and matched to a line by `goodsCode`; the row then keeps the
 * index of that line, so whoever replaces `lines` must also move or clear the rows. On saving, the
 * rows are folded into one comma-separated `code` and a quantity per line, and reading a record
 * unfolds them again. While cases are added to a saved record, its old codes are kept apart from
 * the rows, and their counts are loaded separately.
 */
import { reactive, shallowRef } from 'vue'
import type { OrderInfo } from '@/backend/records/common/orders'
import type { OutboundFields, OutboundLine, OutboundRecord, ScanRow } from '@/backend/records/outlet/stock'
import * as stock from '@/backend/stock'
import { useLoaded } from '@/composables/useLoaded'
import { usePage } from '@/host'
import { asUser } from '@/session'
import { assign } from '@/utils/assign'
import { formatTime } from '@/utils/dates'
import { isSameId } from '@/utils/ids'
import { type Book, firstPage, savedCodes } from './records'
import { useHeldCases } from './useHeldCases'
import { useStockRecord } from './useStockRecord'

/** A case, with the place of its goods among the lines. */
type LineCase = ScanRow & { line: number }

export type StockOut = ReturnType<typeof useStockOut>

/**
 * Undoes the join in `detailOf`: 'A,,B' gives A and B, and a line without codes gives an empty
 * list.
 */
const savedIn = ({ code }: OutboundLine) => code?.split(',').filter(Boolean) ?? []

const book: Book<OutboundRecord> = {
  async read(id) {
    const { outboundRecord: record } = await asUser(stock.outboundDetails, { id })
    // The form has one unit for all goods, so it is taken from the first line. A missing record is
    // passed on as it is.
    return record && { ...record, unit: record.list?.[0]?.unit, unitName: record.list?.[0]?.unitName }
  },
  list: filter => asUser(stock.outboundListPage, { ...firstPage, ...filter }),
  codesIn: ({ list = [] }) => list.flatMap(savedIn),
}

export function useStockOut() {
  const { id = '' } = usePage().query
  const values = reactive<OutboundFields & Partial<OutboundRecord>>({
    unit: '',
    unitName: '',
    status: '',
    orderId: '',
    orderNum: '',
    channelId: '',
    channelName: '',
    remarks: '',
    createdTime: formatTime(new Date()),
  })
  const lines = shallowRef<OutboundLine[]>([])
  /** While adding, the saved codes have no rows. To ask about one would end in letting it go. */
  const savedApart: string[] = []
  /** The server may know a case by another code than the one that was scanned. */
  const ownCodes = new Map<string, string>()
  const savedCounts = useLoaded(
    async () => (await asUser(stock.getOutboundCodeRecord, { id })).outboundCodeRecord ?? [],
    { when: 'asked' },
  )

  async function identify(code: string): Promise<LineCase | string> {
    const { data, msg } = await stock.getGoodsByCode({ code })
    if (!data || !Object.keys(data).length) return '查无商品信息!'
    const ownCode = data.skuCode ?? code
    // A case that went off the form with its goods is still called taken by the server, so its
    // status is overruled here and it can be scanned again.
    const status = held.displaced.has(ownCode) ? 1 : Number(data.status)
    if (status !== 1) return status === 2 ? '商品已出库！' : msg || '查无商品信息!'
    const line = lines.value.findIndex(({ goodsCode }) => goodsCode === data.goodsCode)
    if (line < 0) return `【${code}】该条码商品不属于当前出库商品`
    // Noted for accepted cases alone; for any other code, `knows` falls back to the code as
    // scanned.
    ownCodes.set(code, ownCode)
    return { code: ownCode, line }
  }

  const held = useHeldCases<LineCase>({
    flag: 2,
    savedCodes: () => savedCodes(book),
    hold: identify,
    holdsRefused: true,
    // The return type is written out because `held` is used within its own initializer, from which
    // TypeScript could not infer it.
    knows: (code): boolean => [...savedApart, ...held.codes.value].includes(ownCodes.get(code) ?? code),
    malformed: text => `参数有误：${text}`,
    askToRemove: code => `确定删除该商品的编码【${code}】吗?`,
  })

  /** The server may tell the lines of a record in another order than those of its order. */
  function placeOf(line: OutboundLine) {
    // The same object wins, so that two lines with one `skuId` keep their own cases. Lines from a
    // fresh reading are other objects and are found by `skuId`; -1 means that no line fits.
    const place = lines.value.indexOf(line)
    return place < 0 ? lines.value.findIndex(({ skuId }) => skuId === line.skuId) : place
  }

  /** Each case moves with its goods; those without a line here are left to the next form to let go. */
  function takeLines(list: OutboundLine[]) {
    const before = lines.value
    lines.value = list
    held.rows.value = held.rows.value.flatMap(row => {
      const line = list.findIndex(({ skuId }) => skuId === before[row.line]?.skuId)
      return line < 0 ? [] : { ...row, line }
    })
  }

  const codesOf = (line: number) => held.rows.value.flatMap(row => (row.line === line ? row.code : []))

  function detailOf({ skuId }: OutboundLine, index: number) {
    const codes = codesOf(index)
    // Two cases A1 and A2 give quantity 2 and code 'A1,A2'; a line without cases is sent with
    // quantity 0.
    return { quantity: codes.length, skuId, unit: values.unit, code: codes.join() }
  }

  const form = useStockRecord({
    held,
    ...book,
    show(record, adding) {
      const { list = [], outboundType: _notSentBack, ...fields } = record
      assign(values, { createdTime: '' }, fields)
      // The lines must be in place before `join` runs, as that looks up the place of each case
      // among them.
      takeLines(list)
      if (!adding) return
      savedApart.push(...book.codesIn(record))
      savedCounts.load()
    },
    join({ list = [] }) {
      // Any `id` marks a row as saved, so these are not let go as unsaved when the page is left.
      const cases = list.flatMap(one => savedIn(one).map(code => ({ code, id: 1, line: placeOf(one) })))
      held.join(cases.filter(({ line }) => line >= 0))
    },
    shown: () => ({ ...values, list: lines.value }),
    fields() {
      const { orderId, createdTime, remarks, unit } = values
      // A record tells its unit through its first line. Without lines there is none to compare
      // with, and a unit in the form would make the two look different.
      return { orderId, createdTime, remarks, ...(lines.value.length ? { unit } : {}) }
    },
    complaint: () =>
      !(values.orderId || values.channelId || values.remarks?.trim()) && '订单、渠道、备注三者不能同时为空！',
    save(id) {
      const { orderId, orderNum } = values
      const detailList = lines.value.map((line, index) => ({
        ...detailOf(line, index),
        stock: line.stock,
        orderId,
        orderNum,
      }))
      return asUser(stock.saveOutbound, { ...values, id, detailList })
    },
    append(id) {
      const detailList = lines.value.map((line, index) => ({ id: line.id, ...detailOf(line, index) }))
      return asUser(stock.addOutboundDetail, { id, detailList })
    },
    // The rows have just been dropped from the form, so the codes are noted here; scanning one
    // again is then answered as already entered.
    appended: codes => savedApart.push(...codes),
    submit: id => asUser(stock.outbound, { id }),
    poll: { every: 5000, look: savedCounts.load },
  })

  async function takeOrder({ id: orderId, orderNum, marketName: channelName, orderExtList }: OrderInfo) {
    if (isSameId(orderId, values.orderId)) return
    // Comes before the lines change: codes still being asked about are matched against the old
    // goods, and if letting go fails, the old order stays whole.
    await held.clear()
    lines.value = orderExtList ?? []
    assign(values, { orderId, orderNum, channelName })
  }

  /** How many cases of a line are saved; of lines with the same goods, the first has them all. */
  function savedOf(line: OutboundLine) {
    // Counts come by `goodsCode`, not by line. If two lines share goods with 5 saved cases, the
    // first shows 5 and the second 0; until the counts are loaded, the result is undefined.
    const isFirst = lines.value.find(({ goodsCode }) => goodsCode === line.goodsCode) === line
    const saved = savedCounts.data?.find(({ goodsCode }) => isFirst && goodsCode === line.goodsCode)
    return savedCounts.data && (saved?.quantity ?? 0)
  }

  return { values, lines, held, form, codesOf, savedOf, takeOrder }
}
