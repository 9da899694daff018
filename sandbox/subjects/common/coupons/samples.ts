/*
 * Lists one sample page with the phone number that belongs to it.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [
  { address: '/packagesC/moreCoupon/main?from=reg', phone: '13800000022' },
]
