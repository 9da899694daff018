/*
 * Lists sample addresses of a shop's settlement, withdrawal, password and balance pages, each
 * naming its shop by shopId.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/packagesA/settlement/main?shopId=401' },
  { address: '/packagesA/withdrawal/main?shopId=401' },
  { address: '/packagesA/setPassword/main?shopId=201', label: '设置交易密码' },
  { address: '/packagesA/chaPassword/main?shopId=401' },
  { address: '/packagesA/moneyDetails/main?id=90006&shopId=401' },
]
