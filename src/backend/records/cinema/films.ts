import type { Id, Paging } from '../basics'
import type { LinkItem } from '../common/links'
import type { PlanDays } from './cinema'

export interface MovieInfo {
  movieName?: string
  subtitle?: string
  /** Its genres, as one text. */
  lables?: string
  /** When and where it was released. */
  onDate?: string
  onAddr?: string
  /** Its length in minutes. */
  movieTime?: number
  headImgUrl?: string
  /** Up to 100; 20 make a star. */
  movieScore?: number
  /** Markup. */
  briefIntroduction?: string
}

/** A film on a cinema's programme; calls name it by `cineMovieId`. */
export interface FilmRow extends MovieInfo {
  id: number
  cineMovieId: number
  cinemaId?: number
  movieActor?: string
}

export interface ActorInfo {
  id: number
  actorAvatar?: string
  actorChineseName?: string
  actorEnglishName?: string
  dateBirth?: string
  birthplace?: string
  playRole?: string
  /** Markup. */
  actorProfile?: string
}

export interface MovieDiscuss {
  id?: number
  userImg?: string
  userName?: string
  /** 20 for each star. */
  videoRating?: number
  content?: string
  createTime?: string
}

declare module '../../calls' {
  interface Calls {
    '/yy/getMovieList.json': { asks: PlanDays & { cinemaId?: Id }; answers: { movieList?: FilmRow[] } }
    '/yy/getMovie.json': {
      asks: { movieId?: Id; cinemaId?: Id }
      answers: {
        movie?: MovieInfo
        /** 1 where the cinema's coupons are shown beside the film. */
        voucherFlag?: number
        actorList?: ActorInfo[]
        /** The stills. */
        movieImgList?: { imgUrl: string }[]
        /** The banner. */
        movieImgList2?: LinkItem[]
      }
    }
    /** `movie` lists the actor's films at all cinemas. */
    '/yy/getActor.json': { asks: { id?: Id }; answers: { actor?: ActorInfo; movie?: FilmRow[] } }
    '/yy/getMovieDiscuss.json': {
      asks: Paging & { movieId?: Id }
      answers: { movieDiscussList?: MovieDiscuss[] }
    }
    /** Whether the user has seen the film, and may review it. */
    '/yy/getAssessIsOrNo.json': { asks: { cineMovieId?: Id }; answers: { aFlag?: boolean } }
    '/yy/addMovieDiscuss.json': { asks: { orderId?: Id; videoRating: number; content: string } }
  }
}
