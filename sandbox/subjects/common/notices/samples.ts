/*
 * Offers one sample, a page address whose `id` is 21.
 */
import type { Samples } from '../../../core'

export const samples: Samples = () => [{ address: '/pages/InformationDemo/main?id=21' }]
