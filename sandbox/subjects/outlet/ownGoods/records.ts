/*
 * Builds and holds the goods of the trading shops, the one list that the modules for applications,
 * lists, details and campaigns work on. `seeded` fills in a record's defaults, and `chainWine` and
 * `ownGoods` call it for the chain's wines and the shop's own products. Callers receive the stored
 * objects, so changing one changes it for all readers.
 */
import { goodsReviews, goodsStatus } from '../../../../src/backend/records/common/goodsCodes'
import { dice, fen, number, part } from '../../../core'
import { picture } from '../../../picture'
import { tradingShops } from '../account/outlets'
import { type Goods, goodsList } from '../restock/catalogue'
import { classes } from '../restock/wines'

/** Prices are in fen. */
export interface ShopSku {
  id: number
  attrVal: string
  price: number
  underlinedPrice: number
  code: string
  /** Units of stock in one of it. */
  conversion: number
}

/** Goods that a shop sells: the chain's wines, and what it has applied for itself. */
export interface ShopGoods {
  id: number
  shopId: number
  /** Printed on its cases. All shops have the same for a wine of the chain. */
  goodsCode: string
  name: string
  catalogId: number
  catalogName: string
  /** 1 the chain's, 2 the shop's own. */
  directSalesFlag: number
  /** 1 on sale, 0 off the shelf. */
  status: number
  reviewStatus: number
  stock: number
  sellCount: number
  /** Joined by "|". */
  goodsLables: string
  headImgList: string[]
  content: string
  authorizationContract: string
  containErrandExpenses: boolean
  errandExpensesUpperLimit: number
  skuList: ShopSku[]
}

export const isApproved = ({ reviewStatus }: ShopGoods) => reviewStatus === goodsReviews.approved

/**
 * Both conditions count: a `status` of 1 means nothing while the goods are not approved.
 */
export const isOnSale = (goods: ShopGoods) => isApproved(goods) && goods.status === goodsStatus.onSale

/**
 * Goods 42 get `SP000042`; longer ids are not cut.
 */
export const goodsCodeOf = (goodsId: number) => `SP${String(goodsId).padStart(6, '0')}`

/**
 * The four picked fields have no default in `seeded`, so a seed must bring them.
 */
type Seed = Pick<ShopGoods, 'name' | 'catalogId' | 'catalogName' | 'headImgList'> & Partial<ShopGoods>

function seeded(
  shopId: number,
  nth: number,
  variants: [attrVal: string, price: number][],
  seed: Seed,
): ShopGoods {
  // Shop 201 with `nth` 105 gets 51105. Shops lie 1000 apart, so `nth` must stay below 1000 to
  // keep ids unique.
  const id = 50_000 + (shopId - 200) * 1000 + nth
  const roll = dice(`shop goods ${id}`)
  // The seed is spread last and overrides these defaults. Variant ids append the index to the
  // goods' id, as in 511050, which leaves room for ten. The struck-through price is 1.2 times the
  // price in whole yuan: 12800 fen times 0.012 is 153.6, rounded to 154 yuan and stored as 15400
  // fen.
  return {
    id,
    shopId,
    goodsCode: goodsCodeOf(id),
    directSalesFlag: 2,
    status: 1,
    reviewStatus: goodsReviews.approved,
    stock: 6 + roll(40),
    sellCount: roll(200),
    goodsLables: '正品保障|门店直供',
    authorizationContract: '/oss/static/receipts/1.png',
    containErrandExpenses: false,
    errandExpensesUpperLimit: 0,
    content: `<p>${seed.name}，门店现货。</p><p><img src="${seed.headImgList[0]}" alt=""></p>`,
    skuList: variants.map(([attrVal, price], index) => ({
      id: id * 10 + index,
      attrVal,
      price,
      conversion: 1,
      underlinedPrice: fen(Math.round(price * 0.012)),
      code: `69${id}00000${index}`,
    })),
    ...seed,
  }
}

/**
 * The code comes from the chain's own id, not from the shop's record, so it is equal in all shops.
 * A variant without a name takes the shelf's unit.
 */
const chainWine = (shopId: number, { id, name, shelf, headImgUrl, skuList }: Goods) =>
  seeded(
    shopId,
    id,
    skuList.map(({ attrVal, price }) => [attrVal || shelf.unit, price]),
    {
      name,
      goodsCode: goodsCodeOf(id),
      directSalesFlag: 1,
      headImgList: [headImgUrl],
      catalogId: shelf.id,
      catalogName: shelf.name,
    },
  )

/** The categories in which a shop may apply for goods. */
export const ownCatalogues = [
  { id: 71, name: '精酿啤酒' },
  { id: 72, name: '茶叶茶具' },
  { id: 73, name: '地方特产' },
]

/**
 * Prices here are in yuan and are converted in `ownGoods`. The place in the list determines the
 * id, so new products belong at the end: the sample pages, the campaigns and the review control
 * refer to ids such as 51101 and 51105.
 */
const own: [
  name: string,
  catalogId: number,
  motifs: string,
  unit: string,
  price: number,
  more?: Partial<ShopGoods>,
][] = [
  ['溪山小麦白啤', 71, 'beer-mug sheaf-of-rice', '330ml×12罐', 128],
  ['溪山桂花艾尔', 71, 'clinking-beer-mugs blossom', '330ml×12罐', 148],
  ['明前龙井礼盒', 72, 'wrapped-gift leaf-fluttering-in-wind', '250g', 368],
  ['青瓷品茗杯', 72, 'teacup-without-handle', '两只装', 96, { status: 0 }],
  ['手剥山核桃', 73, 'chestnut', '500g', 88, { status: 0, reviewStatus: goodsReviews.waiting, sellCount: 0 }],
  [
    '古法桂花糕',
    73,
    'moon-cake blossom',
    '12块',
    46,
    { status: 0, reviewStatus: goodsReviews.rejected, sellCount: 0 },
  ],
]

/**
 * Ids start at `nth` 101, so a wine whose id lies in the range used here would collide. `more`
 * comes last and can override the status or the sales count.
 */
const ownGoods = (shopId: number) =>
  own.map(([name, catalogId, motifs, unit, price, more], index) =>
    seeded(shopId, 101 + index, [[unit, fen(price)]], {
      name,
      catalogId,
      headImgList: [picture.goods(motifs, index)],
      catalogName: ownCatalogues.find(({ id }) => id === catalogId)?.name ?? '',
      ...more,
    }),
  )

/** The goods of all shops, in the order in which they are listed. */
export const shopGoods = part(() => {
  const wines = goodsList().filter(({ classifyFlag }) => classifyFlag === classes.main)
  // A shop's own products come before its wines.
  return tradingShops.flatMap(shopId => [...ownGoods(shopId), ...wines.map(wine => chainWine(shopId, wine))])
})

export const goodsOfShop = (shopId: unknown) => shopGoods().filter(goods => goods.shopId === number(shopId))
