/** Dishes that are eaten in: from a table's cart, or from a cart that the phone keeps. */
import { foodTypes } from '../../../../src/backend/records/common/orderCodes'
import { type Call, type Handlers, number, refuse, text, yuan } from '../../../core'
import { sellerOf } from '../../common/malls/shops'
import { cartView } from '../../common/meals/carts'
import { dishSums } from '../../common/meals/dishSums'
import { seatPrice } from '../../common/meals/meals'
import { repriceTable } from '../../common/meals/pricing'
import { restaurantOf } from '../../common/meals/restaurants'
import { clearTable, dinersAt, hostOrderAt, joinParty, takenTable } from '../../common/meals/tables'
import { newOrder, recordsIn } from '../../common/orders/making'
import { place } from '../../common/orders/paying'
import { signedIn } from '../../common/people/accounts'
import { dishesDraft } from './dishOrders'

/** It is verified at the counter, like a bill. */
function localCartDraft(call: Call) {
  const restaurant = restaurantOf(call.params.shopId)
  if (!restaurant.foodFlag) refuse('该店铺暂未开通点菜')
  // Just the id and the count are read from each record. Names and prices that the phone sends
  // along are dropped, and the order's lines are made from these wishes.
  const wishes = recordsIn(call.params.goodsList).map(({ goodsId, stock }) => ({
    goodsId: number(goodsId),
    stock: number(stock),
  }))
  // The price query and the order itself both start from this draft, so they reckon with the same
  // dishes, discounts and service charge.
  return {
    ...dishesDraft(signedIn(call).id, restaurant, wishes),
    foodType: foodTypes.bill,
    fees: { servicePrice: restaurant.servicePrice },
    remarks: text(call.params.remarks),
  }
}

export const handlers: Handlers = {
  '/order/getShopOrderPrice.json': call => dishSums(localCartDraft(call)),
  '/order/createFoodOrder.json'(call) {
    const order = newOrder('meal', signedIn(call).id, localCartDraft(call))
    place(order)
    return { order: { id: order.id } }
  },
  '/table/affirmDishes.json'(call) {
    const table = takenTable(call)
    const { shopName, shopImg } = sellerOf(table.shopId)
    const diners = dinersAt(table) ?? 0
    // A host order means that this table has ordered before. The cover charge then shows as 0, in
    // step with createOrder, which charges it with the first order alone: three diners see 3 ×
    // seatPrice before that.
    const host = hostOrderAt(table)
    joinParty(table, signedIn(call).id)
    return {
      shopName,
      shopLogo: shopImg,
      tableName: table.name,
      number: diners,
      coverCharge: yuan(host ? 0 : seatPrice * diners),
      orderId: host?.id ?? null,
      goodsInfo: cartView(table).goodsInfo,
    }
  },
  /** The tea seats are charged once, with the table's first order. */
  '/table/createOrder.json'(call) {
    const { id: userId } = signedIn(call)
    const table = takenTable(call)
    const host = hostOrderAt(table)
    const diningNum = dinersAt(table) ?? 0
    // With a host, the new order is an add-on: it points to the host through hostOrderId and
    // carries no fees. Without one, it becomes the order that later add-ons point to.
    const order = newOrder('meal', userId, {
      ...dishesDraft(userId, restaurantOf(table.shopId), table.wishes),
      foodType: foodTypes.table,
      table: { tableId: table.id, tableName: table.name, diningNum, hostOrderId: host?.id },
      fees: host ? {} : { coverCharge: seatPrice * diningNum },
      remarks: text(call.params.remarks),
    })
    // The lines were made from table.wishes, so the cart may be cleared only after the order is
    // placed. A refusal before that leaves the dishes on the table. Repricing comes last and
    // starts from the host, or from this order if it is the first.
    place(order)
    clearTable(table)
    joinParty(table, userId)
    repriceTable(host ?? order)
    return { orderId: order.id }
  },
}
