/** A rider is called when the dishes are ready, rides to the restaurant, and from there to the guest. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { riderStates } from '../../../../src/backend/records/dining/deliveries'
import { later, now } from '../../../core'
import { take } from '../orders/kind'
import type { Order } from '../orders/record'

export interface Point {
  latitude: number
  longitude: number
}

interface Leg {
  state: number
  seconds: number
}

declare module '../orders/record' {
  interface Order {
    /** Where a meal is delivered. */
    destination?: Point
    /** The legs that its rider has begun. */
    ride?: (Leg & { since: Date })[]
  }
}

const legs: Leg[] = [
  { state: riderStates.assigned, seconds: 40 },
  { state: riderStates.atShop, seconds: 20 },
  { state: riderStates.onTheWay, seconds: 180 },
]

/** Begins the next leg, or after the last one hands the meal over. From there the ride goes on by itself. */
export function rideOn(order: Order) {
  const leg = legs[order.ride?.length ?? 0]
  if (!leg) return take(order, 'deliver')
  const ride = [...(order.ride ?? []), { ...leg, since: now() }]
  order.ride = ride

  function endLeg() {
    if (order.ride !== ride) return
    // The rider waits while a refund is being decided.
    if (order.status === orderStatus.refunding) later(30_000, endLeg)
    else if (order.status === orderStatus.accepted) rideOn(order)
  }
  later(leg.seconds * 1000, endLeg)
}
