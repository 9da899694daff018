/** Meals that are delivered or picked up. */
import { orderingModes } from '../../../../src/backend/records/common/dishes'
import { foodTypes } from '../../../../src/backend/records/common/orderCodes'
import { type Call, type Handlers, now, number, refuse, text, yuan } from '../../../core'
import { sellerOf } from '../../common/malls/shops'
import { takeOutCart } from '../../common/meals/carts'
import { dishSums, dishViews } from '../../common/meals/dishSums'
import { type Restaurant, restaurantOf } from '../../common/meals/restaurants'
import type { Params } from '../../common/orders/kind'
import { newOrder } from '../../common/orders/making'
import { place } from '../../common/orders/paying'
import { costOf } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { addressesOf, receiverOf, typeOf } from '../../common/people/addressBook'
import { servedAddress } from '../../common/people/addresses'
import { kilometres } from '../../common/world/places'
import { orderingFlags } from '../../merchant/home/home'
import { activityIn } from './activities'
import { dishesDraft } from './dishOrders'
import { timesOf } from './times'

/** The order that a call asks for, before its time and its address. It changes nothing. */
function quote(call: Call) {
  const user = signedIn(call)
  const restaurant = restaurantOf(call.params.shopId)
  const { id: shopId, balingCharges, distributionFee, minimum } = restaurant
  // Any type other than delivery counts as pick-up, which has its own opening flag, no delivery
  // fee and no minimum.
  const isDelivered = number(call.params.type) === orderingModes.delivery
  if (!orderingFlags(shopId)[isDelivered ? 'takeOutFlag' : 'helpOneselfFlag'])
    refuse(`暂未开通${isDelivered ? '外卖' : '自取'}服务`)

  // An activity brings its own wishes, and the cart is then not read. Otherwise the dishes come
  // from the cart this user keeps at this shop.
  const activity = activityIn(user.id, call.params)
  const dishes = dishesDraft(user.id, restaurant, (activity ?? takeOutCart(user.id, shopId)).wishes)
  const draft = {
    ...dishes,
    // An activity's price stands in place of the restaurant's discounts.
    ...(activity && { discounts: { cuponPrice: activity.saving }, savings: { activity: activity.saving } }),
    couponMsg: activity?.barsCoupons ? '此优惠活动不可使用优惠券' : undefined,
    foodType: isDelivered ? foodTypes.delivery : foodTypes.pickUp,
    fees: isDelivered ? { balingCharges, distributionFee } : { balingCharges },
  }
  // The minimum is measured after the restaurant's sale but before coupons and fees. Lines of 5000
  // fen with a sale of 600 against a minimum of 5000 leave a shortfall of 600. With an activity
  // the sale is not taken off, since the activity's discounts have replaced it, and the shortfall
  // is 0.
  const atMenuPrices = costOf(dishes.lines) - (activity ? 0 : dishes.savings.sale)
  const shortfall = isDelivered ? Math.max(0, minimum - atMenuPrices) : 0
  return { user, restaurant, isDelivered, activity, draft, shortfall }
}

/**
 * Gives metres below one kilometre and one decimal above: 0.84 becomes 840m, 1.26 becomes 1.3km.
 * Without a latitude there is no distance.
 */
function distanceTo({ lat, lon }: Restaurant, { latitude, longitude }: Params) {
  if (!number(latitude)) return undefined
  const far = kilometres({ latitude: lat, longitude: lon }, { latitude, longitude })
  return far < 1 ? `${Math.round(far * 1000)}m` : `${far.toFixed(1)}km`
}

function deliveredTo(call: Call, shopId: number) {
  // The destination is stored with the order as numbers, and the rider's map uses it as the home
  // end.
  const address = servedAddress(call, shopId, call.params.addrId)
  const destination = { latitude: number(address.latitude), longitude: number(address.longitude) }
  return { receiver: receiverOf(address), destination }
}

function pickedUpBy(call: Call) {
  const addrPhone = text(call.params.phone)
  // Bare digits only, 7 to 11 of them; a space, a dash or a leading + is refused.
  if (!/^\d{7,11}$/.test(addrPhone)) refuse('请输入正确的手机号码')
  return { receiver: { addrUser: signedIn(call).nickName, addrPhone, addr: '' } }
}

/** A time that was on offer a few minutes ago still counts. */
function timeIn({ deliveryTime }: Params) {
  const time = text(deliveryTime)
  if (!time) refuse('请选择时间')
  // The T turns the slot's text into a form that Date reads as local time. Unreadable text gives
  // an invalid date, which compares as false and is refused like a past time. The time is not
  // compared with the list of slots.
  return new Date(time.replace(' ', 'T')) > now() ? time : refuse('该时间已过，请重新选择')
}

export const handlers: Handlers = {
  '/takeOut/affirmOrder.json'(call) {
    // The quote changes nothing, so this call can be repeated freely while the user is still
    // choosing.
    const { restaurant, isDelivered, activity, draft, shortfall } = quote(call)
    const { shopName, shopImg, shopAddr } = sellerOf(restaurant.id)
    // What is too little to be delivered gets no further figures.
    if (shortfall) return { shopName, price: yuan(shortfall) }
    return {
      ...dishSums(draft),
      shopName,
      shopAddr,
      shopLogo: shopImg,
      price: 0,
      activityCuponPrice: yuan(activity?.saving ?? 0),
      offeredNumber: activity?.offeredNumber,
      goodsInfo: dishViews(draft.lines),
      deliveryTimeList: timesOf(restaurant, isDelivered),
      distributionFee: yuan(restaurant.distributionFee),
      balingCharges: yuan(restaurant.balingCharges),
      distance: distanceTo(restaurant, call.params),
    }
  },
  '/takeOut/createOrder.json'(call) {
    // Everything is quoted anew from the call, so the order does not rest on figures from the
    // earlier answer.
    const { user, restaurant, isDelivered, activity, draft, shortfall } = quote(call)
    if (shortfall) refuse(`商品价格还差${yuan(shortfall)}元才能配送`)
    // The address or phone and then the time are checked before anything is taken.
    const handOver = isDelivered ? deliveredTo(call, restaurant.id) : pickedUpBy(call)
    const wishes = { appointmentTime: timeIn(call.params), remarks: text(call.params.remarks) }
    // The activity is entered here, after those checks, because entering takes the group place or
    // the prize: a refusal further up leaves it untaken. What it returns is spread last and so
    // wins over equal fields of the draft.
    const order = newOrder('meal', user.id, { ...draft, ...handOver, ...wishes, ...activity?.enter?.() })
    place(order)
    // Emptied only once the order is placed. An activity's order did not come from the cart, so
    // the cart keeps its dishes.
    if (!activity) takeOutCart(user.id, restaurant.id).wishes = []
    return { orderId: order.id }
  },
  '/takeOut/deliveryAreaFlag.json'(call) {
    // The address is not sent back; the caller learns only whether the lookup went through.
    servedAddress(call, number(call.params.shopId), call.params.id)
  },
  '/userAddr/getUserDefAddr.json': call => ({
    addr: addressesOf(signedIn(call).id, typeOf(call.params.type)).find(({ def }) => def) ?? null,
  }),
}
