/*
 * Types the calls that list, read, save and mark articles, and those that list, write and mark
 * their comments. An `ArticleInfo` is what the server answers with and, without an `id`, also a
 * draft not yet saved. Saving takes a `SentArticle` instead, in which pictures are plain addresses
 * and goods are bare ids.
 */
import type { Flag, Id, Page, Paging } from '../basics'
import type { Marking, Thread } from '../common/comments'

export interface ArticleGoods {
  id: number
  name: string
  headImgUrl?: string
  goodsCode?: string
  price?: number
}

export interface ArticleInfo {
  /** Absent until it is saved. */
  id?: number
  userId?: number
  userName?: string
  headImg?: string
  /** 1 a video, 2 pictures; also as text. */
  dynamicType: number | string
  title?: string
  content?: string
  coverUrl?: string
  /** The pictures, or the one video: records from the server, addresses from the form. */
  imgList?: (string | { imgUrl: string })[]
  /** Only the first counts. */
  goodsList?: ArticleGoods[]
  lat?: number | string
  lon?: number | string
  addr?: string
  /** 0 waits for review, 1 approved, 2 rejected, 3 draft. */
  examined?: number
  createTime?: string
  likeCount?: number
  upFlag?: Flag
  collectCount?: number
  collectFlag?: Flag
  commentCount?: number
  interestFlag?: Flag
}

/**
 * Both lists are omitted before they are declared anew, because intersecting alone would make
 * `goodsList` an `ArticleGoods[] & number[]`. `id` stays optional, as adding and updating share
 * this shape.
 */
export type SentArticle = Omit<ArticleInfo, 'imgList' | 'goodsList'> & {
  imgList: string[]
  goodsList: number[]
  videoUrl: string
}

type Paged = Paging & { loadStatus: string }
type Marked = { asks: { id: Id; flag: Marking } }

declare module '../../calls' {
  interface Calls {
    '/dynamic/getDynamicPage.json': {
      /**
       * `examined` must be present, and 0 is a real state, so tell it from '' by comparison, not
       * by truthiness.
       */
      asks: Paged & { userId?: number; examined: number | '' }
      answers: { dynamicPage?: Page<ArticleInfo> }
    }
    '/dynamic/getDynamic.json': { asks: { id: Id }; answers: { dynamic?: ArticleInfo } }
    '/dynamic/getGoodsListPage.json': {
      asks: Paging & { marketId: Id; name: string }
      answers: { goodsListPage?: Page<ArticleGoods> }
    }
    '/dynamic/addDynamic.json': { asks: SentArticle }
    '/dynamic/updateDynamic.json': { asks: SentArticle }
    '/dynamic/upDynamic.json': Marked
    '/dynamic/collectDynamic.json': Marked
    '/dynamic/upComment.json': Marked
    '/dynamic/commentListPage.json': {
      asks: Paged & { dynamicId: Id }
      answers: { commentListPage?: Page<Thread> }
    }
    '/dynamic/commentDynamic.json': { asks: { dynamicId: Id; content: string; parentId?: number } }
  }
}
