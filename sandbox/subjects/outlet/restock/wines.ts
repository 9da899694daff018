/** One row for each goods on the chain's shelves; prices are yuan by the case. */
export interface Row {
  /**
   * Unique over all catalogues, not just within a shelf, because a wish finds its goods by this id
   * alone.
   */
  id: number
  /**
   * Also serves as a key: gift packs, the usual wine and the tests look goods up by name, and the
   * gift quota compares it with the name on past order lines. Renaming a row means changing those
   * places too.
   */
  name: string
  /**
   * 0 means that there is no price yet: an order for it is refused and seeded orders pass it over.
   */
  price: number
  /** Added to the price of each unit. */
  promotion?: number
  /** Attributes to choose, each value with its part of the price. */
  variants?: Record<string, Record<string, number>>
  /** A part of the price, for some hours from now. */
  discount?: { part: number; hours: number }
  /** The chain lets the shop choose what its subsidy buys. */
  policy?: boolean
  /**
   * Seeded orders match this strictly, so goods with a group appear only in orders of that group,
   * and ordinary orders take only goods without one.
   */
  groupId?: number
  /**
   * The goods stay in the list but cannot be ordered, and seeded orders leave them out.
   */
  offSale?: boolean
  barCode?: string
  /** The shop serves whoever buys it, against a code. */
  service?: boolean
  /**
   * Units left to sell. The row with 3 is there to be run out of: asking for 4 is refused.
   */
  stock?: number
}

/**
 * `unit` and `nature` are given once for the whole shelf, so goods that differ in either need a
 * shelf of their own.
 */
export interface Shelf {
  id: number
  name: string
  unit: string
  /**
   * Label and value as shown to the shop; the labels differ from shelf to shelf.
   */
  nature: Record<string, string>
  goods: Row[]
}

/** What a goods counts as: only for main goods may the subsidy be spent, and staff quote for brand goods. */
export const classes = { brand: '1', main: '2', other: '3' }

/**
 * The order matters: the cases unlocked, 40 and 80, are matched to these packs by position. A
 * third pack would have a quota of 0 until a number is added there. The rows of the gift shelf
 * spread these entries, so name and bar code are written only here.
 */
export const giftPacks = [
  { name: 'Orvessa臻享礼包', barCode: '6900000000014' },
  { name: 'Orvessa品鉴礼包', barCode: '6900000000021' },
] as const

/** The one group buy that runs, and the group that has been formed for it. */
export const groupBuy = { groupId: 1, groupFlag: 'PT20260001' }

/**
 * A single bottle costs a little more than a sixth of the case: 2280 × 0.18 = 410.4 yuan, where a
 * sixth would be 380.
 */
const packing = { 规格: { '整箱（6瓶）': 1, 单瓶: 0.18 } }
/**
 * Adds a second attribute to the packing. For goods at 1080 yuan, a whole case of the weaker wine
 * comes to 1080 × 0.85 = 918.
 */
const strength = { ...packing, 酒精度: { '53度': 1, '42度': 0.85 } }
const six = '500ml×6瓶'
const bottles = '750ml×6瓶'

/**
 * The class is set on the catalogue, so moving a shelf to another one changes who pays and how:
 * under main the subsidy may be spent, under brand staff must quote first. The gift packs stand
 * under main, and seeded orders keep them out by name. Many rows carry a special case, such as no
 * price, off sale, little stock, a discount or a service, and the tests count on several of them.
 * A price of 288 also matters there, since with 20 postage it makes the 308 of one refusal.
 */
export const catalogues: { id: number; name: string; classifyFlag: string; shelves: Shelf[] }[] = [
  {
    id: 1,
    name: '品牌名酒',
    classifyFlag: classes.brand,
    shelves: [
      {
        id: 11,
        name: '庄园葡萄酒',
        unit: bottles,
        nature: { 类型: '葡萄酒', 酒精度: '13.5%vol' },
        goods: [
          { id: 1, name: '栖云庄园赤霞珠干红 750ml', price: 1680 },
          { id: 2, name: '鹿野珍藏西拉干红 750ml', price: 2280, variants: packing },
          { id: 3, name: '澄江白霞多丽干白 750ml', price: 1380 },
          { id: 4, name: '松间起泡酒 750ml', price: 980 },
        ],
      },
      {
        id: 12,
        name: '名家白酒',
        unit: six,
        nature: { 香型: '酱香型', 酒精度: '53%vol' },
        goods: [
          { id: 5, name: '砚秋御藏三十年酱香', price: 3980 },
          { id: 6, name: '霁川大师手酿', price: 2880 },
          { id: 7, name: '岚汀典藏纪念版', price: 0 },
        ],
      },
    ],
  },
  {
    id: 2,
    name: '主营商品',
    classifyFlag: classes.main,
    shelves: [
      {
        id: 21,
        name: '酱香白酒',
        unit: six,
        nature: { 香型: '酱香型', 酒精度: '53%vol' },
        goods: [
          { id: 8, name: '砚秋匠心酱香', price: 588, promotion: 20, policy: true },
          { id: 9, name: '砚秋窖藏十年', price: 1080, variants: strength },
          { id: 10, name: '砚秋窖藏十五年', price: 1680, service: true },
          { id: 11, name: '霁川古法酱香', price: 468 },
          { id: 12, name: '霁川小坛酱香', price: 320, stock: 3 },
          { id: 13, name: '枕溪坤沙酱香', price: 720, policy: true },
          {
            id: 14,
            name: '枕溪坤沙酱香（二〇二六年春季限量编号收藏礼盒装，附原木酒架与陶制小酒杯六只）',
            price: 1980,
          },
          { id: 15, name: '岚汀老酒坊酱香', price: 398, discount: { part: 0.8, hours: 5 } },
          { id: 16, name: '岚汀陈酿酱香', price: 860 },
        ],
      },
      {
        id: 22,
        name: '浓香白酒',
        unit: six,
        nature: { 香型: '浓香型', 酒精度: '52%vol' },
        goods: [
          { id: 17, name: '棠月头曲', price: 258 },
          { id: 18, name: '棠月老窖池', price: 428, promotion: 12 },
          { id: 19, name: '棠月喜宴红', price: 528, variants: packing },
          { id: 20, name: '霁川五谷浓香', price: 368 },
          { id: 21, name: '霁川柔和浓香', price: 298 },
          { id: 22, name: '枕溪原浆浓香', price: 498, policy: true },
          { id: 23, name: '枕溪旧版浓香', price: 338, offSale: true },
          { id: 24, name: '岚汀宴客浓香', price: 618 },
        ],
      },
      {
        id: 23,
        name: '清香白酒',
        unit: six,
        nature: { 香型: '清香型', 酒精度: '45%vol' },
        goods: [
          { id: 25, name: '白榆地缸清香', price: 288 },
          { id: 26, name: '白榆二十年陈清香', price: 988 },
          { id: 27, name: '白榆小瓶清香', price: 168 },
          { id: 28, name: '青禾高粱清香', price: 268, groupId: groupBuy.groupId },
          { id: 29, name: '青禾冰清', price: 348 },
        ],
      },
      {
        id: 24,
        name: '葡萄酒',
        unit: bottles,
        nature: { 类型: '葡萄酒', 酒精度: '13%vol' },
        goods: [
          { id: 30, name: '知夏美乐干红', price: 358 },
          { id: 31, name: '知夏赤霞珠干红', price: 398, promotion: 15 },
          { id: 32, name: '知夏桃红', price: 318, service: true },
          { id: 33, name: '石门渡老藤干红', price: 880, variants: packing },
          { id: 34, name: '石门渡雷司令干白', price: 468 },
          { id: 35, name: '松间微醺起泡', price: 288 },
        ],
      },
      {
        id: 25,
        name: '黄酒果酒',
        unit: six,
        nature: { 类型: '酿造酒', 酒精度: '12%vol' },
        goods: [
          { id: 36, name: '听雨冬酿黄酒', price: 198 },
          { id: 37, name: '听雨八年陈花雕', price: 328 },
          { id: 38, name: '南塘青梅酒', price: 238 },
          { id: 39, name: '南塘杨梅酒', price: 248 },
        ],
      },
      {
        id: 26,
        name: '礼包',
        unit: '1箱',
        nature: { 类型: '礼包' },
        goods: [
          { id: 40, ...giftPacks[0], price: 2980, service: true },
          { id: 41, ...giftPacks[1], price: 1280 },
        ],
      },
    ],
  },
  {
    id: 3,
    name: 'Orvo优选',
    classifyFlag: classes.other,
    shelves: [
      {
        id: 31,
        name: '酒具',
        unit: '1套',
        nature: { 材质: '无铅水晶玻璃' },
        goods: [
          { id: 42, name: '山形醒酒器', price: 168 },
          { id: 43, name: '薄口红酒杯六只装', price: 198 },
          { id: 44, name: '陶制温酒壶', price: 128 },
        ],
      },
      {
        id: 32,
        name: '佐酒小食',
        unit: '12袋',
        nature: { 保质期: '9个月' },
        goods: [
          { id: 45, name: '椒盐山核桃', price: 156 },
          { id: 46, name: '酒香牛肉粒', price: 216 },
        ],
      },
    ],
  },
]
