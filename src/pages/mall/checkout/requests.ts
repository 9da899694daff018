/*
 * Turns the state of the checkout into the calls that create and pay orders. One shop's goods are
 * ordered by `orderOfOneShop` and then paid by id through `pay`, whereas `cartOrder` sends the
 * means of payment along with the order. Delivery, means and the first shop's coupons are read
 * once, when `requestsFor` is called, so it should be called anew after the figures change.
 */
import {
  createCartOrder,
  createDiscountBetweenOrder,
  createOrder,
  payOrder,
  payOrderGroupBuy,
} from '@/backend/mall'
import type { OrderDelivery } from '@/backend/records/mall/checkout'
import { asUser } from '@/session'
import { cartIds, wishOf } from './purchase'
import type { MallCheckout } from './useMallCheckout'

/** The calls that order and pay what the checkout shows at this moment. */
export function requestsFor({ purchase, quote, coupons, remarks, appointmentTime, bill }: MallCheckout) {
  const { shops, firstShop, first, mode, query, needsDelivery } = purchase
  const { winningId, memberGoodsId, groupFlag } = query
  // 1 is post and 2 is picking up; goods that need no delivery send an empty value here, which
  // `cartOrder` turns into 0.
  const selfTaking = needsDelivery ? (quote.byPost.value ? 1 : 2) : ''
  const addrId = quote.delivery.address.value?.id ?? ''
  const delivery: OrderDelivery = {
    addrId,
    selfTaking,
    remarks: remarks[0] ?? '',
    appointmentTime: selfTaking === 2 ? appointmentTime.value : undefined,
  }
  const means = {
    balance: bill.value?.balanceMoney ? bill.value.balanceMoney.toFixed(2) : '',
    payType: 'app',
  }
  const marks = { giftOrder: memberGoodsId ? 0 : undefined, winningOrder: winningId ? 1 : undefined } as const
  // Goes out with `pay`, not with the creation of a single order.
  const vId = coupons.idsOf(firstShop).join()

  function orderOfOneShop() {
    const meal = firstShop.getDiscountBetweenCuponPriceParams
    if (mode === 'meal')
      return asUser(createDiscountBetweenOrder, {
        ...delivery,
        disdiscountBetweenId: meal?.id,
        goodsList: meal?.goodList,
      })
    const goods = { ...wishOf(first), ...delivery }
    if (mode === 'group')
      return asUser(payOrderGroupBuy, { ...goods, groupId: first.goodsData?.groupId, groupFlag })
    return asUser(createOrder, { ...goods, ...marks, giftId: memberGoodsId, winningId })
  }

  function cartOrder() {
    // `remarks` is matched to the shops by position, so both must keep the same order.
    const parcels = shops.map((shop, place) => ({
      shopId: shop.shopId,
      postPrice: quote.postageOf(shop).toFixed(2),
      vIds: coupons.idsOf(shop).join(),
      shoppingCartIds: cartIds(shop.goodsList),
      remarks: remarks[place] || undefined,
    }))
    return asUser(createCartOrder, {
      ...means,
      addrId,
      selfTaking: selfTaking || 0,
      vIds: coupons.idsOf('across').join() || undefined,
      shoppingCartViewList: JSON.stringify(parcels),
    })
  }

  return { orderOfOneShop, cartOrder, pay: (id: number) => asUser(payOrder, { id, vId, ...means, ...marks }) }
}
