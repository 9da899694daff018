/*
 * Takes a stock-out from the scan to the moment the cases leave. A scan finds a case in the shop's
 * stock and holds it; saving or adding codes puts the cases on the lines of a pending record,
 * which come from the order; submission lowers the stock and moves the order on to shipped where
 * it may. `filled` checks the codes for both ways of writing them, and `endHolds` follows each,
 * since from then on the record keeps the cases.
 */
import { assign } from '../../../../src/utils/assign'
import {
  type Call,
  type CallOn,
  day,
  type Handlers,
  newId,
  now,
  number,
  refuse,
  sum,
  text,
} from '../../../core'
import { soldOrder } from '../../common/orders/access'
import { may, take } from '../../common/orders/kind'
import { findOrder } from '../../common/orders/ledger'
import { isClosed } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { dictionary } from '../../common/world/dictionaries'
import { goodsCodeOf } from '../ownGoods/records'
import { downstreamOf } from '../sales/orderKind'
import {
  type Case,
  caseOf,
  findCase,
  linesOf,
  type StockOut,
  stockInOf,
  stockOutOf,
  stockOuts,
} from './books'
import {
  book,
  endHolds,
  isHeldByOther,
  listing,
  noteScan,
  numberOf,
  ownEntry,
  pendingEntry,
  rowsIn,
  shopOf,
  split,
  summaryOf,
} from './entries'

/**
 * A line has no id of its own, so one is made from the record's id and the line's place: the
 * second line of record 20105 becomes 2010501. Codes are joined by commas, or null if there are
 * none.
 */
function view(entry: StockOut) {
  const { orderId, unit } = entry
  const order = findOrder({ id: orderId })
  const unitName = dictionary('goods_unit').find(({ itemValue }) => itemValue === unit)?.itemText
  return {
    ...summaryOf(entry, '出库'),
    outboundNo: numberOf('CK', entry),
    outboundType: 1,
    createdTime: entry.day,
    remarks: entry.remarks || null,
    orderId,
    orderNum: order?.orderNum,
    channelName: order && downstreamOf(order),
    list: entry.lines.map(({ codes, ...line }, index) => ({
      ...line,
      id: entry.id * 100 + index,
      unit,
      unitName,
      code: codes.join() || null,
    })),
  }
}

/**
 * Only the latest arrival counts, and only once submitted. A case that another outlet has taken in
 * since is no longer in this shop.
 */
function isInShop({ code }: Case, call: Call) {
  const arrival = stockInOf(code)
  return arrival?.done && arrival.shopId === shopOf(call)
}

/** The lines with the codes that were sent for them added, as long as nobody else has these. */
function filled(lines: StockOut['lines'], entry: StockOut | undefined, call: Call) {
  // The lines decide what is taken: a sent row whose `skuId` matches none of them is ignored.
  return lines.map(line => {
    const codes = split(
      rowsIn(call.params.detailList).find(({ skuId }) => number(skuId) === line.skuId)?.code,
    )
    // `caseOf` refuses a code that no case has. After that the case must be in this shop's stock
    // and of the line's wine, and neither in another stock-out nor held by another user. A case
    // already in `entry` passes, so a form can be saved again.
    for (const one of codes.map(caseOf)) {
      if (!isInShop(one, call) || goodsCodeOf(one.goodsId) !== line.goodsCode)
        refuse(`【${one.code}】不是${line.goodsName}的库存`)
      if ((stockOutOf(one.code) ?? entry) !== entry || isHeldByOther(one, call))
        refuse(`【${one.code}】商品已出库`)
    }
    // Codes already on the line stay. In `save` the lines come fresh from the order without codes,
    // so there the sent list replaces the old one.
    return { ...line, codes: [...new Set([...codes, ...line.codes])] }
  })
}

function save(call: CallOn<'/outbound/saveOutbound.json'>) {
  const { id, orderId, createdTime, unit, remarks } = call.params
  const stored = id ? pendingEntry(stockOuts(), call) : undefined
  const order = orderId ? soldOrder(call, { id: orderId }) : undefined
  const entry: StockOut = {
    id: stored?.id ?? newId(),
    shopId: shopOf(call),
    day: text(createdTime) || day(now()),
    orderId: order?.id,
    unit: text(unit),
    remarks: text(remarks),
    lines: filled(order ? linesOf(order) : [], stored, call),
  }
  // A stock-out needs an order or a remark that is more than spaces. Without an order it has no
  // lines, and so no codes.
  if (!entry.orderId && !entry.remarks.trim()) refuse('订单、渠道、备注三者不能同时为空！')
  if (stored) assign(stored, entry)
  else stockOuts().unshift(entry)
  endHolds(entry)
  return { id: entry.id }
}

export const handlers: Handlers = {
  '/outbound/outboundListPage.json': call => listing(stockOuts(), call, view),
  '/outbound/outboundDetails.json': call => ({ outboundRecord: view(ownEntry(stockOuts(), call)) }),
  '/outbound/saveOutbound.json': save,
  '/outbound/getGoodsByCode.json'(call) {
    const { id: userId } = signedIn(call)
    const one = findCase(call.params.code)
    // An unknown case and one that is not in this shop get the same empty answer, and no scan is
    // noted.
    if (!one || !isInShop(one, call)) return {}
    noteScan(one, call)
    const isSaved = Boolean(stockOutOf(one.code))
    const isHeld = isHeldByOther(one, call)
    // Another user's hold is left as it is; only the denial is remembered, for `release` to undo.
    // A case that is already in a stock-out gets no hold, since its record keeps it.
    if (isHeld) one.deniedTo = userId
    else if (!isSaved)
      assign(one, { deniedTo: undefined, hold: { isOut: true, userId, shopId: shopOf(call) } })
    // Status 1 means that the user holds the case now, also on a repeated scan; 2 means that it is
    // in a stock-out or held by another.
    return { status: isSaved || isHeld ? 2 : 1, goodsCode: goodsCodeOf(one.goodsId), skuCode: one.code }
  },
  '/outbound/addOutboundDetail.json'(call) {
    const entry = pendingEntry(stockOuts(), call)
    if (!rowsIn(call.params.detailList).some(({ code }) => code)) refuse('还没有箱码')
    // `filled` returns new lines and changes none, so if one code is refused the record stays as
    // it was.
    entry.lines = filled(entry.lines, entry, call)
    endHolds(entry)
  },
  '/outbound/getOutboundCodeRecord.json'(call) {
    const { lines } = ownEntry(stockOuts(), call)
    // Counts by wine, not by line: if two lines of the same wine have 2 and 3 cases, both show 5.
    const saved = (goodsCode: string) =>
      sum(lines, line => (line.goodsCode === goodsCode ? line.codes.length : 0))
    return { outboundCodeRecord: lines.map(({ goodsCode }) => ({ goodsCode, quantity: saved(goodsCode) })) }
  },
  /** The courier takes the cases along, so that their order is on its way. */
  '/outbound/outbound.json'(call) {
    const entry = pendingEntry(stockOuts(), call)
    const order = findOrder({ id: entry.orderId })
    if (order && isClosed(order)) refuse('订单已关闭，不能出库')
    // This refuses a record without codes, so it has to run before the order is moved on. The
    // order is then shipped only if that step is still open to it.
    book(entry, -1)
    if (order && may(order, 'ship')) take(order, 'ship', {})
  },
}
