/** The cars that stand in car parks, and what they owe by the clock. */
import { fen, now, part, refuse, text } from '../../../core'
import { type CarPark, carParkOf } from '../../common/malls/carParks'
import { orders } from '../../common/orders/ledger'
import { hoursAfter } from '../../common/orders/making'

export interface Stay {
  id: number
  plate: string
  carPark: CarPark
  since: Date
  /** The fen that a shop bears of its first fee. */
  outsideDiscount: number
}

const secondsToLeave = 15 * 60

export const knownCarPark = (id: unknown) => carParkOf(id) ?? refuse('停车场不存在')

export const stays = part((): Stay[] => [
  {
    id: 1,
    plate: '粤A6P218',
    carPark: knownCarPark(54),
    since: hoursAfter(now(), -2.25),
    outsideDiscount: 200,
  },
  { id: 2, plate: '浙A3M667', carPark: knownCarPark(1), since: hoursAfter(now(), -1.5), outsideDiscount: 0 },
])

/** Without a car park, wherever the car stands. */
export const stayOf = (plate: unknown, carPark?: CarPark) =>
  stays().find(stay => stay.plate === text(plate) && (!carPark || stay.carPark === carPark))

export const ordersFor = (stay: Stay) => orders().filter(order => order.stay?.id === stay.id)

export const lastPaid = (stay: Stay) => ordersFor(stay).find(order => order.payTime)?.payTime

const secondsBetween = (from: Date, to = now()) => Math.floor((to.getTime() - from.getTime()) / 1000)

export function secondsLeftToLeave(stay: Stay) {
  const paid = lastPaid(stay)
  return paid ? Math.max(0, secondsToLeave - secondsBetween(paid)) : 0
}

/** The fen that are due. Every hour begun counts; a car that has not left in time pays on from its payment. */
export function feeOf(stay: Stay) {
  const { freeMinutes, perHour, mostPerDay } = stay.carPark.tariff
  const seconds = secondsBetween(lastPaid(stay) ?? stay.since)
  if (secondsLeftToLeave(stay) || seconds < freeMinutes * 60) return 0
  const hours = Math.ceil(seconds / 3600)
  return fen(Math.floor(hours / 24) * mostPerDay + Math.min(mostPerDay, (hours % 24) * perHour))
}

/** "2小时15分钟" */
export function timeParked(since: Date, until = now()) {
  const minutes = Math.floor(secondsBetween(since, until) / 60)
  const hours = Math.floor(minutes / 60)
  return `${hours ? `${hours}小时` : ''}${minutes % 60}分钟`
}
