import { openPage } from '@/host'

/** Opens the records of points, under the amount that the caller knows. */
export const openPoints = (userJifen?: number, move = openPage) => move('/pages/integral/main', { userJifen })
