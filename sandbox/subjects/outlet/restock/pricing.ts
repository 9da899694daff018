import { fen, sum } from '../../../core'
import { classes } from './wines'

/** What a shop pays with. The pricing call has its own names for the same pots. */
export const pots = {
  subsidy: {
    field: 'goodsReplenishmentBalance',
    flag: 'goodsReplenishmentFlag',
    deduction: 'goodsReplenishmentBalance',
  },
  equity: { field: 'equityFundsBalance', flag: 'balanceFlag', deduction: 'balance' },
  balance: { field: 'balance', flag: 'remainderFlag', deduction: 'remainderBalance' },
} as const

export type Pot = keyof typeof pots
export type Money = Record<Pot, number>

export const potNames: Pot[] = ['subsidy', 'equity', 'balance']

/** One amount for each pot. */
export const eachPot = (amount: (pot: Pot) => number): Money => ({
  subsidy: amount('subsidy'),
  equity: amount('equity'),
  balance: amount('balance'),
})

interface Priced {
  price: number
  stock: number
  classifyFlag: string
}

export const postage = (totalPrice: number) => (totalPrice < fen(500) ? fen(20) : 0)

/**
 * What the lines cost, and what each pot pays of it when it can give as much as `purse` says.
 * The subsidy goes first: it is good for main goods alone, and used only when the shop asks for it.
 */
export function settle(lines: Priced[], purse: Money) {
  const cost = (some: Priced[]) => sum(some, ({ price, stock }) => price * stock)
  const totalPrice = cost(lines)
  const postPrice = postage(totalPrice)
  const subsidy = Math.min(purse.subsidy, cost(lines.filter(line => line.classifyFlag === classes.main)))
  const equity = Math.min(purse.equity, totalPrice + postPrice - subsidy)
  const balance = Math.min(purse.balance, totalPrice + postPrice - subsidy - equity)
  const realPrice = totalPrice + postPrice - subsidy - equity - balance
  return { totalPrice, postPrice, realPrice, used: { subsidy, equity, balance } }
}
