/*
 * Lets users collect goods, dishes, shops and news, and tells other code how many hold a thing. A
 * favourite keeps just a type and an id; names, pictures and prices are looked up in the
 * catalogues when the list is shown, so they follow later changes there. The handlers add to,
 * remove from and page through one shared list with new favourites at the front, and
 * favouriteMarks counts holders in that same list.
 */
import { favouriteTypes } from '../../../../src/backend/records/common/favourites'
import { goodsSources } from '../../../../src/backend/records/common/goodsCodes'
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
import { wares } from '../../mall/goods/goods'
import { goodsList, offer } from '../../outlet/restock/catalogue'
import { shops } from '../malls/shops'
import { dishes } from '../meals/dishes'
import { allNews } from '../notices/noticeBoard'
import { signedIn, visitor } from './accounts'

interface Favourite {
  storeId: number
  userId: number
  type: number
  thing: number
}

const { goods, restaurant, news, supplier, dish } = favouriteTypes

const seeded: [userId: number, type: number, thing: number][] = [
  [102, news, 21],
  [103, news, 21],
  [104, news, 22],
  [102, goods, 1],
  [105, goods, 1],
  [106, restaurant, 301],
  [121, goods, 505],
  [121, goods, 515],
  [121, goods, 512],
  [121, dish, 702],
  [121, restaurant, 201],
  [121, restaurant, 302],
  [121, news, 23],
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
  // An empty storeId means that a signed-in user doesn't hold the thing, and storeFlag is derived
  // from it so that the two agree.
  const storeId: number | '' = holders.find(({ userId }) => userId === user.id)?.storeId ?? ''
  return { storeNum, storeId, storeFlag: flag(storeId) }
}

const priced = ({ name, headImgUrl }: { name: string; headImgUrl: string }, sku: { price: number }) => ({
  name,
  headImgUrl,
  price: yuan(sku.price),
})

function goodsRow(id: number) {
  // Mall wares are searched first, so a ware would win if both catalogues had the same id. Goods
  // from the second catalogue give no points and take their price from offer.
  const ware = wares().find(one => one.id === id)
  if (ware) return { ...priced(ware, at(ware.skuList, 0)), goodsType: goodsSources.mall, jifen: ware.point }
  const wine = goodsList().find(one => one.id === id)
  return wine && { ...priced(wine, offer(wine, at(wine.skuList, 0))), goodsType: goodsSources.mall, jifen: 0 }
}

function dishRow(id: number) {
  const found = dishes().find(one => one.id === id)
  return found && { ...priced(found, at(found.skuList, 0)), goodsType: goodsSources.dish, jifen: 0 }
}

function shopRow(id: number) {
  const found = shops().find(one => one.id === id)
  return found && { name: found.name, logoUrl: found.logoUrl, floor: found.floor }
}

/** What the list of favourites shows of a thing, by its type. */
const shown: Record<number, (id: number) => object | undefined> = {
  [goods]: goodsRow,
  [dish]: dishRow,
  [restaurant]: shopRow,
  [supplier]: shopRow,
  [news](id) {
    const found = allNews.find(one => one.id === id)
    return found && { title: found.title, summary: found.summary, headImgUrl: found.headImgUrl }
  },
}

/**
 * A thing that is gone, or a type without an entry in shown, still gives a row with id and
 * storeId, since spreading undefined adds nothing. The user can then still remove it.
 */
const row = ({ storeId, type, thing: id }: Favourite) => ({ id, storeId, ...shown[type]?.(id) })

export const handlers: Handlers = {
  '/store/addStore.json'(call) {
    const { id: userId } = signedIn(call)
    const type = number(call.params.type)
    const thing = number(call.params.goodsId) || refuse('请选择要收藏的内容')
    // Adding the same thing twice returns the first storeId, so a user counts once in storeNum.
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
    // The Set drops an id sent twice: the second indexOf would give -1, and splice(-1, 1) would
    // remove the last favourite in the list.
    for (const favourite of new Set(chosen)) favourites().splice(favourites().indexOf(favourite), 1)
  },
  '/store/getStoreList.json'(call) {
    const { id } = signedIn(call)
    // With the seeds, user 121 asking for goods gets 505, 515, 512 and dish 702, while asking for
    // the dish type itself matches nothing.
    const asked = number(call.params.type)
    // Dishes have no tab of their own, and stand among the goods.
    const own = favourites().filter(
      ({ userId, type }) => userId === id && (type === dish ? goods : type) === asked,
    )
    // Paging comes before row, so only the things on the asked page are looked up.
    return { dataList: page(own, call.params).dataList.map(row) }
  },
}
