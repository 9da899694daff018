/** From a cart or from one goods to orders. */
import { type Call, fen, type Handlers, number, refuse, sum, text, yuan } from '../../../core'
import { groupDraft } from '../../common/groupBuys/groups'
import type { Draft } from '../../common/orders/kind'
import { newOrder, recordsIn, type Wish } from '../../common/orders/making'
import { balanceFor } from '../../common/orders/means'
import { payFor, place } from '../../common/orders/paying'
import { type Order, payable } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { chosenReceiver } from '../../common/people/addresses'
import { cartLines, checkSale, idsIn, removeLines, wishIn } from '../cart/cart'
import { wareLine } from '../goods/goods'
import { goodsDraft, postageFor } from '../goods/orderKind'
import { priceSetMeal, setMealDraft } from '../setMeals/setMeals'
import { giftDraft } from './gifts'
import { couponBase, couponsFor } from './means'
import { deliveries, discounted, pricingView, whyNoCoupons } from './promotions'

export const panelTitle = '商城结算'

/** Postage is asked for without variants, so it goes by the first variant of each goods. */
const postage = (shopId: number, wishes: Wish[]) =>
  postageFor(
    shopId,
    wishes.map(({ goodsId, stock }) => wareLine({ goodsId, stock })),
  )

/**
 * Anything but 2 counts as 1, which is by post and so asks for a receiver and postage.
 */
const deliveryIn = ({ params }: Call) => (number(params.selfTaking) === 2 ? 2 : 1)

/**
 * The lines keep their list price and the discounts stand beside them. For 250 yuan of goods from
 * shop 403 with no other reduction, fullCupon is 2000 fen.
 */
function pricedDraft(wishes: Wish[], delivery: 1 | 2): Draft {
  const lines = discounted(wishes)
  const cuponPrice = sum(lines, ({ member, sale }) => member + sale)
  return {
    ...goodsDraft(wishes, delivery),
    discounts: { cuponPrice, fullCupon: sum(lines, ({ full }) => full) },
    couponMsg: whyNoCoupons(lines),
  }
}

/** The order that a call asks for, with its delivery; it is not placed yet. */
function orderFor(call: Call, draft: Draft, remarks = call.params.remarks) {
  const { id: userId } = signedIn(call)
  const { shopId, lines, selfTaking } = draft
  // Gifts, group buys and set meals come through here as well, so their stock and limits are
  // checked too.
  checkSale(userId, lines)
  // A draft may come without selfTaking; it then skips this check and takes the branch without
  // postage below.
  if (selfTaking && !deliveries(discounted(lines)).includes(String(selfTaking)))
    refuse('商品不支持该配送方式')
  const delivery =
    selfTaking === 1
      ? { receiver: chosenReceiver(call, shopId), fees: { postPrice: postage(shopId, lines) } }
      : { appointmentTime: text(call.params.appointmentTime) || undefined }
  return newOrder('goods', userId, { ...draft, ...delivery, remarks: text(remarks) })
}

function created(order: Order) {
  place(order)
  return { order: { id: order.id } }
}

/** Hands an amount to the orders in turn, to each as much as is left of it to pay. */
function spread(amount: number, orders: Order[], give: (order: Order, share: number) => void) {
  // An amount of 100 for orders of 70 and 50 gives 70 and then 30. Whatever exceeds all the orders
  // is dropped.
  let left = amount
  for (const order of orders) {
    const share = Math.min(left, payable(order))
    give(order, share)
    left -= share
  }
}

function shopOrder(call: Call, { shoppingCartIds, postPrice, vIds, remarks }: Call['params']) {
  const order = orderFor(call, pricedDraft(cartLines(call, shoppingCartIds), deliveryIn(call)), text(remarks))
  // Compared in fen with the postage worked out now, so a customer who was shown another sum has
  // to look again.
  if (fen(postPrice) !== (order.fees.postPrice ?? 0)) refuse('运费已变更，请刷新后重试')
  const vPrice = couponsFor([order], idsIn(vIds), couponBase(order), order.shopId)
  // Read before vPrice is set, payable is still the sum without the coupon; the smaller of the two
  // keeps the order from falling below zero.
  order.discounts.vPrice = Math.min(payable(order), vPrice)
  order.voucherIds = idsIn(vIds)
  return order
}

/**
 * Equal numbers are doubles, but cart lines only if they are the same object, as cartLines gives
 * for a repeated id.
 */
const hasDoubles = (rows: unknown[]) => new Set(rows).size < rows.length

export const handlers: Handlers = {
  '/order/getGoodsPrice.json': ({ params }) => pricingView(discounted([wishIn(params)])),
  '/order/getPostPrice.json': ({ params }) => ({
    ShopPostPriceViewList: recordsIn(params.shoppingCartViewList).map(({ shopId, shoppingCartList }) => ({
      shopId: number(shopId),
      postPrice: yuan(postage(number(shopId), recordsIn(shoppingCartList).map(wishIn))),
    })),
  }),
  '/order/createPointOrder.json'(call) {
    const { giftId, winningId } = call.params
    const wish = wishIn(call.params)
    const delivery = deliveryIn(call)
    // A winningId goes before a giftId and makes it a prize. With neither, the goods are priced as
    // usual.
    const gift = { id: winningId ?? giftId, isPrize: Boolean(winningId) }
    const draft = gift.id ? giftDraft(signedIn(call).id, gift, wish, delivery) : pricedDraft([wish], delivery)
    return created(orderFor(call, draft))
  },
  '/order/createGroupOrder.json'(call) {
    const { groupId, groupFlag } = call.params
    const draft = groupDraft(
      signedIn(call).id,
      { groupId, groupFlag, wish: wishIn(call.params) },
      deliveryIn(call),
    )
    const order = orderFor(call, draft)
    // Coupons that come with the later call to pay are reckoned on this sum and not on the list
    // prices.
    return created({ ...order, couponBase: payable(order) })
  },
  /** The app prices a set meal's first dish on its own, and what comes off that comes off the meal. */
  '/order/createDiscountBetweenOrder.json'(call) {
    const { disdiscountBetweenId: id, goodsList } = call.params
    const draft = setMealDraft(id, goodsList, deliveryIn(call))
    const first = discounted(draft.lines.slice(0, 1))
    const discounts = { ...draft.discounts, fullCupon: sum(first, ({ sale, full }) => sale + full) }
    // The meal's own reason against coupons goes before that of its first dish.
    const couponMsg = draft.couponMsg ?? whyNoCoupons(first)
    const { price } = priceSetMeal(id, goodsList)
    return created(orderFor(call, { ...draft, discounts, couponMsg, couponBase: price }))
  },
  '/order/createCartOrder.json'(call) {
    const shops = recordsIn(call.params.shoppingCartViewList)
    // Collected over all shops before any order is made, so that a line named under two shops is
    // noticed.
    const bought = shops.flatMap(({ shoppingCartIds }) => cartLines(call, shoppingCartIds))
    if (!bought.length || hasDoubles(bought)) refuse('请选择商品')
    const across = idsIn(call.params.vIds)
    if (hasDoubles([...across, ...shops.flatMap(({ vIds }) => idsIn(vIds))])) refuse('优惠券不能重复使用')
    // These orders are not placed yet, so a refusal in any step before place leaves the cart as it
    // was.
    const orders = shops.map(shop => shopOrder(call, shop))
    // Each order records all of these coupons but only its own share of what they take off.
    spread(couponsFor(orders, across, sum(orders, couponBase)), orders, (order, share) => {
      order.discounts.acrossVPrice = share
      order.voucherIds.push(...across)
    })
    // Must follow the coupons, since payable is by now lower by them and the balance may cover no
    // more than that.
    spread(balanceFor(sum(orders, payable), call.params.balance), orders, (order, balance) => {
      order.used = { ...order.used, balance }
    })
    place(...orders)
    // These are the stored lines that removeLines needs, not the copies that discounted makes.
    removeLines(bought)
    return payFor(...orders)
  },
}
