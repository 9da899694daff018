/** The cases, and the records that book them in and out. Where a case stands is read off the records. */
import { assign } from '../../../../src/utils/assign'
import { day, daysAgo, newId, now, number, part, refuse, text } from '../../../core'
import { orders } from '../../common/orders/ledger'
import type { Order } from '../../common/orders/record'
import { goodsCodeOf, goodsOfShop } from '../ownGoods/records'

export interface Case {
  code: string
  /** The chain's wine that it holds. */
  goodsId: number
  packed: Date
  /** Scanned into a form that has not been saved; `isOut` for a stock-out. */
  hold?: { isOut: boolean; userId: number; shopId: number }
  /** Who has scanned it for a stock-out while another user held it. The release that follows undoes that scan alone. */
  deniedTo?: number
  scans: { time: Date; shopId: number }[]
}

export interface Entry {
  id: number
  shopId: number
  day: string
  /** When it was submitted. */
  done?: Date
  lines: { skuId: number; goodsName: string; codes: string[] }[]
}

export interface StockIn extends Entry {
  /** One line, whose `skuId` is 0 until goods are chosen. */
  lines: [Entry['lines'][number]]
  warehouseId: number
  totalNumber: string
}

export interface StockOut extends Entry {
  lines: (Entry['lines'][number] & { goodsCode: string; stock: number })[]
  orderId?: number
  unit: string
  remarks: string
}

const books = part(() => ({ cases: new Map<string, Case>(), ins: [] as StockIn[], outs: [] as StockOut[] }))

/** The wines of which unopened cases wait at the door. */
const arriving = [8, 17, 30]

const seeded = part(() => {
  for (const goodsId of arriving) pack(goodsId, 6)
  for (const shopId of [201, 202]) seedShop(shopId)
  return books()
})

export const cases = () => [...seeded().cases.values()]
export const findCase = (code: unknown) => seeded().cases.get(text(code))
export const caseOf = (code: unknown) => findCase(code) ?? refuse(`【${text(code)}】不是有效的箱码`)
/** The newest first. */
export const stockIns = () => seeded().ins
export const stockOuts = () => seeded().outs

export const codesIn = ({ lines }: Entry) => lines.flatMap(({ codes }) => codes)

/** The records that a case is in, the latest last. */
function recordsOf<Kind extends Entry>(entries: Kind[], code: string) {
  const time = ({ done }: Entry) => Number(done ?? Number.POSITIVE_INFINITY)
  return entries.filter(entry => codesIn(entry).includes(code)).sort((one, other) => time(one) - time(other))
}

/** How a case came into each outlet and left it: one may ship it to another. */
export function staysOf(code: string) {
  const departures = recordsOf(stockOuts(), code)
  return recordsOf(stockIns(), code).map((arrival, nth) => ({ arrival, departure: departures[nth] }))
}
export const stockInOf = (code: string) => staysOf(code).at(-1)?.arrival
export const stockOutOf = (code: string) => staysOf(code).at(-1)?.departure

export const warehousesOf = (shopId: number) =>
  ['门店前仓', '恒温酒窖'].map((name, index) => ({ id: shopId * 10 + index, name }))

/** The shop's own record of one of the chain's wines. */
const wineOf = (shopId: number, goodsCode: string) =>
  goodsOfShop(shopId).find(goods => goods.goodsCode === goodsCode) ?? refuse('该门店没有这件商品')

/** New cases; a code tells the wine, and counts its cases. */
export function pack(goodsId: number, count: number) {
  const earlier = [...books().cases.values()].filter(one => one.goodsId === goodsId).length
  return Array.from({ length: count }, (_, nth) => {
    const code = `OV26${String(goodsId * 1e6 + earlier + nth + 1).padStart(9, '0')}`
    books().cases.set(code, { code, goodsId, packed: daysAgo(40, 9, 20), scans: [] })
    return code
  })
}

/** A stock-in that a shop has made without the app. */
export function enterStockIn(shopId: number, goodsId: number, codes: string[], when = now(), id = newId()) {
  const { name: goodsName, skuList } = wineOf(shopId, goodsCodeOf(goodsId))
  const entry: StockIn = {
    id,
    shopId,
    day: day(when),
    done: when,
    warehouseId: shopId * 10,
    totalNumber: text(codes.length),
    lines: [{ skuId: number(skuList[0]?.id), goodsName, codes }],
  }
  for (const code of codes) books().cases.get(code)?.scans.push({ time: when, shopId })
  books().ins.unshift(entry)
  return entry
}

export const linesOf = ({ lines }: Order): StockOut['lines'] =>
  lines.map(({ skuId, goodsId, goodsName, stock }) => ({
    skuId,
    goodsName,
    stock,
    goodsCode: goodsCodeOf(goodsId),
    codes: [],
  }))

/** Cases for the last delivery, which have left, for today's, which are in stock, and a stock-in that is half done. */
function seedShop(shopId: number) {
  let lastId = shopId * 100
  const deliveries = orders().filter(
    order => order.kind === 'delivery' && order.shopId === shopId && order.id < 100_000,
  )
  const stockFor = (order: Order | undefined, days: number) =>
    (order?.lines ?? []).map(({ goodsId, stock }) =>
      codesIn(enterStockIn(shopId, goodsId, pack(goodsId, stock), daysAgo(days), ++lastId)),
    )

  const sent = deliveries.slice(1).find(({ postTime }) => postTime)
  const gone = stockFor(sent, 12)
  if (sent?.postTime) {
    const lines = linesOf(sent).map((line, index) => ({ ...line, codes: gone[index] ?? [] }))
    const { id: orderId, postTime: done } = sent
    books().outs.push({ id: ++lastId, shopId, day: day(done), done, lines, orderId, unit: '1', remarks: '' })
    for (const code of gone.flat()) books().cases.get(code)?.scans.push({ time: done, shopId })
  }
  stockFor(deliveries[0], 5)
  assign(enterStockIn(shopId, 25, pack(25, 2), daysAgo(1), ++lastId), {
    done: undefined,
    totalNumber: '4',
  })
  pack(25, 2)
}
