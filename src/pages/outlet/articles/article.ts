/** What all pages know of an article. */
import type { Id } from '@/backend/records/basics'
import type { ArticleGoods, ArticleInfo } from '@/backend/records/outlet/articles'
import { appEvent, handOver, openPage } from '@/host'
import { openGoods } from '@/pages/common/goods/openGoods'
import { openLocation } from '@/platform/places'

export const kinds = { video: 1, pictures: 2 }
export const reviews = { waiting: 0, approved: 1, rejected: 2, draft: 3 }

export const fromOpenerPage = handOver<ArticleInfo>('fromOpenerPage')
export const selectGoods = appEvent<ArticleGoods>()
/** The form has saved an article. */
export const updateList = appEvent()

export const isVideo = ({ dynamicType }: Pick<ArticleInfo, 'dynamicType'>) =>
  Number(dynamicType) === kinds.video

export const mediaOf = ({ imgList = [] }: ArticleInfo) =>
  imgList.map(entry => (typeof entry === 'string' ? entry : entry.imgUrl))

export const hasPlace = ({ addr, lat, lon }: Pick<ArticleInfo, 'addr' | 'lat' | 'lon'>) =>
  Boolean(addr && lat && lon)

export const openPlace = ({ addr = '', lat, lon }: ArticleInfo) =>
  openLocation({ name: addr, address: '', latitude: Number(lat), longitude: Number(lon) })

export const openArticle = (id?: Id) => openPage('/pagesArticle/articleDetail', { id })

/** Opens the form for a new article of this type, or for the saved one with this `id`. */
export const openArticleForm = (type: Id, id?: Id) => openPage('/pagesArticle/publishArticle', { type, id })

export const openArticleGoods = ({ id }: ArticleGoods) => openGoods(id)

/** Shows it as readers would meet it: pictures by their `id` where one is given, and else the record as it is. */
export function preview(article: ArticleInfo, id?: number) {
  if (isVideo(article)) return openPage('/pagesArticle/previewVideo', {}, fromOpenerPage.give(article))
  if (id) return openPage('/pagesArticle/articleDetail', { isPreview: 1, id })
  return openPage('/pagesArticle/articleDetail', { isPreview: 1 }, fromOpenerPage.give(article))
}
