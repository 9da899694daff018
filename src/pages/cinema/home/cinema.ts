/*
 * Builds the path to a cinema's home page, and reads a cinema's record, which `needed` checks
 * before it is returned.
 */
import { getCinema } from '@/backend/cinema'
import type { Id } from '@/backend/records/basics'
import { needed } from '@/backend/reply'
import { queryText } from '@/host'
import { asUser } from '@/session'

export const cinemaPath = (id: Id | undefined) => `/packagesH/cinemaIndex/main?${queryText({ id })}`

export const readCinema = async (cinemaId: Id | undefined) =>
  needed((await asUser(getCinema, { cinemaId })).cinema)
