/** What a guest sees of a delivery on the map. */
import { foodTypes, orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { riderStates } from '../../../../src/backend/records/dining/deliveries'
import { at, type Controls, type Handlers, moment, now, refuse } from '../../../core'
import { restaurantOf } from '../../common/meals/restaurants'
import { type Point, rideOn } from '../../common/meals/rides'
import { trackOf } from '../../common/meals/track'
import { seenOrder } from '../../common/orders/access'
import { may, take } from '../../common/orders/kind'
import { orderOf, orders } from '../../common/orders/ledger'
import { hoursAfter } from '../../common/orders/making'
import { isClosed, type Order } from '../../common/orders/record'
import { places } from '../../common/world/places'

const riders = [
  { riderName: '何志强', riderPhone: '13700000101' },
  { riderName: '林小峰', riderPhone: '13700000102' },
  { riderName: '郑海燕', riderPhone: '13700000103' },
]

const isDelivery = (order: Order) => order.foodType === foodTypes.delivery

const delivery = (order: Order) => (isDelivery(order) ? order : refuse('不是外卖订单'))

const beside = ({ latitude, longitude }: Point, degrees: number) => ({
  latitude: latitude + degrees,
  longitude: longitude + degrees,
})

/**
 * Home is the order's own destination if it has one, else the first known place whose address is
 * contained in the receiver's, else a point 0.015 degrees north and east of the shop. The last
 * case gives the map a second end even for an address it cannot place.
 */
function endsOf({ shopId, destination, receiver }: Order) {
  const { lat, lon } = restaurantOf(shopId)
  const shop = { latitude: lat, longitude: lon }
  const place = places.find(({ address }) => receiver?.addr.includes(address))
  return { shop, home: destination ?? place ?? beside(shop, 0.015) }
}

const between = (from: Point, to: Point, share: number) => ({
  latitude: from.latitude + (to.latitude - from.latitude) * share,
  longitude: from.longitude + (to.longitude - from.longitude) * share,
})

/**
 * Derives the rider's position from the order and the sandbox's clock, so nothing has to be
 * updated while the rider moves. The result is undefined while the ride has no leg.
 */
function riderOf(order: Order): (Point & { state: number }) | undefined {
  const { shop, home } = endsOf(order)
  // This stands before the look at the legs, so that a finished order shows the rider at home even
  // without a recorded ride.
  if (order.status === orderStatus.done) return { ...home, state: riderStates.arrived }
  const leg = order.ride?.at(-1)
  if (!leg) return
  if (isClosed(order)) return { ...shop, state: riderStates.cancelled }
  // The part of the leg covered so far, capped at 1 so that the rider waits at its end instead of
  // running past it. After 60 of 240 seconds it is 0.25, a quarter of the way.
  const share = Math.min(1, (now().getTime() - leg.since.getTime()) / 1000 / leg.seconds)
  // An assigned rider comes from just south-west of the shop to its door, and one on the way goes
  // from the shop to the home. In any other state both ends are the shop, so the rider stands
  // still.
  const from = leg.state === riderStates.assigned ? beside(shop, -0.003) : shop
  const to = leg.state === riderStates.onTheWay ? home : shop
  return { ...between(from, to, share), state: leg.state }
}

export const handlers: Handlers = {
  '/takeOut/driverStatus.json'(call) {
    const order = delivery(seenOrder(call, { id: call.params.id }).order)
    const { shop, home } = endsOf(order)
    // Without an appointment, the prediction is 45 minutes after the order was made, cut to the
    // minute: an order of 12:00 gives 12:45.
    return {
      shopLat: shop.latitude,
      shopLng: shop.longitude,
      userAddrLat: home.latitude,
      userAddrLng: home.longitude,
      statusRecord: trackOf(order).filter(({ status }) => status),
      predictDeliveryTime: order.appointmentTime ?? moment(hoursAfter(order.createTime, 0.75)).slice(0, -3),
    }
  },
  '/takeOut/getRiderPosition.json'(call) {
    const order = delivery(seenOrder(call, { id: call.params.id }).order)
    const rider = riderOf(order)
    if (!rider) return {}
    // The rider follows from the order's id, so repeated calls show the same one without storing
    // it: 3001 % 3 is 1, the second in the list.
    return {
      ...at(riders, order.id % riders.length),
      riderLat: rider.latitude,
      riderLng: rider.longitude,
      driverStatus: rider.state,
    }
  },
}

export const panelTitle = '外卖骑手'

export const controls: Controls = {
  moveRider: {
    label: '骑手走一步',
    about: '依次为接单、到店、取餐、送达；餐厅出菜后骑手也会自己出发，四分钟送到。不填编号取最新的已接单外卖',
    example: { id: 3001 },
    run({ params }) {
      // A function, so that its refusal is raised only when no id was given.
      const newest = () => orders().find(one => may(one, 'deliver')) ?? refuse('没有已接单的外卖')
      const order = delivery(params.id ? orderOf({ id: params.id }) : newest())
      // An order still waiting for the restaurant is accepted on its behalf first. The delivery
      // check must come after this, or such an order would be turned away.
      if (may(order, 'accept')) take(order, 'accept')
      if (!may(order, 'deliver')) refuse('订单不在配送中')
      rideOn(order)
    },
  },
}
