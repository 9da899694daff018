/*
 * Answers the requests about cinema tickets, from locking seats to paying, cancelling and
 * refunding, and offers controls that act for the cinema. The order's status carries the state
 * between calls: paying needs an unpaid order, collecting a paid one, and the cinema agrees to a
 * refund after the buyer has asked. Rules special to cinemas, such as seat choice and the start of
 * the show, are checked here before the shared order functions take over. Orders leave through
 * `ticketView`, which turns the record into the client's shape.
 */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
import { type Controls, type Handlers, now, number, page, refuse, type Samples, text } from '../../../core'
import { vouchersOf } from '../../common/coupons/vouchers'
import { may, type Params, take } from '../../common/orders/kind'
import { orderOf, orders } from '../../common/orders/ledger'
import { newOrder } from '../../common/orders/making'
import { termsFor } from '../../common/orders/means'
import { checkUnpaid, payOnTerms, place } from '../../common/orders/paying'
import type { Order } from '../../common/orders/record'
import { agreeRefund, askRefund, dropRefund } from '../../common/orders/refunds'
import { customerPhone, signedIn } from '../../common/people/accounts'
import { flat } from '../../common/world/payments'
import { isFree, seatsNow } from '../shows/seats'
import { hasBegun, type Show, showOf } from '../shows/shows'
import { boughtTicket, showOfTicket, ticketFor, ticketsOf } from './orderKind'
import { ticketView } from './view'

/**
 * Turns the asked ids into seats of the show, in the order asked, or refuses the whole choice. It
 * changes nothing itself; the seats are claimed by the order that the caller makes from them.
 */
function seatsToLock(show: Show, seatIds: string[]) {
  if (hasBegun(show)) refuse('该场次已开场，请选择其他场次')
  // At most six seats, none twice: three ids with one repeated make a set of 2, and 2 < 3 refuses.
  // The pair check below depends on this, because one half of a couple seat named twice would
  // otherwise count as both halves.
  if (seatIds.length > 6 || new Set(seatIds).size < seatIds.length) refuse('座位数量不正确')
  // The hall is read once, so all ids are checked against the same state of the seats.
  const hall = seatsNow(show)
  const seats = seatIds.map(id => hall.find(seat => seat.cineSeatId === id) ?? refuse('座位不存在'))
  for (const seat of seats) {
    if (!isFree(seat)) refuse(`${seat.position}已被选走，请重新选座`)
    // The halves of a couple seat share a `pairValue`. Choosing one half finds a count of 1 and is
    // refused; seats without a `pairValue` skip the test.
    if (seat.pairValue && seats.filter(({ pairValue }) => pairValue === seat.pairValue).length < 2)
      refuse('情侣座需成对购买')
  }
  return seats
}

function isAskedFor(order: Order, params: Params) {
  // `orderNum` wins over `keyword` even when it is empty, since `??` passes on only for null or
  // undefined. Empty words match every order, because each string includes the empty one.
  const words = text(params.orderNum ?? params.keyword).trim()
  // The first test of each pair looks at the text, not the number, so that a filter of 0 still
  // counts: `assess` 0 asks for orders without a review, while an empty `assess` asks for both.
  return (
    (!text(params.status) || order.status === number(params.status)) &&
    (!text(params.assess) || Boolean(order.reviewed) === Boolean(number(params.assess))) &&
    (order.orderNum.includes(words) || showOfTicket(order).film.name.includes(words))
  )
}

export const handlers: Handlers = {
  '/yy/createMovieOrder.json'(call) {
    const { id: userId } = signedIn(call)
    const show = showOf(call.params.playId)
    // The show and seats are checked while the arguments are evaluated, so a refused choice never
    // reaches `newOrder`.
    const order = newOrder(
      'ticket',
      userId,
      ticketFor(show, seatsToLock(show, text(call.params.seatId).split(','))),
    )
    place(order)
    // The film and the deadline come with the order's own call.
    const { id, orderNum, status, totalPrice } = ticketView(order)
    return { order: { id, orderNum, status, totalPrice } }
  },
  '/yy/getOrderList.json'(call) {
    // Filtering comes before paging, so pages are cut from the matches alone.
    const found = ticketsOf(signedIn(call).id).filter(order => isAskedFor(order, call.params))
    return { orderList: page(found, call.params).dataList.map(ticketView) }
  },
  '/yy/getMovieOrder.json': call => ({ order: ticketView(boughtTicket(call, { id: call.params.id })) }),
  '/yy/payMovieOrder.json'(call) {
    const order = boughtTicket(call, { id: call.params.id })
    // Must precede the next line, or a call for an order already paid would still replace its
    // phone number.
    checkUnpaid(order)
    // An empty number keeps the one left earlier. With neither, the field stays undefined and
    // `ticketView` shows the buyer's own phone.
    order.ticketPhone = text(call.params.userPhone) || order.ticketPhone
    return flat(payOnTerms(order, termsFor(order, call.params, { place: 'cinema' })))
  },
  '/yy/celMovieOrder.json'(call) {
    const order = boughtTicket(call, { id: call.params.id })
    // Cancelling a cancelled order does nothing instead of being refused, so a repeated call
    // succeeds.
    if (order.status !== orderStatus.cancelled) take(order, 'cancel')
  },
  '/yy/delMovieOrder.json': call => take(boughtTicket(call, { id: call.params.id }), 'delete'),
  '/yy/saveOrderReturn.json'(call) {
    const order = boughtTicket(call, { id: call.params.orderId })
    // These two checks give the buyer the cinema's own reasons; any further conditions are left to
    // `askRefund`.
    if (order.status === orderStatus.done) refuse('已取票的订单不能退票')
    if (hasBegun(showOfTicket(order))) refuse('该场次已开场，不能退票')
    askRefund(order)
  },
  '/yy/cleOrderReturn.json': call => dropRefund(boughtTicket(call, { orderNum: call.params.orderNum })),
}

/** The order with the given id, else the newest ticket that waits for what is to be done. */
const ticketIn = ({ id }: Params, waits: (order: Order) => boolean) =>
  id
    ? orderOf({ id })
    : (orders().find(order => order.ticket && waits(order)) ?? refuse('没有待处理的电影票'))

export const controls: Controls = {
  collectTicket: {
    label: '在取票机上取票',
    about: '观众取票，之后可以写影评；不填 id 取最新一单',
    example: { id: '' },
    // The condition only serves the search for an order without an id. An order named by id is
    // passed to `take` as it is.
    run: ({ params }) =>
      take(
        ticketIn(params, order => may(order, 'collect')),
        'collect',
      ),
  },
  agreeTicketRefund: {
    label: '影院同意退票',
    about: '影院同意退票，座位重新开售；不填 id 取最新一单',
    example: { id: '' },
    run({ params }) {
      const order = ticketIn(params, order => order.status === orderStatus.refunding)
      // Comes before the vouchers are written off. Once an order is closed, `statusOf` in
      // vouchers.ts no longer counts its vouchers as used, so `writtenOff` is what keeps them
      // spent.
      agreeRefund(order)
      // A cinema gives no coupon back.
      for (const held of vouchersOf(order.userId))
        if (order.voucherIds.includes(held.id)) held.writtenOff = { time: now() }
    },
  },
}

export const panelTitle = '影院：电影票'

export const samples: Samples = () =>
  [
    '/packagesH/cinemaOrder/main',
    '/packagesH/movieTicke/main?orderId=96002',
    '/packagesH/returnTicke/main?orderId=96007',
  ].map(address => ({ address, phone: customerPhone }))
