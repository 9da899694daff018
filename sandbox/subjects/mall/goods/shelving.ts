/*
 * Groups goods ids into two levels of categories and into brands, from two hand-kept tables. The
 * goods lists filter by these ids, so a ware is found under a category or brand only if its id is
 * entered here.
 */
import { picture } from '../../../picture'

/** The categories and brands of the mall's goods, each with the ids of what belongs to it. */
type Shelf = [id: number, name: string, look: string, goodsIds: number[]]

/**
 * Ids must not repeat across the two levels, because goodsIdsIn compares its number with both: 20
 * collects the goods of 21, 22 and 23, while 22 gives just 521 and 522.
 */
const departments: [id: number, name: string, shelves: Shelf[]][] = [
  [
    10,
    '生鲜食品',
    [
      [11, '时令水果', 'strawberry', [531, 532, 533, 534, 535, 536, 538]],
      [12, '茶叶饮品', 'teacup-without-handle', [501, 504, 508, 537]],
      [13, '糕点零食', 'moon-cake', [511, 512, 513, 514, 515]],
    ],
  ],
  [
    20,
    '家居生活',
    [
      [21, '杯壶茶器', 'teapot', [502, 503, 505, 523]],
      [22, '香薰家纺', 'candle', [521, 522]],
      [23, '个人护理', 'lotion-bottle', [545, 546]],
    ],
  ],
  [
    30,
    '服饰配件',
    [
      [31, '帽袜围巾', 'scarf', [541, 543, 544]],
      [32, '包袋雨具', 'handbag', [542, 547]],
    ],
  ],
  [
    40,
    '数码玩具',
    [
      [41, '数码影音', 'headphone', [551, 552, 553, 591, 592, 593]],
      [42, '玩具', 'teddy-bear', [554, 555, 556, 594, 595]],
    ],
  ],
  [50, '礼卡服务', [[51, '礼卡与体验', 'ticket', [506, 507]]]],
  [60, '图书文具', []],
]

export const categories = departments.map(([id, name, shelves]) => ({
  id,
  name,
  children: shelves.map(([id, name, look, goodsIds]) => ({
    id,
    name,
    goodsIds,
    imgUrl: picture.goods(look, id),
  })),
}))

/** The ids of the goods in a category of either level. */
export const goodsIdsIn = (catalogId: number) =>
  categories.flatMap(({ id, children }) =>
    children.flatMap(child => ([id, child.id].includes(catalogId) ? child.goodsIds : [])),
  )

const makers: [name: string, goodsIds: number[]][] = [
  ['岭南果园', [531, 532, 533, 534, 535, 536, 537, 538]],
  ['山岚', [501, 504, 506, 507, 508]],
  ['禾下', [511, 512, 513, 514, 515]],
  ['鹿屿', [541, 543, 544, 547]],
  ['星野', [551, 552, 591, 592, 593]],
  ['拾光', [521, 522, 523]],
  ['青窑', [502, 503, 505]],
  ['小象', [554, 555, 556, 594, 595]],
  ['草木集', [545, 546]],
  ['皮匠铺', [542]],
  ['橙光', [553]],
]

/**
 * The id is the row's place plus one, so inserting a maker in the middle renumbers the brands
 * after it.
 */
export const brands = makers.map(([name, goodsIds], nth) => ({ id: nth + 1, name, goodsIds }))
