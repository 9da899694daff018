/** The equity cards that users hold. */
import { day, daysAgo, type Handlers, moment, now, part } from '../../../core'
import { signedIn } from '../../common/people/accounts'

interface HeldCard {
  id: number
  userId: number
  name: string
  /** What a member pays of a bill: 9.5 takes off 5 %. */
  rate: number
  getRemark: string
  start: Date
  end: Date
}

export const heldCards = part((): HeldCard[] => [
  {
    id: 1,
    userId: 121,
    name: '银卡会员',
    rate: 9.5,
    getRemark: '购买获得',
    start: daysAgo(65),
    end: daysAgo(-300),
  },
  {
    id: 2,
    userId: 122,
    name: '银卡会员',
    rate: 9.5,
    getRemark: '消费达标',
    start: daysAgo(380),
    end: daysAgo(15),
  },
])

/** Returns the user's newest card, valid or not. */
export const cardOf = (userId: number) => heldCards().findLast(card => card.userId === userId)

export const isValid = (card: HeldCard) => card.end > now()

const cardView = (card: HeldCard) => ({
  id: card.id,
  name: card.name,
  status: isValid(card) ? 0 : 1,
  getRemark: card.getRemark,
  notes: `<p>餐饮买单享${card.rate}折。</p>`,
  createTime: moment(card.start),
  endTime: day(card.end),
})

export const handlers: Handlers = {
  '/equityCard/getUserEquityCard.json'(call) {
    const card = cardOf(signedIn(call).id)
    return { equityCard: card ? cardView(card) : null }
  },
}
