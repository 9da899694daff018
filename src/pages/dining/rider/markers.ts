/*
 * Turns a delivery and its rider into markers for a map, labelled with how far things have come.
 * The shared builder returns a list of one marker or none, so that results can be joined by
 * spreading and a missing position adds nothing. A coordinate of exactly 0 counts as missing too.
 */
import { type Delivery, type Rider, riderStates } from '@/backend/records/dining/deliveries'
import type { MapMarker } from '@/platform/MapView.vue'
import { ossPath } from '@/settings'
import { reachedSteps } from './useRider'

const riderLabels: Record<number, string> = {
  [riderStates.assigned]: '已分配',
  [riderStates.atShop]: '已到店',
  [riderStates.onTheWay]: '配送中',
  [riderStates.arrived]: '已送达',
  [riderStates.cancelled]: '已取消',
}

/** What has no position gets no marker. */
const marker = (name: string, latitude?: number, longitude?: number, label?: string): MapMarker[] =>
  latitude && longitude
    ? [{ latitude, longitude, label, icon: `${ossPath}/static/images/${name}-icon.png` }]
    : []

/** The restaurant, and after it the guest's address. */
export const endsOf = (delivery: Delivery) => [
  ...marker('shop', delivery.shopLat, delivery.shopLng, reachedSteps(delivery).at(-1)?.remark),
  ...marker('individual', delivery.userAddrLat, delivery.userAddrLng),
]

/**
 * Without a rider the list is empty. A status that `riderLabels` does not know still gives a
 * marker, only without a label.
 */
export const riderMarker = ({ riderLat, riderLng, driverStatus = 0 }: Rider = {}) =>
  marker('rider', riderLat, riderLng, riderLabels[driverStatus])
