/*
 * Offers one sample address, the details page of request 1.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [{ address: '/subShopPages/pages/afterSale/details?id=1' }]
