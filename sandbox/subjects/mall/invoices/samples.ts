/*
 * Lists invoice pages that can be opened directly, each with the phone of the customer who opens
 * it. Order numbers are looked up in the ledger by order id when the function runs, so none is
 * copied here.
 */
import type { Samples } from '../../../core'
import { orderOf } from '../../common/orders/ledger'
import { customerPhone } from '../../common/people/accounts'

export const samples: Samples = () => [
  { address: '/packagesH/invoice/main', phone: customerPhone },
  { address: '/packagesH/invoiceShop/main', phone: customerPhone },
  {
    address: `/packagesH/writeVBRK/main?orderNum=${orderOf({ id: 2007 }).orderNum}&price=240`,
    phone: customerPhone,
    label: '填写',
  },
  { address: '/packagesH/commonlyInvoice/main', phone: customerPhone },
  { address: '/packagesH/VBRKHistory/main', phone: customerPhone },
  { address: '/packagesH/VBRKDetail/main?id=5003', phone: customerPhone },
  { address: `/packagesH/VBRKContain/main?orderNum=${orderOf({ id: 5003 }).orderNum}`, phone: customerPhone },
]
