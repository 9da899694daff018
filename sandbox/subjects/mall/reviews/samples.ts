import type { Samples } from '../../../core'
import { customerPhone } from '../../common/people/accounts'

export const samples: Samples = () => [
  { address: '/packagesF/supplierToEvaluate/main?orderId=2007', phone: customerPhone },
]
