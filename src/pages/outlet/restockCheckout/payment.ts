import type { ShopBalances } from '@/backend/records/common/pots'
import type { CartPrice } from '@/backend/records/outlet/purchasing'

/**
 * How an order is paid: each pot, the flag that opens it, and what the price says that it gives.
 * Beware of `balance`: among the pots it is the platform balance, in a price the equity funds.
 */
export const payers = [
  { pot: 'equityFundsBalance', title: '权益金', flag: 'balanceFlag', deduction: 'balance' },
  {
    pot: 'goodsReplenishmentBalance',
    title: '补贴金金额',
    flag: 'goodsReplenishmentFlag',
    deduction: 'goodsReplenishmentBalance',
  },
  { pot: 'balance', title: '余额', flag: 'remainderFlag', deduction: 'remainderBalance' },
] as const satisfies { pot: keyof ShopBalances; title: string; flag: string; deduction: keyof CartPrice }[]

export const unused = 1
export const used = 2

export type PotFlags = Record<(typeof payers)[number]['flag'], typeof unused | typeof used>
