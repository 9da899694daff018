import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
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
import type { Order, Used } from '../orders/record'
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

/** Which part of the balance is meant; by default the money paid in to the platform. */
export interface BalancePart {
  cinemaId?: number
  isGift?: boolean
}

/** A change that no order made; it takes away when its amount is below 0. */
interface Entry extends Application, BalancePart {
  pot: WalletPot
  typeName: string
}

interface Withdrawal extends Application {
  cardHolder: string
  bankName: string
  cardNumber: string
}

export interface Movement extends Pick<Entry, 'typeName' | 'amount' | 'createTime' | 'review' | 'isGift'> {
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

/** Only the balance is kept apart by cinema: points hold everywhere. */
const isOf = (pot: WalletPot, cinemaId?: number) => (one: BalancePart) =>
  pot !== 'balance' || one.cinemaId === cinemaId

const seededUse = (userId: number, pot: WalletPot, cinemaId?: number) =>
  sum(ordersOf(userId).filter(isOf(pot, cinemaId)), ({ id, used }) => (id < 100_000 ? used[pot] : 0))

/** Round sums, given before the first order, that leave what is wanted. */
function opening(userId: number, pot: WalletPot, wanted = 0) {
  const spent = seededUse(userId, pot)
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

/** The yuan that are left at a cinema. */
const leftAtCinemas: [userId: number, cinemaId: number, yuan: number][] = [
  [101, 1, 200],
  [121, 1, 300],
  [121, 2, 50],
]

const cinemaOpening = ([userId, cinemaId, wanted]: (typeof leftAtCinemas)[number]): Entry => ({
  id: userId * 100 + cinemaId,
  userId,
  cinemaId,
  pot: 'balance',
  typeName: '充值',
  review: 'approved',
  createTime: daysAgo(35),
  amount: fen(wanted) + seededUse(userId, 'balance', cinemaId),
})

/** The first customer's last weeks at the counters. Each pot's rows add up to 0, so `left` stays true. */
const atCounters: [days: number, pot: WalletPot, amount: number, typeName: string][] = [
  [21, 'balance', fen(100), '充值'],
  [21, 'balance', fen(5), '充值赠送'],
  [14, 'balance', -fen(68.5), '到店消费'],
  [6, 'balance', -fen(36.5), '到店消费'],
  [18, 'points', 200, '活动奖励'],
  [14, 'points', 68, '消费奖励'],
  [9, 'points', -314, '到店兑换'],
  [6, 'points', 36, '消费奖励'],
  [2, 'points', 6, '每日签到'],
  [1, 'points', 4, '每日签到'],
]

const counterEntry = ([days, pot, amount, typeName]: (typeof atCounters)[number], nth: number): Entry => ({
  id: 20_000 + nth,
  userId: firstCustomer,
  pot,
  amount,
  typeName,
  isGift: typeName === '充值赠送',
  review: 'approved',
  createTime: daysAgo(days, 12 + nth, nth * 7),
})

export const entries = part(() =>
  Object.entries(left)
    .flatMap(([user, wanted]) => walletPots.flatMap(pot => opening(number(user), pot, wanted[pot])))
    .concat(leftAtCinemas.map(cinemaOpening), atCounters.map(counterEntry)),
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
    moved('订单取消', order.status === orderStatus.cancelled ? order.used[pot] : 0, order.updateTime),
    moved(kindOf(order).spentAs, -order.used[pot], order.createTime),
  ]
}

/** All that came and went, the newest first. */
export const movementsOf = (userId: number, pot: WalletPot, cinemaId?: number): Movement[] =>
  [
    ...entries()
      .filter(one => one.userId === userId && one.pot === pot)
      .filter(isOf(pot, cinemaId)),
    ...ordersOf(userId)
      .filter(isOf(pot, cinemaId))
      .flatMap(order => movedBy(order, pot)),
  ]
    .filter(({ amount }) => amount)
    .sort((one, other) => other.createTime.getTime() - one.createTime.getTime())

/** A withdrawal is held back from the start, and comes back when it is refused. */
const withdrawn = (userId: number) =>
  sum(withdrawals(), one => (one.userId === userId && one.review !== 'refused' ? one.amount : 0))

/** Fen or points. With `cinemaId` the balance is that cinema's, else the platform's with its gift money. */
export const amountIn = (userId: number, pot: WalletPot, cinemaId?: number) =>
  sum(movementsOf(userId, pot, cinemaId), ({ review, amount }) => (review === 'approved' ? amount : 0)) -
  (pot === 'balance' && !cinemaId ? withdrawn(userId) : 0)

/** The money in a shop's three pots. */
export const purseOf = (userId: number) => eachPot(pot => amountIn(userId, pot))

export function checkWallet(userId: number, pot: WalletPot, needed: number, cinemaId?: number) {
  if (needed > 0 && needed > amountIn(userId, pot, cinemaId))
    refuse(pot === 'points' ? '积分不足' : '账户余额不足')
}

/** Gives fen or points for anything but an order, or takes them with an amount below 0. */
export function move(
  userId: number,
  pot: WalletPot,
  amount: number,
  typeName: string,
  where: BalancePart & { createTime?: Date } = {},
) {
  checkWallet(userId, pot, -amount, where.cinemaId)
  entries().unshift({
    ...where,
    id: newId(),
    userId,
    pot,
    amount,
    typeName,
    createTime: where.createTime ?? now(),
    review: 'approved',
  })
}

describeUsers(({ id }) => ({ jifen: amountIn(id, 'points') }))

export const handlers: Handlers = {
  '/user/getUserPoint.json': call => ({ point: amountIn(signedIn(call).id, 'points') }),
}

export const controls: Controls = {
  setWallet: {
    label: '调整钱包',
    about:
      '把用户的余额（balance）、积分（points）、权益金（equity）或补贴金（subsidy）调到这个数；带 cinemaId 则是该影院的余额',
    example: { phone: '13800000001', balance: 100, points: 500 },
    run({ params }) {
      const { id } = accountIn(params)
      const cinemaId = number(params.cinemaId) || undefined
      for (const pot of walletPots.filter(pot => pot in params)) {
        const wanted = pot === 'points' ? number(params[pot]) : fen(params[pot])
        move(id, pot, wanted - amountIn(id, pot, cinemaId), '平台调整', { cinemaId })
      }
    },
  },
}
