/** Each user's money and points. What orders hold and give back is read off the ledger, never written twice. */
import {
  type Controls,
  daysAgo,
  fen,
  type Handlers,
  newId,
  now,
  number,
  part,
  refuse,
  sum,
} from '../../../core'
import { eachPot, potNames } from '../../outlet/restock/pricing'
import { kindOf } from '../orders/kind'
import { ordersOf } from '../orders/ledger'
import { type Order, status, type Used } from '../orders/record'
import { accountIn, describeUsers, signedIn } from './accounts'

export type WalletPot = keyof Used

export const walletPots: WalletPot[] = [...potNames, 'points']

/** Something that the chain decides on. */
export interface Application {
  id: number
  userId: number
  amount: number
  createTime: Date
  review: 'waiting' | 'approved' | 'refused'
}

/** A change that no order made; it takes away when its amount is below 0. */
interface Entry extends Application {
  pot: WalletPot
  typeName: string
}

interface Withdrawal extends Application {
  cardHolder: string
  bankName: string
  cardNumber: string
}

export interface Movement extends Pick<Entry, 'typeName' | 'amount' | 'createTime' | 'review'> {
  orderNum?: string
}

/** About what is left in the wallets, in yuan and points. The second shop is short of equity funds. */
const left: Record<number, Partial<Used>> = {
  101: { subsidy: 6000, equity: 30000, balance: 15000, points: 1200 },
  102: { subsidy: 2000, equity: 100, balance: 20000, points: 1200 },
  103: { equity: 8000, balance: 1200, points: 1200 },
  104: { subsidy: 500, equity: 3000, points: 1200 },
  105: { equity: 2600, balance: 800, points: 1200 },
  106: { subsidy: 26800, equity: 120000, balance: 56000, points: 1200 },
  121: { balance: 1000, points: 3000 },
  122: { balance: 200, points: 400 },
  123: { balance: 200, points: 400 },
}

const sources: Record<WalletPot, string[]> = {
  subsidy: ['房租补贴', '人员补贴'],
  equity: ['充值', '充值赠送'],
  balance: ['配送服务费', '年度返利'],
  points: ['注册赠送', '消费奖励'],
}

const firstCustomer = 121

/** Round sums, given before the first order, that leave what is wanted. */
function opening(userId: number, pot: WalletPot, wanted = 0) {
  const spent = sum(ordersOf(userId), ({ id, used }) => (id < 100_000 ? used[pot] : 0))
  const [needed, step] = pot === 'points' ? [wanted + spent, 100] : [fen(wanted) + spent, fen(100)]
  const names = pot === 'balance' && userId >= firstCustomer ? ['充值'] : sources[pot]
  return names.map(
    (typeName, nth): Entry => ({
      userId,
      pot,
      typeName,
      review: 'approved',
      createTime: daysAgo(30 + nth * 9),
      id: userId * 10 + walletPots.indexOf(pot) * 2 + nth,
      amount: Math.ceil(needed / names.length / step) * step,
    }),
  )
}

export const entries = part(() =>
  Object.entries(left).flatMap(([user, wanted]) =>
    walletPots.flatMap(pot => opening(number(user), pot, wanted[pot])),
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

function movedBy(order: Order, pot: WalletPot): Movement[] {
  const moved = (typeName: string, amount: number, createTime: Date): Movement => ({
    typeName,
    amount,
    createTime,
    orderNum: order.orderNum,
    review: 'approved',
  })
  const refunds = order.refunds.filter(({ agreed }) => agreed)
  return [
    ...refunds.map(({ amounts, updateTime }) => moved('订单退款', amounts[pot], updateTime)),
    moved('订单取消', order.status === status.cancelled ? order.used[pot] : 0, order.updateTime),
    moved(kindOf(order).spentAs, -order.used[pot], order.createTime),
  ]
}

/** All that came and went, the newest first. */
export const movementsOf = (userId: number, pot: WalletPot): Movement[] =>
  [
    ...entries().filter(one => one.userId === userId && one.pot === pot),
    ...ordersOf(userId).flatMap(order => movedBy(order, pot)),
  ]
    .filter(({ amount }) => amount)
    .sort((one, other) => other.createTime.getTime() - one.createTime.getTime())

/** A withdrawal is held back from the start, and comes back when it is refused. */
const withdrawn = (userId: number) =>
  sum(withdrawals(), one => (one.userId === userId && one.review !== 'refused' ? one.amount : 0))

export const amountIn = (userId: number, pot: WalletPot) =>
  sum(movementsOf(userId, pot), ({ review, amount }) => (review === 'approved' ? amount : 0)) -
  (pot === 'balance' ? withdrawn(userId) : 0)

/** The money in a shop's three pots. */
export const purseOf = (userId: number) => eachPot(pot => amountIn(userId, pot))

export function checkWallet(userId: number, pot: WalletPot, needed: number) {
  if (needed > 0 && needed > amountIn(userId, pot)) refuse(pot === 'points' ? '积分不足' : '账户余额不足')
}

/** Gives fen or points for anything but an order, or takes them with an amount below 0. */
export function move(userId: number, pot: WalletPot, amount: number, typeName: string) {
  checkWallet(userId, pot, -amount)
  entries().unshift({ id: newId(), userId, pot, amount, typeName, createTime: now(), review: 'approved' })
}

describeUsers(({ id }) => ({ jifen: amountIn(id, 'points') }))

export const handlers: Handlers = {
  '/user/getUserPoint.json': call => ({ point: amountIn(signedIn(call).id, 'points') }),
}

export const controls: Controls = {
  setWallet: {
    about: '把用户的余额（balance）、积分（points）、权益金（equity）或补贴金（subsidy）调到这个数',
    example: { phone: '13800000001', balance: 100, points: 500 },
    run({ params }) {
      const { id } = accountIn(params)
      for (const pot of walletPots.filter(pot => pot in params)) {
        const wanted = pot === 'points' ? number(params[pot]) : fen(params[pot])
        move(id, pot, wanted - amountIn(id, pot), '平台调整')
      }
    },
  },
}
