/** Each user's money and points. What orders hold and give back is read off the ledger, never written twice. */
import { orderStatus } from '../../../../src/backend/records/common/orderCodes'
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
import { eachPot } from '../../outlet/restock/pricing'
import { kindOf } from '../orders/kind'
import { ordersOf } from '../orders/ledger'
import type { Order } from '../orders/record'
import { accountIn, describeUsers, signedIn } from './accounts'
import {
  type Application,
  type BalancePart,
  type Entry,
  entries,
  isOf,
  type WalletPot,
  walletPots,
} from './walletEntries'

interface Withdrawal extends Application {
  cardHolder: string
  bankName: string
  cardNumber: string
}

export interface Movement extends Pick<Entry, 'typeName' | 'amount' | 'createTime' | 'review' | 'isGift'> {
  orderNum?: string
}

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

/** Money that was paid in is spent first, so gift money goes only once the rest has gone. */
export function giftMoneyOf(userId: number) {
  let total = 0
  let gift = 0
  for (const { amount, isGift } of movementsOf(userId, 'balance').reverse()) {
    total += amount
    gift = Math.max(0, Math.min(total, gift + (isGift ? amount : 0)))
  }
  return Math.min(gift, amountIn(userId, 'balance'))
}

/** The money in the three pots that buys goods, which gift money doesn't. */
export const purseOf = (userId: number) =>
  eachPot(pot => amountIn(userId, pot) - (pot === 'balance' ? giftMoneyOf(userId) : 0))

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
      // What is set holds everywhere, so none of it is gift money.
      const gift = 'balance' in params && !cinemaId ? giftMoneyOf(id) : 0
      if (gift) move(id, 'balance', -gift, '平台调整', { isGift: true })
      for (const pot of walletPots.filter(pot => pot in params)) {
        const wanted = pot === 'points' ? number(params[pot]) : fen(params[pot])
        move(id, pot, wanted - amountIn(id, pot, cinemaId), '平台调整', { cinemaId })
      }
    },
  },
}
