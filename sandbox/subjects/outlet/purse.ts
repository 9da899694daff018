import { daysAgo, fen, number, part, sum } from '../../core'
import { eachPot, type Money, type Pot, potNames } from '../chain/pricing'
import { type Order, status } from '../orders/orderRecord'
import { purchasesOf } from '../orders/orders'

/** Something that the chain decides on. */
export interface Application {
  id: number
  userId: number
  amount: number
  createTime: Date
  review: 'waiting' | 'approved' | 'refused'
}

interface Income extends Application {
  pot: Pot
  typeName: string
}

interface Withdrawal extends Application {
  cardHolder: string
  bankName: string
  cardNumber: string
}

/** What is left in the pots of the shops that trade, in yuan. The second is short of equity funds. */
const left: Record<number, Money> = {
  101: { subsidy: 6000, equity: 30000, balance: 15000 },
  102: { subsidy: 2000, equity: 100, balance: 20000 },
  103: { subsidy: 0, equity: 8000, balance: 1200 },
  104: { subsidy: 500, equity: 3000, balance: 0 },
  105: { subsidy: 0, equity: 2600, balance: 800 },
  106: { subsidy: 26800, equity: 120000, balance: 56000 },
}

const sources: Record<Pot, string[]> = {
  subsidy: ['房租补贴', '人员补贴'],
  equity: ['充值', '充值赠送'],
  balance: ['配送服务费', '年度返利'],
}

/** Round sums, given before the first order, that leave what is wanted. */
export const incomes = part(() =>
  Object.entries(left).flatMap(([user, wanted]) =>
    potNames.flatMap((pot, place) => {
      const userId = number(user)
      const share = (fen(wanted[pot]) + spent(userId, pot)) / sources[pot].length
      return sources[pot].map(
        (typeName, nth): Income => ({
          id: userId * 10 + place * 2 + nth,
          userId,
          pot,
          typeName,
          review: 'approved',
          amount: Math.ceil(share / 10_000) * 10_000,
          createTime: daysAgo(30 + nth * 9),
        }),
      )
    }),
  ),
)

export const withdrawals = part((): Withdrawal[] => [
  {
    id: 1,
    userId: 101,
    amount: fen(2000),
    createTime: daysAgo(12),
    review: 'approved',
    cardHolder: '林晓棠',
    bankName: '江岸银行',
    cardNumber: '6200000000000001234',
  },
])

export const settled = (userId: number) => purchasesOf(userId).filter(({ payTime }) => payTime)

const usedOf = (order: Order, pot: Pot) => (order.status === status.refunded ? 0 : order.used[pot])

const spent = (userId: number, pot: Pot) => sum(settled(userId), order => usedOf(order, pot))

/** A withdrawal is held back from the start, and comes back when it is refused. */
const held = (userId: number) =>
  sum(
    withdrawals().filter(one => one.userId === userId && one.review !== 'refused'),
    ({ amount }) => amount,
  )

/** What a user has in each pot. */
export const purseOf = (userId: number) =>
  eachPot(pot => {
    const own = incomes().filter(one => one.userId === userId && one.pot === pot && one.review === 'approved')
    return sum(own, ({ amount }) => amount) - spent(userId, pot) - (pot === 'balance' ? held(userId) : 0)
  })
