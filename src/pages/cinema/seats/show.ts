import { getPlaySeatStatus } from '@/backend/cinema'
import type { Id } from '@/backend/records/basics'
import type { CinemaSeat, Show } from '@/backend/records/cinema/cinema'
import { Failed } from '@/backend/reply'
import { asUser } from '@/session'
import { parseJson } from '@/utils/json'
import { markSeats } from './seatRules'

/** A show as the cinema's home hands it on, with its times as "hh:mm". */
export interface ChosenShow extends Show {
  cinemaId: Id
  cinemaName?: string
}

/** Returns nothing for a link that names no show. */
export function showIn(data: string | undefined) {
  const show = parseJson<ChosenShow>(data)
  return show?.id ? show : undefined
}

export const filmOfShow = ({ movieInfo }: Show) => movieInfo?.[0]

export async function readSeats({ cinemaId, id }: ChosenShow) {
  const places = parseJson<CinemaSeat[]>(
    (await asUser(getPlaySeatStatus, { cinemaId, playId: id })).seatStatus,
  )
  if (!Array.isArray(places)) throw new Failed('获取座位图失败')
  return markSeats(places)
}
