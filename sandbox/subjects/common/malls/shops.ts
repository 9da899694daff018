/** The malls, the restaurants and suppliers in them, and who works where. */

import { number, part, refuse } from '../../../core'
import { picture } from '../../../picture'
import type { Account } from '../people/accounts'
import { mallRows } from './mallRows'

/** The first two outlets also run a mall: `marketId` names both. */
export const mallIds = [1, 2]

export function mallOf(marketId: unknown) {
  const row = mallRows.find(({ id }) => id === number(marketId)) ?? refuse('商场不存在')
  return {
    ...row,
    logoImg: picture.logo('department-store', row.name, row.id),
    addr: row.city + row.country + row.street,
  }
}

/** The same numbers as the `orderType` of what they sell. */
export const shopTypes = { restaurant: 1, supplier: 2 }

export interface Shop {
  id: number
  type: number
  marketId: number
  name: string
  logoUrl: string
  floor: string
  mainGoods: string
  phone: string
  /** A supplier's, in yuan. */
  postage?: number
  postFreeFrom?: number
}

const { restaurant, supplier } = shopTypes

/** A user has one `shopId` for outlet and restaurant, so the first outlet's shop 201 has a kitchen too. */
const rows: [
  id: number,
  type: number,
  marketId: number,
  name: string,
  floor: string,
  mainGoods: string,
  postage?: number,
  postFreeFrom?: number,
][] = [
  [201, restaurant, 1, '棠溪小馆', 'F1', '杭帮菜、佐酒小食'],
  [301, restaurant, 1, '听雨楼·江南菜', 'F3', '江南菜'],
  [302, restaurant, 2, '云麓面馆', 'B1', '汤面、点心'],
  [303, restaurant, 54, '榕树头茶楼', 'F4', '粤菜、点心'],
  [304, restaurant, 54, '西关烧味', 'B1', '粤菜'],
  [305, restaurant, 54, '椒香小院', 'F4', '川菜'],
  [306, restaurant, 54, '湘遇小炒', 'F4', '湘菜'],
  [307, restaurant, 54, '海角渔市', 'F5', '海鲜、粤菜'],
  [308, restaurant, 54, '山葵食堂', 'F3', '日料'],
  [309, restaurant, 54, '炭语烤肉', 'F5', '烧烤'],
  [310, restaurant, 54, '橄榄树西餐厅', 'F3', '西餐'],
  [311, restaurant, 54, '椰林小馆', 'F3', '东南亚菜'],
  [312, restaurant, 54, '青禾轻食', 'F1', '轻食、西餐'],
  [313, restaurant, 54, '九龙冰室', 'B1', '茶餐厅'],
  [314, restaurant, 62, '潮味居', 'F4', '粤菜、海鲜'],
  [401, supplier, 1, '山岚茶事', 'F2', '茶叶、茶器', 8, 299],
  [402, supplier, 1, '禾下食集', 'B1', '坚果、蜂蜜、糕点', 6, 99],
  [403, supplier, 2, '拾光家居生活馆（云麓广场旗舰店）', 'F4', '香薰、家纺', 10, 199],
  [404, supplier, 54, '岭南果园', 'B1', '鲜果、果汁', 0, 0],
  [405, supplier, 54, '鹿屿生活', 'F2', '服饰、个护', 8, 129],
  [406, supplier, 62, '星野数码玩具', 'F3', '数码、玩具', 0, 0],
]

const looks: Record<number, string> = {
  201: 'pot-of-food',
  301: 'dumpling',
  302: 'steaming-bowl',
  303: 'teapot',
  304: 'poultry-leg',
  305: 'hot-pepper',
  306: 'shallow-pan-of-food',
  307: 'lobster',
  308: 'sushi',
  309: 'cut-of-meat',
  310: 'spaghetti',
  311: 'coconut',
  312: 'green-salad',
  313: 'sandwich',
  314: 'crab',
  401: 'teapot',
  402: 'chestnut',
  403: 'candle',
  404: 'tangerine',
  405: 'handbag',
  406: 'headphone',
}

/** The motif of a shop's logo and cover. */
export const lookOf = (shopId: number) => looks[shopId] ?? 'fork-and-knife-with-plate'

export const shops = part(() =>
  rows.map(
    ([id, type, marketId, name, floor, mainGoods, postage, postFreeFrom]): Shop => ({
      id,
      type,
      marketId,
      name,
      floor,
      mainGoods,
      postage,
      postFreeFrom,
      logoUrl: picture.logo(lookOf(id), name.replace(/·.*/, '').slice(0, 4), id),
      phone: `4008800${id}`,
    }),
  ),
)

export const shopOf = (id: unknown) => shops().find(shop => shop.id === number(id)) ?? refuse('店铺不存在')

export const shopsOfMall = (marketId: unknown, type?: number) =>
  shops().filter(shop => shop.marketId === number(marketId) && (!type || shop.type === type))

/** A shop as orders name it. */
export function sellerOf(shopId: number) {
  const { name, logoUrl, marketId, floor, phone } = shopOf(shopId)
  return {
    shopName: name,
    shopImg: logoUrl,
    shopAddr: `${mallOf(marketId).addr} ${floor}`,
    servicePhone: phone,
  }
}

/** Staff work at the shops that their record names; who runs a mall may act for all shops in it. */
export const worksAt = (user: Account, shopId: number) =>
  [user.shopId, user.shopId1].includes(shopId) ||
  shops().some(shop => shop.id === shopId && shop.marketId === user.marketId)

export interface Membership {
  id: number
  userId: number
  shopId: number
  role: '店长' | '副店长' | '财务' | '员工'
  userCode: string
  /** As the shop has entered it; the user's own name stands in for it. */
  realName?: string
}

const posts: [userId: number, role: Membership['role'], shopIds: number[]][] = [
  [101, '店长', [201, 401]],
  [111, '副店长', [201, 401]],
  [112, '员工', [201, 401]],
  [113, '店长', [301]],
  [114, '店长', [402]],
]

/** Whoever changes these keeps the account's `shopId` and `shopId1` in step. */
export const memberships = part(() =>
  posts.flatMap(([userId, role, shopIds]) =>
    shopIds.map(
      (shopId, nth): Membership => ({ id: userId * 10 + nth, userId, shopId, role, userCode: `A${userId}` }),
    ),
  ),
)

export const staffOf = (shopId: number) => memberships().filter(one => one.shopId === shopId)
