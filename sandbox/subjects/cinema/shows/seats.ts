/** The seats of a show: who has bought at the box office is seeded, the rest is read off the ledger. */

import type { CinemaSeat } from '../../../../src/backend/records/cinema/cinema'
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { dice, fen, part, refuse, yuan } from '../../../core'
import { orders } from '../../common/orders/ledger'
import { isClosed, type Order } from '../../common/orders/record'
import type { SeatPlan } from './halls'
import type { Show } from './shows'

export interface Place extends CinemaSeat {
  cineSeatId: string
  /** "5排6座"; an aisle has no name. */
  position?: string
  price: number
}

const seatKinds: Record<string, { type: string; areaId: number; surcharge?: number }> = {
  '.': { type: 'road', areaId: 0 },
  r: { type: 'baoliu', areaId: 1 },
  B: { type: 'danren', areaId: 2, surcharge: 5 },
  L: { type: 'shuangren', areaId: 3, surcharge: 8 },
}

/** The shows that a control has given another hall. */
export const otherPlans = part(() => new Map<number, SeatPlan>())

/** Nobody at the box office wants the first rows. */
const firstSoldRow = 4

function placesInRow(show: Show, row: string, x: number) {
  const roll = dice(`${show.id}-${x}`)
  const soldFrom = roll(row.length)
  const soldTo = x < firstSoldRow || row.includes('L') ? 0 : soldFrom + 2 + roll(3)
  return [...row].map((letter, column): Place => {
    const { type, areaId, surcharge } = seatKinds[letter] ?? { type: 'danren', areaId: 1 }
    const upToHere = [...row.slice(0, column + 1)]
    const number = upToHere.filter(one => one !== '.').length
    const pair = Math.ceil(upToHere.filter(one => one === 'L').length / 2)
    const isSold = type === 'danren' && column >= soldFrom && column < soldTo
    return {
      cineSeatId: `${show.hall.id}-${x}-${column + 1}`,
      x,
      y: column + 1,
      rowValue: String(x),
      columnValue: type === 'road' ? '' : String(number),
      position: type === 'road' ? undefined : `${x}排${number}座`,
      seatStatus: letter === 'x' ? 'repair' : isSold ? 'selled' : 'ok',
      type,
      pairValue: letter === 'L' ? `${x}-${pair}` : '',
      bestSeat: letter === 'B' ? 1 : 0,
      price: yuan(show.price + fen(surcharge)),
      areaId,
    }
  })
}

/** The hall before the app has sold anything. */
const placesOf = (show: Show) =>
  (otherPlans().get(show.id) ?? show.hall.plan).flatMap((row, index) => placesInRow(show, row, index + 1))

export const seatCalled = (show: Show, position: string) =>
  placesOf(show).find(place => place.position === position) ?? refuse(`没有这个座位：${position}`)

/** An order holds its seats until it is cancelled, runs out of time or is refunded. */
export function seatsNow(show: Show) {
  const holders = new Map<string, Order>()
  for (const order of orders())
    if (order.ticket?.showId === show.id && !isClosed(order))
      for (const id of order.ticket.seatIds) holders.set(id, order)
  return placesOf(show).map(place => {
    const holder = holders.get(place.cineSeatId)
    return holder
      ? { ...place, seatStatus: holder.status === orderStatus.unpaid ? 'locked' : 'selled' }
      : place
  })
}

export const isFree = ({ seatStatus, type }: Place) =>
  seatStatus === 'ok' && type !== 'road' && type !== 'baoliu'
