/*
 * Serves the articles that outlets write: lists, single articles, goods to link, writing, editing,
 * liking and keeping. Each read goes through the visibility rule of the records, and each write
 * through one check of the author's input. Stored articles hold Sets, Dates and ids, which are
 * turned into counts, flags and names for the particular reader on the way out.
 */
import { assign } from '../../../../src/utils/assign'
import {
  type CallOn,
  flag,
  type Handlers,
  listIn,
  moment,
  newId,
  now,
  number,
  page,
  refuse,
  text,
  yuan,
} from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { personOf } from '../../common/people/passersBy'
import { goodsOfShop, isOnSale, type ShopGoods, shopGoods } from '../ownGoods/records'
import { commentsOn } from './comments'
import {
  type Article,
  articleOf,
  articles,
  isSeenBy,
  kinds,
  mark,
  published,
  reviews,
  seenArticle,
} from './records'

/**
 * The price is that of the first SKU, or 0 for goods without one.
 */
const goodsRow = ({ id, name, goodsCode, headImgList, skuList }: ShopGoods) => ({
  id,
  name,
  goodsCode,
  headImgUrl: headImgList[0],
  price: yuan(skuList[0]?.price ?? 0),
})

/**
 * The fields taken out here are stored in a form the reply can't use, and are added again below in
 * another shape. What remains in `article` goes out unchanged, so a new internal field must be
 * taken out here too.
 */
function view({ media, goodsId, place, created, likes, stars, ...article }: Article, readerId: number) {
  const { nickName: userName, headImg } = personOf(article.userId)
  return {
    ...article,
    userName,
    headImg,
    addr: '',
    lat: '',
    lon: '',
    ...place,
    dynamicType: text(article.dynamicType),
    createTime: `${moment(created)}.0`,
    imgList: media.map(imgUrl => ({ imgUrl })),
    goodsList: shopGoods()
      .filter(({ id }) => id === goodsId)
      .map(goodsRow),
    likeCount: likes.size,
    upFlag: flag(likes.has(readerId)),
    collectCount: stars.size,
    collectFlag: flag(stars.has(readerId)),
    commentCount: commentsOn(article.id).length,
    interestFlag: flag(false),
  }
}

/** What an author may set of an article. */
function written(call: CallOn<'/dynamic/addDynamic.json'>) {
  // Adding and updating share these checks, so an edit can't get past a rule that holds for a new
  // article.
  const { title, content, coverUrl, imgList, goodsList, addr, lat, lon } = call.params
  const dynamicType = number(call.params.dynamicType)
  const examined = number(call.params.examined)
  const media = listIn(imgList).map(text)
  // Only the first linked goods item is kept; an empty list leaves goodsId undefined.
  const [goodsId] = listIn(goodsList).map(number)
  if (!Object.values(kinds).includes(dynamicType)) refuse('文章类型不正确')
  // An author may save a draft or hand an article in, but can't set approved or rejected.
  if (examined !== reviews.waiting && examined !== reviews.draft) refuse('文章须经总部审核')
  if (!media.length || !text(coverUrl)) refuse('请上传图片或视频，以及封面图')
  // A video article holds exactly one file, a picture article one to nine.
  if (media.length > (dynamicType === kinds.video ? 1 : 9)) refuse('图片或视频太多')
  if (goodsId && !goodsOfShop(signedIn(call).shopId).some(({ id }) => id === goodsId)) refuse('商品不存在')
  return {
    dynamicType,
    examined,
    media,
    goodsId,
    title: text(title),
    content: text(content),
    coverUrl: text(coverUrl),
    place: addr ? { addr: text(addr), lat: number(lat), lon: number(lon) } : undefined,
  }
}

export const handlers: Handlers = {
  '/dynamic/getDynamicPage.json'(call) {
    const { id } = signedIn(call)
    const { userId, examined } = call.params
    // Visibility is applied first, so asking for another user's drafts yields an empty list. The
    // status filter tests the text for emptiness, because 0 is a real status, waiting.
    const rows = articles()
      .filter(isSeenBy(id))
      .filter(row => !userId || row.userId === number(userId))
      .filter(row => !text(examined) || row.examined === number(examined))
    return {
      dynamicPage: page(
        rows.map(row => view(row, id)),
        call.params,
      ),
    }
  },
  '/dynamic/getDynamic.json': call => ({
    dynamic: view(seenArticle(call, call.params.id), signedIn(call).id),
  }),
  '/dynamic/getGoodsListPage.json'(call) {
    const { marketId, shopId } = signedIn(call)
    // Both sides are compared as text, since the parameter may be text while the account holds a
    // number.
    if (text(marketId) !== text(call.params.marketId)) refuse('只能关联本店的商品')
    const rows = goodsOfShop(shopId)
      .filter(isOnSale)
      .filter(({ name }) => name.includes(text(call.params.name)))
    return { goodsListPage: page(rows.map(goodsRow), call.params) }
  },
  '/dynamic/addDynamic.json'(call) {
    // The new article goes to the front to keep the list newest first, and gets its id and author
    // from here, not from the caller.
    articles().unshift(articleOf(newId(), signedIn(call).id, { ...written(call), created: now() }))
  },
  '/dynamic/updateDynamic.json'(call) {
    // The author may open a waiting or approved article too, so finding it is not enough: only
    // drafts and rejected ones may change.
    const article = seenArticle(call, call.params.id)
    // Others see approved articles only, so this keeps them out too.
    if (![reviews.draft, reviews.rejected].includes(article.examined)) refuse('这篇文章现在不能修改')
    // The record is changed in place, so its id, likes and stars survive the edit.
    assign(article, written(call))
  },
  '/dynamic/upDynamic.json': call => mark(call, published(call.params.id).likes),
  '/dynamic/collectDynamic.json': call => mark(call, published(call.params.id).stars),
}
