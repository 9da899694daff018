/*
 * Takes a stock-in from the first scan to its submission. A scan puts a hold on a case; saving the
 * form or adding codes writes the cases into a pending record and ends the holds; submission
 * checks warehouse and wine and then books the cases into the shop's stock. `holderOf` and
 * `isHeldByOther` guard the steps before submission, so that a case is not taken into two records
 * at once.
 */
import { assign } from '../../../../src/utils/assign'
import {
  type Call,
  type CallOn,
  type Controls,
  day,
  type Handlers,
  newId,
  now,
  number,
  part,
  refuse,
  text,
} from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { goodsCodeOf, goodsOfShop } from '../ownGoods/records'
import { caseOf, codesIn, type StockIn, stockInOf, stockIns, stockOutOf, warehousesOf } from './books'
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
  summaryOf,
} from './entries'

const goodsWith = (shopId: number, skuId: number) =>
  goodsOfShop(shopId).find(({ skuList }) => skuList.some(({ id }) => id === skuId))

/**
 * Fields not filled in yet go out as null instead of 0 or an empty text. Each row's id is the code
 * without its first four characters: OV26017000001 gives 17000001.
 */
function view(entry: StockIn) {
  const { shopId, warehouseId, totalNumber } = entry
  const [{ skuId, goodsName, codes }] = entry.lines
  return {
    ...summaryOf(entry, '入库'),
    batchNumber: numberOf('RK', entry),
    stockInTime: entry.day,
    totalNumber: totalNumber || null,
    warehouseId: warehouseId || null,
    skuId: skuId || null,
    goodsName: goodsName || null,
    warehouseName: warehousesOf(shopId).find(({ id }) => id === warehouseId)?.name,
    skuName: goodsWith(shopId, skuId)?.skuList.find(({ id }) => id === skuId)?.attrVal,
    list: codes.map(code => ({ id: Number(code.slice(4)), code, costPrice: null, quantity: 1 })),
  }
}

/** The record that keeps a case from coming in, until it has left the outlet. */
const holderOf = (code: string) => (stockOutOf(code)?.done ? undefined : stockInOf(code))

/** The codes that were sent, as long as nobody else has them. */
function codesFor(entry: StockIn | undefined, call: Call) {
  // A code that was sent twice is kept once.
  const codes = new Set(rowsIn(call.params.detailList).map(({ code }) => text(code)))
  // A case in no record passes, and so does one already in `entry` itself. For a new form `entry`
  // is undefined, so any record that holds the case refuses it.
  for (const code of codes)
    if ((holderOf(code) ?? entry) !== entry || isHeldByOther(caseOf(code), call))
      refuse(`【${code}】该条码已入库`)
  return [...codes]
}

function save(call: CallOn<'/stockIn/saveStockInRecord.json'>) {
  const { id, warehouseId, skuId, totalNumber, stockInTime } = call.params
  const shopId = shopOf(call)
  const stored = id ? pendingEntry(stockIns(), call) : undefined
  // The name comes from the shop's own goods, not from the form; an unknown `skuId` finds none.
  const goodsName = text(goodsWith(shopId, number(skuId))?.name)
  const entry: StockIn = {
    id: stored?.id ?? newId(),
    shopId,
    day: text(stockInTime) || day(now()),
    warehouseId: number(warehouseId),
    totalNumber: text(totalNumber),
    lines: [{ skuId: number(skuId), goodsName, codes: codesFor(stored, call) }],
  }
  // Day and goods name do not count as content, since the day is filled in by default and the name
  // follows from `skuId`.
  if (!entry.warehouseId && !entry.totalNumber && !entry.lines[0].skuId && !codesIn(entry).length)
    refuse('入库单没有内容')
  // The stored record is updated rather than replaced, because `codesFor` tells a record from
  // others by identity.
  if (stored) assign(stored, entry)
  else stockIns().unshift(entry)
  // The holds end only once the record is in the books, so that the cases are covered throughout.
  endHolds(entry)
  return { id: entry.id }
}

/**
 * While this is false, a user who scans a case they already hold gets the same answer as the first
 * time. Nothing here sets it back to false.
 */
const manner = part(() => ({ isStrict: false }))

export const controls: Controls = {
  refuseRepeatedHolds: {
    label: '重复扫码算已入库',
    about: '此后同一个人再扫一次已占用的箱码，也答“已入库”',
    run() {
      manner().isStrict = true
    },
  },
}

export const handlers: Handlers = {
  '/stockIn/selectWarehouse.json': call => ({ list: warehousesOf(shopOf(call)) }),
  '/stockIn/stockInListPage.json': call => listing(stockIns(), call, view),
  '/stockIn/stockInDetails.json': call => ({ stockInRecord: view(ownEntry(stockIns(), call)) }),
  '/stockIn/saveStockInRecord.json': save,
  /** Whoever holds a case may ask again, since the first answer may have been lost. */
  '/stockIn/addScanCodeRecord.json'(call) {
    // The scan is noted before the checks, so a refused one shows in the case's trace too. An
    // answer with a `code` means that the case is taken, an empty one that the user now holds it.
    const one = caseOf(call.params.code)
    noteScan(one, call)
    if (holderOf(one.code) || isHeldByOther(one, call) || (one.hold && manner().isStrict))
      return { code: one.code }
    one.hold = { isOut: false, userId: signedIn(call).id, shopId: shopOf(call) }
    return {}
  },
  '/stockIn/addStockInDetail.json'(call) {
    const entry = pendingEntry(stockIns(), call)
    const codes = codesFor(entry, call)
    if (!codes.length) refuse('还没有箱码')
    // Unlike `save`, which puts the sent list in place of the old one, this adds to the codes
    // already there. The new ones come first, and repeated ones count once.
    entry.lines[0].codes = [...new Set([...codes, ...codesIn(entry)])]
    endHolds(entry)
  },
  '/stockIn/warehousing.json'(call) {
    const entry = pendingEntry(stockIns(), call)
    if (!entry.warehouseId) refuse('请选择入库仓库')
    const goods = goodsWith(entry.shopId, entry.lines[0].skuId) ?? refuse('请选择商品')
    // Codes can be saved before goods are chosen, so the wine is compared only here. One case of
    // another wine refuses the whole submission.
    const foreign = codesIn(entry).find(code => goodsCodeOf(caseOf(code).goodsId) !== goods.goodsCode)
    if (foreign) refuse(`【${foreign}】不是${goods.name}的箱码`)
    book(entry, 1)
  },
}
