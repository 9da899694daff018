import { payMovieOrder } from '@/backend/cinema'
import type { Id } from '@/backend/records/basics'
import type { CinemaOrder } from '@/backend/records/cinema/tickets'
import { ask } from '@/host'
import { payFor } from '@/pages/common/payment/payFor'
import { asUser } from '@/session'
import { readTicket, wasPaid } from './ticket'

export const isBooked = async (id: Id) => wasPaid(await readTicket(id))

/** Pays an order that the checkout has left unpaid, in full. Returns whether it is booked. */
export async function payLater(order: CinemaOrder, done: (isPaid: boolean) => unknown) {
  const { id, vPrice, totalPoint, balance, totalPrice } = order
  if (vPrice || totalPoint || balance) {
    const text = `再次支付不使用之前选择的优惠券、积分和余额，需支付${totalPrice}元。`
    if (!(await ask({ title: '提示', text, confirmText: '继续支付' }))) return false
  }
  let isPaid = false
  await payFor(() => asUser(payMovieOrder, { id, payWay: 1, totalPoint: '', balance: '', vId: '' }), {
    orderId: id,
    isBooked: () => isBooked(id),
    done(ending) {
      isPaid = ending === 'paid'
      return done(isPaid)
    },
  })
  return isPaid
}
