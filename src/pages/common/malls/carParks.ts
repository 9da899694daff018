import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

/** Opens the parking hub at the car park of a mall. */
export const openCarPark = (hotmId: Id) => openPage('/packagesA/parkPay/main', { hotmId })
