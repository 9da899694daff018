/** What may be chosen in a hall. A choice is a list of seats in the order in which they were tapped. */
import type { CinemaSeat } from '@/backend/records/cinema/cinema'
import { accAdd } from '@/utils/decimals'

export type SeatLook = 'free' | 'best' | 'love' | 'sold' | 'barred' | 'none'

export interface Seat extends CinemaSeat {
  /** Its place in the server's list, by which the gap rule counts. */
  orgIndex: number
  look: SeatLook
  canClick: boolean
  /** The `orgIndex` of a love seat's other half. */
  partner?: number
}

export const maxSelect = 6

const takenLooks: Record<string, SeatLook> = {
  locked: 'sold',
  booked: 'sold',
  selled: 'sold',
  repair: 'barred',
}
const typeLooks: Record<string, SeatLook> = { road: 'none', baoliu: 'barred', shuangren: 'love' }

function ownLook({ seatStatus, type = '', bestSeat }: CinemaSeat): SeatLook {
  if (seatStatus !== 'ok') return takenLooks[seatStatus] ?? 'none'
  return typeLooks[type] ?? (Number(bestSeat) === 1 ? 'best' : 'free')
}

export function markSeats(places: CinemaSeat[]): Seat[] {
  return places.map((place, orgIndex) => {
    const look = ownLook(place)
    if (look !== 'love') return { ...place, orgIndex, look, canClick: look === 'free' || look === 'best' }
    const partner = places.findIndex(other => other !== place && other.pairValue === place.pairValue)
    const otherHalf = places[partner]
    // A love seat is sold whole or not at all.
    const canClick = Boolean(otherHalf && ownLook(otherHalf) === 'love')
    return { ...place, orgIndex, look: canClick ? 'love' : 'barred', canClick, partner }
  })
}

/** Returns the choice after a tap on a seat, or nothing where it would become too large. */
export function afterTap(hall: Seat[], chosen: Seat[], seat: Seat) {
  if (!seat.canClick) return chosen
  const partner = hall[seat.partner ?? -1]
  const tapped = partner ? [seat, partner] : [seat]
  if (chosen.includes(seat)) return chosen.filter(one => !tapped.includes(one))
  return chosen.length + tapped.length > maxSelect ? undefined : [...chosen, ...tapped]
}

/** Whether a single place stays empty between a chosen seat and a taken one in its row. An aisle counts as empty. */
export function leavesGap(hall: Seat[], chosen: Seat[]) {
  const isTaken = (seat?: Seat) => Boolean(seat && (seat.look === 'sold' || chosen.includes(seat)))
  return chosen.some(({ orgIndex, x }) =>
    [-1, 1].some(side => {
      const beyond = hall[orgIndex + 2 * side]
      return isTaken(beyond) && Number(beyond?.x) === Number(x) && !isTaken(hall[orgIndex + side])
    }),
  )
}

/** Along which axis of the grid an arrow key goes, and which way. */
const arrows: Record<string, ['x' | 'y', 1 | -1]> = {
  ArrowUp: ['x', -1],
  ArrowDown: ['x', 1],
  ArrowLeft: ['y', -1],
  ArrowRight: ['y', 1],
}

/** Returns the nearest seat in the direction of an arrow key that can be chosen. */
export function seatBeside(hall: Seat[], seat: Seat, key: string) {
  const [axis, way] = arrows[key] ?? []
  if (!axis || !way) return
  const line = axis === 'x' ? 'y' : 'x'
  const distance = (other: Seat) => (Number(other[axis]) - Number(seat[axis])) * way
  return hall
    .filter(other => other.canClick && Number(other[line]) === Number(seat[line]) && distance(other) > 0)
    .sort((one, other) => distance(one) - distance(other))[0]
}

export const totalOf = (chosen: Seat[]) => chosen.reduce((total, { price }) => accAdd(total, price), 0)

export const positionOf = ({ rowValue, columnValue }: CinemaSeat) => `${rowValue}排${columnValue}座`

/** The size of a hall's grid, and the side of a cell, in px, with which it fits a map. */
export function layoutOf(hall: CinemaSeat[], map: { width: number; height: number }) {
  const unit = map.width / 750
  const rows = Math.max(...hall.map(({ x }) => Number(x)))
  const columns = Math.max(...hall.map(({ y }) => Number(y)))
  const fit = Math.min(1, 630 / (80 * columns), (map.height / unit - 200) / (80 * rows))
  return { rows, columns, cell: 70 * unit * fit }
}

export type HallLayout = ReturnType<typeof layoutOf>
