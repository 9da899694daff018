/*
 * Turns the menu rows into one shared list of dishes, each with its variants, stock, limits and
 * discount end. Lookups go through `findDish`, which hands out the listed objects themselves, so a
 * stock or discount end that a control sets shows up in menus, carts and price checks at once.
 * `dishLine` goes the other way and copies name, picture and price into an order line, which later
 * changes to the dish do not reach.
 */
import { type Controls, newId, now, number, part, refuse } from '../../../core'
import { picture } from '../../../picture'
import { type Sku, skuIn, variantsOf } from '../goods/variants'
import { shops, shopTypes } from '../malls/shops'
import type { Wish } from '../orders/making'
import type { Item } from '../orders/record'
import { houseMenu, type Row, regulars, specials } from './menus'

function dishFrom(shopId: number, [id, category, look, name, summary, price, terms = {}]: Row) {
  // Without terms a dish has 200 in stock, no purchase limit (0) and a minimum of one. What
  // remains in `rest`, such as `discount` and `forMembers`, passes to the dish unchanged.
  const { variants, labels = [], stock = 200, purchase = 0, minPurchase = 1, ...rest } = terms
  return {
    ...rest,
    ...variantsOf({ id, price, variants }, () => stock),
    id,
    shopId,
    category,
    name,
    summary,
    purchase,
    minPurchase,
    fullMinusFlag: labels,
    headImgUrl: picture.dish(look, id),
    discountEnd: now().getTime() + (terms.discount?.hours ?? 0) * 3600_000,
  }
}

export type Dish = ReturnType<typeof dishFrom>

const regularRows = (shopId: number) => regulars[shopId] ?? houseMenu(shopId)

/**
 * Specials come before regulars, and this order shows: menus follow it, and a category takes its
 * id from its first dish. At restaurant 301 the category 热菜 starts with special 734, not regular
 * 711, so its id is 7340.
 */
export const dishes = part(() =>
  shops()
    .filter(({ type }) => type === shopTypes.restaurant)
    .flatMap(({ id }) => [...(specials[id] ?? []), ...regularRows(id)].map(row => dishFrom(id, row))),
)

export const dishesOf = (shopId: number) => dishes().filter(dish => dish.shopId === shopId)

/** The dishes that anybody can have at any time. */
export const regularsOf = (shopId: number) => regularRows(shopId).map(([id]) => findDish(id).dish)

export function findDish(goodsId: unknown, skuId?: unknown) {
  // The id is converted first, so request text and numbers find the same dish.
  const dish = dishes().find(({ id }) => id === number(goodsId)) ?? refuse('菜品不存在')
  return { dish, sku: skuIn(dish, skuId) }
}

/** What a limited-time discount takes off one unit now, in fen. */
export const dishSaving = ({ discount, discountEnd }: Dish, { price }: Sku) =>
  discount && discountEnd > now().getTime() ? price - Math.round(price * discount.part) : 0

/** At the list price: an order names its discounts apart. */
export function dishLine({ goodsId, skuId, stock }: Wish): Item {
  const { dish, sku } = findDish(goodsId, skuId)
  return {
    goodsId,
    goodsName: dish.name,
    goodsImg: dish.headImgUrl,
    point: 0,
    skuId: sku.id,
    skuVal: sku.attrVal,
    price: sku.price,
    stock,
  }
}

const ways = ['红烧', '清蒸', '葱油', '椒盐', '糖醋', '干煎', '酱爆']
const produce = Object.entries({
  牛腩: 'cut-of-meat',
  河虾: 'shrimp',
  鲈鱼: 'fish',
  童子鸡: 'poultry-leg',
  时蔬: 'broccoli',
})

function madeUpRow(nth: number): Row {
  // For `nth` 8 this picks 童子鸡 (8 % 5 = 3) and 清蒸 (8 % 7 = 1), named 清蒸童子鸡 9号 at 18 + 8 = 26 yuan.
  // The pairs repeat after 35 dishes, and the number keeps the names apart.
  const [what = '', look = ''] = produce[nth % produce.length] ?? []
  return [
    newId(),
    '招牌',
    look,
    `${ways[nth % ways.length]}${what} ${nth + 1}号`,
    '今日现做',
    18 + (nth % 60),
  ]
}

export const controls: Controls = {
  growMenu: {
    label: '把菜单加长',
    about: '给餐厅添加招牌菜，直到它有 count 道菜',
    example: { shopId: 301, count: 500 },
    run({ params }) {
      const shopId = number(params.shopId)
      const present = dishesOf(shopId).length || refuse('餐厅不存在')
      // Counting starts at the present length: restaurant 301 begins with 12 dishes, so a count of
      // 500 adds 488. A second run with the same count adds none, and a lower count removes none.
      for (let nth = present; nth < number(params.count); nth++)
        dishes().push(dishFrom(shopId, madeUpRow(nth)))
    },
  },
  timeDishDiscount: {
    label: '结束菜品的限时折扣',
    about: '让菜品的限时折扣在若干秒后结束',
    example: { goodsId: 732, endsIn: 10 },
    run({ params }) {
      // This moves the end of an existing discount; on a dish without `discount` it changes no
      // price, because `dishSaving` looks at that first.
      findDish(params.goodsId).dish.discountEnd = now().getTime() + number(params.endsIn) * 1000
    },
  },
  stockDish: {
    label: '改菜品库存',
    about: '把菜品的库存改为 stock；有规格的菜品可以填 skuId',
    example: { goodsId: 734, stock: 0 },
    run({ params }) {
      findDish(params.goodsId, params.skuId).sku.stock = number(params.stock)
    },
  },
}
