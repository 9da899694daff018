/*
 * Opens the page of an activity or of a lottery by id.
 */
import type { Id } from '@/backend/records/basics'
import { openPage } from '@/host'

export const openActivity = (id: Id) => openPage('/packagesF/activeDetail/main', { id })

export const openLottery = (id: Id) => openPage('/packagesG/lotteryIndex/main', { id })
