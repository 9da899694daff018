/** What stock-in and stock-out share. */
import { type Call, type Handlers, now, number, page, refuse, sum, text } from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { outletOfShop, shopIdOf } from '../account/outlets'
import { goodsCodeOf, goodsOfShop } from '../ownGoods/records'
import { type Case, caseOf, codesIn, type Entry, findCase, stockInOf, stockOutOf } from './books'

/**
 * Anything that is not an array counts as no rows. The fields stay unknown, so callers put them
 * through `text` or `number` before use.
 */
export const rowsIn = (list: unknown): Record<string, unknown>[] => (Array.isArray(list) ? list : [])
/**
 * Empty pieces are dropped, so `A,,B,` gives the two codes A and B.
 */
export const split = (codes: unknown) => text(codes).split(',').filter(Boolean)

/** Only the people of an outlet keep stock. */
export const shopOf = (call: Call) => shopIdOf(outletOfShop(signedIn(call).shopId).id)

/**
 * Id and shop are matched together, so asking for another shop's record gets the same refusal as
 * asking for one that does not exist.
 */
export function ownEntry<Kind extends Entry>(entries: Kind[], call: Call) {
  const shopId = shopOf(call)
  return (
    entries.find(one => one.id === number(call.params.id) && one.shopId === shopId) ?? refuse('记录不存在')
  )
}

/**
 * A record is open to change as long as `done` is unset. Handlers that alter a stored record fetch
 * it here, not through `ownEntry`.
 */
export function pendingEntry<Kind extends Entry>(entries: Kind[], call: Call) {
  const entry = ownEntry(entries, call)
  return entry.done ? refuse('该记录已提交，不能再修改') : entry
}

/**
 * With the letters RK, id 20101 gives RK00020101; an id of more than eight digits is not cut.
 */
export const numberOf = (letters: string, { id }: Entry) => letters + String(id).padStart(8, '0')

export const summaryOf = (entry: Entry, word: string) => ({
  id: entry.id,
  totalNum: codesIn(entry).length,
  ...(entry.done ? { status: 2, statusName: `已${word}` } : { status: 1, statusName: `待${word}` }),
})

/** A page of the shop's records, and how many cases all that match have booked. */
export function listing<Kind extends Entry, View>(entries: Kind[], call: Call, view: (entry: Kind) => View) {
  const shopId = shopOf(call)
  const { stockInTime, goodsName, status } = call.params
  // Status 0 lets every record through, 1 the pending ones and 2 the submitted ones. The date is
  // compared as a prefix, so an empty one fits every day.
  const found = entries.filter(
    entry =>
      entry.shopId === shopId &&
      entry.day.startsWith(text(stockInTime)) &&
      [0, entry.done ? 2 : 1].includes(number(status)) &&
      (!goodsName || entry.lines.some(line => line.goodsName.includes(text(goodsName)))),
  )
  // Pending records are listed but add nothing here. The sum runs over all that were found, before
  // the page is cut out.
  const totalNum = sum(found, entry => (entry.done ? codesIn(entry).length : 0))
  return { totalNum, page: page(found.map(view), call.params) }
}

/**
 * A user's own hold does not count, so the same person can scan a case and then save it.
 */
export const isHeldByOther = ({ hold }: Case, call: Call) =>
  Boolean(hold && hold.userId !== signedIn(call).id)

export function noteScan(one: Case, call: Call) {
  one.scans.push({ time: now(), shopId: shopOf(call) })
}

/** From now on the record holds its cases. */
export function endHolds(entry: Entry) {
  // `caseOf` refuses an unknown code, and a hold is cleared whoever has it, so the codes must have
  // been checked before they reach the record.
  for (const code of codesIn(entry)) caseOf(code).hold = undefined
}

/** The shop's figures follow each case that comes (1) or goes (-1). */
export function book(entry: Entry, way: 1 | -1) {
  // This comes before `done` is set, so that a refused record stays pending and can still be
  // filled.
  if (!codesIn(entry).length) refuse('还没有箱码，不能提交')
  entry.done = now()
  // Each code moves the stock of its own wine by one: six cases coming in add 6. A wine that the
  // shop has no record of is passed over, and the stock stops at 0.
  for (const code of codesIn(entry)) {
    const goodsCode = goodsCodeOf(caseOf(code).goodsId)
    const goods = goodsOfShop(entry.shopId).find(one => one.goodsCode === goodsCode)
    if (!goods) continue
    goods.stock = Math.max(0, goods.stock + way)
    if (way < 0) goods.sellCount++
  }
}

/**
 * Undoes one scan in the first of three ways that fits: forget a denied scan, drop the shop's
 * hold, or take the code out of the shop's pending record. A submitted record keeps its codes.
 */
function release(one: Case, call: Call) {
  const { id: userId, shopId } = signedIn(call)
  const isOut = number(call.params.flag) === 2
  const entry = isOut ? stockOutOf(one.code) : stockInOf(one.code)
  // This has to come first. The hold belongs to another user then, and the next branch compares
  // only the shop, so it would drop a colleague's hold.
  if (isOut && one.deniedTo === userId) one.deniedTo = undefined
  else if (one.hold?.isOut === isOut && one.hold.shopId === shopOf(call)) one.hold = undefined
  else if (entry && entry.shopId === shopId && !entry.done)
    for (const line of entry.lines) line.codes = line.codes.filter(code => code !== one.code)
}

export const handlers: Handlers = {
  '/stockIn/delScanCodeRecord.json'(call) {
    signedIn(call)
    // Codes that no case has are skipped without a refusal, so the rest of the list is still
    // released.
    for (const one of split(call.params.code).map(findCase)) if (one) release(one, call)
  },
}
