/*
 * Lists pages to open with sample data, some together with the phone of the customer they are for.
 * Addresses that need a line's id take it from the ledger whenever the list is asked for.
 */
import type { Samples } from '../../../core'
import { customerPhone } from '../people/accounts'
import { orderOf } from './ledger'

/**
 * `orderId` carries the order and `id` its first line, so the address stays right if line ids
 * change.
 */
const firstLineOf = (id: number) => `orderId=${id}&id=${orderOf({ id }).lines[0]?.id}`

export const samples: Samples = () => [
  { address: '/subShopPages/pages/purchaseOrder/index?id=8' },
  { address: '/packagesC/exchangeOrder/main', phone: customerPhone },
  { address: '/packagesC/exchangeOrderDetail/main?id=2004', phone: customerPhone },
  { address: '/packagesB/showEwm/main?id=17&from=duihuan', label: '兑换码' },
  { address: '/packagesB/showEwm/main?id=2003&from=hexiao', phone: customerPhone, label: '核销码' },
  { address: `/packagesC/detailsRefund/main?${firstLineOf(2001)}`, phone: customerPhone },
  { address: `/packagesC/supplyRefondingDetail/main?${firstLineOf(2005)}`, phone: customerPhone },
]
