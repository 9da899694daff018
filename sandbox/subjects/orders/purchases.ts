/*
 * Shows buyers their purchase orders, as a filtered list or one by one. orderView() turns a stored
 * order into the app's form: fen become yuan, dates become text, and every rule in `offers`
 * becomes a flag of the same name. The orders come from the shared book, so reading them also
 * cancels those that were not paid in time.
 */
import { codeAddress } from '../../codes'
import { flag, type Handlers, moment, number, page, sum, text, yuan } from '../../core'
import { chain, findSku } from '../chain/catalogue'
import { groupBuy } from '../chain/wines'
import { couponsFor } from '../mall/coupons'
import { accounts, signedIn } from '../people/accounts'
import { isUnpaid, type Order, type OrderLine, realPrice, status, totalPrice } from './orderRecord'
import { orders, ownOrder, purchasesOf, secondsLeft } from './orders'

const { paid, shipped, done, verified, cancelled, exchanged, refunded } = status

/** What the buyer may do with an order, as the app's buttons ask for it. */
const offers: Record<string, (order: Order) => boolean> = {
  hxFlag: order => order.selfTaking === 2 && order.status === paid,
  fwFlag: order => Boolean(order.codes),
  wlFlag: order => Boolean(order.ems),
  shFlag: order => order.status === shipped,
  // States in which nothing is pending any more; an order still exchanging or refunding is not
  // among them.
  celFlag: order => [done, verified, cancelled, exchanged, refunded].includes(order.status),
  pjFlag: order => [done, verified].includes(order.status),
}

/**
 * Shared with the delete handler, so that the button and the server follow one rule.
 */
export const mayDelete = offers.celFlag

/** "hx" has the whole order verified, "fw" the service for one line confirmed. */
const codeOf = ({ shopId }: Order, type: 'hx' | 'fw', id: number) =>
  codeAddress('qr', JSON.stringify({ data: { orderType: 2, shopId, foodType: '', id, type } }))

function lineView(order: Order, line: OrderLine) {
  // A service line gets its code only once the order is paid; unpaid and cancelled orders have
  // none.
  const isServed = findSku(line.skuId).goods.service && !isUnpaid(order)
  // The line is spread first so that the price in yuan replaces the one in fen.
  return {
    ...line,
    price: yuan(line.price),
    point: 0,
    ...(isServed ? { sCode: codeOf(order, 'fw', line.id) } : {}),
    serviceFlag: flag(isServed),
  }
}

/**
 * Lets a missing date stay undefined, as with the payTime of an unpaid order.
 */
const time = (date?: Date) => date && moment(date)

function orderView(order: Order) {
  const { id, orderNum, lines, used, receiver, groupFlag, selfTaking, appointmentTime, remarks } = order
  const buyer = accounts().find(account => account.id === order.userId)
  return {
    id,
    orderNum,
    status: order.status,
    selfTaking,
    appointmentTime,
    remarks: remarks || null,
    ...receiver,
    shopId: chain.shopId,
    shopName: chain.shopName,
    shopImg: chain.shopImg,
    orderExtList: lines.map(line => lineView(order, line)),
    totalStock: sum(lines, ({ stock }) => stock),
    totalPoint: 0,
    totalPrice: yuan(totalPrice(order)),
    postPrice: yuan(order.postPrice),
    realPrice: yuan(realPrice(order)),
    equityFundsBalance: yuan(used.equity),
    goodsReplenishmentBalance: yuan(used.subsidy),
    balance: yuan(used.balance),
    createTime: moment(order.createTime),
    payTime: time(order.payTime),
    postTime: time(order.postTime),
    timeLong: secondsLeft(order),
    ...(groupFlag && { groupFlag, groupId: groupBuy.groupId }),
    user: { headImg: buyer?.headImg, nickName: buyer?.nickName },
    qrCode: codeOf(order, 'hx', id),
    ...Object.fromEntries(Object.entries(offers).map(([name, isOffered]) => [name, flag(isOffered(order))])),
  }
}

/**
 * The list shows these two states together under the filter "exc".
 */
const closed = [cancelled, refunded]

const advert = {
  imgUrl: '/oss/static/banners/1.png',
  linkType: 1,
  wechatUrl: '/conversionList?mainId=1',
  mainExt: ',1,',
}

export const handlers: Handlers = {
  '/order/getOrderList.json'(call) {
    const { orderType, status: wanted, orderNum } = call.params
    // Only orderType 2 stands for purchases; any other type gets an empty list.
    const own = number(orderType) === 2 ? purchasesOf(signedIn(call).id) : []
    // Filters add up. Part of an order number is enough, and an empty one matches all. An empty
    // status keeps every state, whereas the text "0" is not empty and picks the unpaid orders.
    const found = own.filter(
      order =>
        !order.deleted &&
        order.orderNum.includes(text(orderNum).trim()) &&
        (!text(wanted) ||
          (wanted === 'exc' ? closed.includes(order.status) : order.status === number(wanted))),
    )
    const rows = page(found, call.params).dataList
    // An empty page is answered with null rather than an empty array.
    return { orderList: rows.length ? rows.map(orderView) : null }
  },
  '/order/getOrder.json'(call) {
    const order = ownOrder(call, 'id')
    const { shopAddr, servicePhone } = chain
    // Vouchers and the advert come only with orders that are neither unpaid nor cancelled.
    const extras = isUnpaid(order) ? {} : { voucherList: couponsFor(order.userId), indexList: [advert] }
    return { order: orderView(order), shopAddr, servicePhone, ...extras }
  },
  '/order/getOrderByOrderNum.json': call => ({ order: orderView(ownOrder(call, 'orderNum')) }),
  /** What was posted (type 1), or else the codes to be exchanged. */
  '/order/getOrderPost.json'({ params }) {
    const order = orders().find(({ orderNum }) => orderNum === text(params.orderNum))
    // An order that is unknown or not yet shipped gives null.
    if (number(params.type) === 1) return { orderPost: order?.ems ?? null }
    const codes = order?.codes
    // All codes are joined in `remarks`, as in "ORV8K2M4Q7,ORV3T9X5W1", but the bar code holds
    // only the first.
    return { orderPost: codes ? { remarks: codes.join(','), codeImg: codeAddress('bar', codes[0]) } : null }
  },
}
