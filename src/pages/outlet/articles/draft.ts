/** An article while it is written, and the record that it becomes. */
import type { ArticleInfo, SentArticle } from '@/backend/records/outlet/articles'
import { getters } from '@/session'
import { format } from '@/utils/dates'
import { isVideo, mediaOf, reviews } from './article'

/**
 * Follows from what `draftOf` returns. A field added there also reaches the server through
 * `...typed` in `recordOf`, unless it is taken out by name.
 */
export type Draft = ReturnType<typeof draftOf>

/**
 * Gives each field a value that a form can hold, and splits the media by type: a video's first
 * address becomes `videoUrl`, and pictures stay a list. The `??` keeps a state of 0, which is
 * waiting; a missing state becomes a draft.
 */
export function draftOf(article: ArticleInfo) {
  const { title = '', content = '', addr = '', lat = '', lon = '', coverUrl, goodsList } = article
  const media = mediaOf(article)
  return {
    title,
    content,
    dynamicType: Number(article.dynamicType),
    examined: article.examined ?? reviews.draft,
    videoUrl: (isVideo(article) && media[0]) || '',
    pictures: isVideo(article) ? [] : media,
    covers: coverUrl ? [coverUrl] : [],
    place: { addr, lat, lon },
    goods: goodsList?.[0],
  }
}

/** All that was loaded goes back, with the draft laid over it. */
export function recordOf(
  loaded: ArticleInfo,
  { pictures, covers, place, goods, ...typed }: Draft,
): SentArticle {
  // Later spreads win, so a cleared place overwrites the loaded address with an empty one, while
  // fields that the form does not know survive.
  return {
    ...loaded,
    ...typed,
    ...place,
    userId: getters.getUserInfo().id,
    coverUrl: covers[0] ?? '',
    imgList: typed.videoUrl ? [typed.videoUrl] : [...pictures],
    goodsList: goods ? [goods.id] : [],
  }
}

export function previewOf(loaded: ArticleInfo, draft: Draft): ArticleInfo {
  const { nickName: userName, headImg } = getters.getUserInfo()
  // The goods replace the ids that `recordOf` puts there, since a preview shows the goods
  // themselves.
  return {
    userName,
    headImg,
    ...recordOf(loaded, { ...draft, examined: reviews.draft }),
    createTime: format(new Date(), 'yyyy/MM/dd hh:mm:ss'),
    goodsList: draft.goods ? [draft.goods] : [],
  }
}

export const missingMedia = (draft: Draft) =>
  !draft.videoUrl && !draft.pictures.length && `请上传${isVideo(draft) ? '视频' : '图片'}`

/**
 * Coordinates are left out, so a place is compared by its address alone, and goods by their id.
 */
const gistOf = ({ title, content, examined, videoUrl, pictures, covers, place, goods }: Draft) =>
  JSON.stringify([title, content, examined, videoUrl, pictures, covers, place.addr, goods?.id])

/** Whether the server's article is what this draft would make of it. */
export const isSavedAs = (draft: Draft, article: ArticleInfo) => gistOf(draft) === gistOf(draftOf(article))
