import type { Id } from '../basics'
import type { TrackEntry } from '../common/meals'

/** The `status` of the steps on a delivery's way. */
export const trackSteps = {
  paid: 1,
  accepted: 2,
  preparing: 3,
  prepared: 4,
  riderAssigned: 5,
  riderAtShop: 6,
  onTheWay: 7,
  done: 8,
} as const

export const riderStates = { assigned: 5, atShop: 6, onTheWay: 7, arrived: 10, cancelled: 15 } as const

/** Where a meal comes from and goes to, and how far it has come. */
export interface Delivery {
  shopLat?: number
  shopLng?: number
  userAddrLat?: number
  userAddrLng?: number
  statusRecord?: TrackEntry[]
  predictDeliveryTime?: string
}

/** Empty until a rider has been assigned. */
export interface Rider {
  riderName?: string
  riderPhone?: string
  riderLat?: number
  riderLng?: number
  /** One of `riderStates`. */
  driverStatus?: number
}

declare module '../../calls' {
  interface Calls {
    '/takeOut/driverStatus.json': { asks: { id: Id }; answers: Delivery }
    '/takeOut/getRiderPosition.json': { asks: { id: Id }; answers: Rider }
  }
}
