import type { Id, Paging } from '../basics'
import type { FavouriteMark } from './favourites'

export interface Notice extends FavouriteMark {
  id: number
  title: string
  publisher: string
  publisherImg: string
  content: string
}

/** News in a list. The category widget's calls send `name` and `logoUrl` for `title` and `headImgUrl`. */
export interface NewsItem extends FavouriteMark {
  id: number
  title?: string
  name?: string
  headImgUrl?: string
  logoUrl?: string
  sponsor?: string
  summary?: string
  /** Joined by "|". */
  lables?: string
  createTime?: string
}

export interface ImportantNotice {
  id: number
  title: string
  summary: string
}

/** What a notice leads on to. */
export interface RelatedThing extends FavouriteMark {
  id: number
  /** 2 goods, 3 a restaurant, 4 another notice. */
  entityType: number
  entityId: number
  imgUrl: string
  title: string
  summarry?: string
  createTime?: string
}

declare module '../../calls' {
  interface Calls {
    '/subject/getImportantNotice.json': { answers: { subject?: ImportantNotice } }
    '/subject/getSubject.json': { asks: { id?: Id }; answers: { subject?: Notice } }
    '/subject/getSubjectList.json': {
      /** `from` "fx" asks for a mall's news, "hd" for its activities; `type` 2 for the help texts of the topic `remarks`. */
      asks: Paging & {
        title?: string
        marketId?: Id
        mainId?: Id
        type?: number
        remarks?: string
        from?: 'fx' | 'hd'
      }
      answers: { subjectList?: (NewsItem & Omit<Notice, 'content'> & { content?: string })[] }
    }
    '/connentity/getConnEntityList.json': {
      asks: Paging & { connId?: Id; connType: number }
      answers: { list?: RelatedThing[] }
    }
  }
}
