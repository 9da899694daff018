import { buyEquityCard, cancelEquityCard } from '@/backend/mall'
import type { EquityCardOffer } from '@/backend/records/member/membership'
import { ignoreFailed } from '@/backend/reply'
import type { Payable } from '@/pages/common/payment/payable'
import { payFor } from '@/pages/common/payment/payFor'
import { asUser } from '@/session'
import { readHeldCard } from './readHeldCard'

/** No call tells how a card order stands: it is paid once the user holds another card, or one for longer. */
export const cardPayment = ({ id }: EquityCardOffer): Payable => ({
  kind: 'card',
  target: id,
  onlyPrepares: true,
  async newest() {
    const card = await readHeldCard()
    return card ? `${card.id} ${card.createTime} ${card.endTime}` : undefined
  },
  records: { name: '我的权益卡', path: '/pages/me/main' },
  texts: { paid: '购买成功', cancelled: '取消购买' },
})

export const buyCard = (offer: EquityCardOffer) =>
  payFor(cardPayment(offer), {
    send: () => asUser(buyEquityCard, { id: offer.id }),
    shown: { topayMoney: Number(offer.priceDesc) },
    async done(ending, orderId) {
      // An order whose payment is unknown or not booked yet must stand.
      const isUnpaid = ending === 'cancelled' || ending === 'refused'
      if (isUnpaid && orderId) await asUser(cancelEquityCard, { id: orderId }).catch(ignoreFailed)
    },
  })
