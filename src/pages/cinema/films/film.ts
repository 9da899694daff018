import { getAssessIsOrNo, getMovie } from '@/backend/cinema'
import type { Id } from '@/backend/records/basics'
import type { MovieInfo } from '@/backend/records/cinema/films'
import { needed } from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { openPage, toast, usePage } from '@/host'
import { asUser, isSignedIn } from '@/session'
import { ticketListPath } from '../tickets/ticket'

/** A film at one cinema. */
export type FilmKey = { movieId?: Id; cinemaId?: Id }

export const openFilm = (key: FilmKey) => openPage('/packagesH/videoDetails/main', key)

/** The film that the page was opened with. */
export function useFilmKey(): FilmKey {
  const { movieId, cinemaId } = usePage().query
  return { movieId, cinemaId }
}

export async function readFilm(key: FilmKey) {
  const film = await asUser(getMovie, key)
  return { ...film, movie: needed(film.movie) }
}

export const pointsOfStar = 20

/** A film that has next to no score yet shows all five stars. */
export const scoreOfFilm = ({ movieScore = 0 }: MovieInfo) =>
  movieScore < pointsOfStar / 2 ? 100 : movieScore

export const genreLine = ({ lables, movieTime }: MovieInfo) =>
  [lables, movieTime && `${movieTime}分钟`].filter(Boolean).join(' | ')

export const releaseLine = ({ onDate, onAddr }: MovieInfo) =>
  onDate || onAddr ? `${onDate ?? ''} ${onAddr ?? ''}上映` : ''

/** Only who has seen a film may review it, from the order of that visit. */
export const useWriteReview = ({ movieId }: FilmKey) =>
  useAction(async ({ movieName }: MovieInfo) => {
    if (!isSignedIn()) return
    const { aFlag } = await asUser(getAssessIsOrNo, { cineMovieId: movieId })
    if (aFlag) openPage(ticketListPath, { searchKeyord: movieName })
    else toast('请观影后再进行评论哟~', { duration: 2000 })
  })
