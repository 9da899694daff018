import {
  at,
  type Call,
  flag,
  type Handlers,
  newId,
  number,
  page,
  part,
  refuse,
  text,
  yuan,
} from '../../../core'
import { goodsList, offer } from '../../outlet/restock/catalogue'
import { allNews, related } from '../notices/noticeBoard'
import { signedIn, visitor } from './accounts'

interface Favourite {
  storeId: number
  userId: number
  type: number
  thing: number
}

const goods = 2
const restaurant = 3
const article = 4

const seeded: [userId: number, type: number, thing: number][] = [
  [102, article, 21],
  [103, article, 21],
  [104, article, 22],
  [102, goods, 1],
  [105, goods, 1],
  [106, restaurant, 301],
]

const favourites = part(() =>
  seeded.map(([userId, type, thing], index): Favourite => ({ storeId: 7001 + index, userId, type, thing })),
)

const holding = (type: number, thing: number) =>
  favourites().filter(favourite => favourite.type === type && favourite.thing === thing)

/** How a thing stands with the caller; to guests it has no `storeFlag`. */
export function favouriteMarks(call: Call, type: number, thing: number) {
  const holders = holding(type, thing)
  const storeNum = holders.length
  const user = visitor(call)
  if (!user) return { storeNum }
  const storeId: number | '' = holders.find(({ userId }) => userId === user.id)?.storeId ?? ''
  return { storeNum, storeId, storeFlag: flag(storeId) }
}

/** What the list of favourites shows of a thing, by its type. */
const shown: Record<number, (id: number) => object | undefined> = {
  [goods](id) {
    const found = goodsList().find(one => one.id === id)
    if (!found) return undefined
    const { name, headImgUrl, skuList } = found
    return { name, headImgUrl, goodsType: 1, jifen: 0, price: yuan(offer(found, at(skuList, 0)).price) }
  },
  [restaurant](id) {
    const found = related.find(one => one.entityType === restaurant && one.entityId === id)
    return found && { name: found.title, logoUrl: found.imgUrl, floor: 'F3' }
  },
  [article](id) {
    const found = allNews.find(one => one.id === id)
    return found && { title: found.title, summary: found.summary, headImgUrl: found.headImgUrl }
  },
}

const row = ({ storeId, type, thing: id }: Favourite) => ({ id, storeId, ...shown[type]?.(id) })

export const handlers: Handlers = {
  '/store/addStore.json'(call) {
    const { id: userId } = signedIn(call)
    const type = number(call.params.type)
    const goodsId = number(call.params.goodsId) || refuse('请选择要收藏的内容')
    const thing = related.find(one => one.id === goodsId && one.entityType === type)?.entityId ?? goodsId
    const present = holding(type, thing).find(favourite => favourite.userId === userId)
    if (present) return { storeId: present.storeId }
    const storeId = newId()
    favourites().unshift({ storeId, userId, type, thing })
    return { storeId }
  },
  '/store/delStore.json'(call) {
    const { id } = signedIn(call)
    const own = favourites().filter(({ userId }) => userId === id)
    const chosen = text(call.params.ids)
      .split(',')
      .map(
        storeId => own.find(favourite => favourite.storeId === number(storeId)) ?? refuse('收藏不存在', 400),
      )
    for (const favourite of new Set(chosen)) favourites().splice(favourites().indexOf(favourite), 1)
  },
  '/store/getStoreList.json'(call) {
    const { id } = signedIn(call)
    const own = favourites().filter(({ userId, type }) => userId === id && type === number(call.params.type))
    return { dataList: page(own, call.params).dataList.map(row) }
  },
}
