/** What came into the wallets, or left them, without an order. */
import { daysAgo, fen, number, part, sum } from '../../../core'
import { potNames } from '../../outlet/restock/pricing'
import { ordersOf } from '../orders/ledger'
import type { Used } from '../orders/record'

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
export interface Entry extends Application, BalancePart {
  pot: WalletPot
  typeName: string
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
export const isOf = (pot: WalletPot, cinemaId?: number) => (one: BalancePart) =>
  pot !== 'balance' || one.cinemaId === cinemaId

const seededUse = (userId: number, pot: WalletPot, cinemaId?: number) =>
  sum(ordersOf(userId).filter(isOf(pot, cinemaId)), ({ id, used }) => (id < 100_000 ? used[pot] : 0))

/** Round sums, given before the first order, that leave what is wanted. */
function opening(userId: number, pot: WalletPot, wanted = 0) {
  const spent = seededUse(userId, pot)
  const inUnits = (amount: number) => (pot === 'points' ? amount : fen(amount))
  const needed = inUnits(wanted) + spent
  const step = inUnits(100)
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
