/** Carts of dishes: one for each user at each restaurant, and one for each table. */
import { type Call, type Handlers, number, part, refuse, sum, yuan } from '../../../core'
import type { Wish } from '../orders/making'
import { signedIn } from '../people/accounts'
import { dishSaving, findDish } from './dishes'
import { categoryId, menuRows } from './listing'
import { priceDishes, whyNotDishes, whyTooFew } from './pricing'
import { checkOpen, restaurantOf } from './restaurants'

export interface DishCart {
  shopId: number
  wishes: Wish[]
}

/** One customer has left two bowls of noodles in a cart. */
const leftOver = () => ({ shopId: 302, wishes: [{ goodsId: 722, skuId: findDish(722).sku.id, stock: 2 }] })

/**
 * Keyed by user id, a space and restaurant id, so '122 302' is the cart that `takeOutCart(122,
 * 302)` finds. A table's cart is not kept in this map; `changeCart` and `cartView` work on
 * whatever cart they are handed.
 */
const carts = part(() => new Map<string, DishCart>([['122 302', leftOver()]]))

/** Whoever makes an order of it empties its `wishes`. */
export function takeOutCart(userId: number, shopId: unknown) {
  const { id } = restaurantOf(shopId)
  const cart = carts().get(`${userId} ${id}`) ?? { shopId: id, wishes: [] }
  // A new cart is stored before it is returned, because callers change the returned object itself;
  // without this line a first dish would be lost.
  carts().set(`${userId} ${id}`, cart)
  return cart
}

const remove = 2

/** A step leads from none to the dish's smallest quantity, and from there back to none. */
function countAfter(present: number, least: number, { flag, num, modifyNum }: Call['params']) {
  // With `modifyNum` set, `num` is the new count itself and not a step.
  if (number(modifyNum)) return number(num)
  // For a dish sold from three up, plain steps lead 0, 3, 4, 5. An explicit `num` is added as it
  // is, and the minimum is then left to the checks in `changeCart`.
  if (number(flag) !== remove) return present + (number(num) || (present ? 1 : least))
  const left = present - (number(num) || 1)
  // With a minimum of three, one step down from 4 gives 3, and the next gives 0 rather than 2.
  return left < least ? 0 : left
}

export function changeCart(cart: DishCart, userId: number, params: Call['params']) {
  // The new lines are worked out apart from the cart and assigned at the very end, so a refusal on
  // the way leaves the cart as it was.
  const { dish, sku } = findDish(params.shopGoodsId, params.skuId)
  const line = cart.wishes.find(({ skuId }) => skuId === sku.id)
  const present = line?.stock ?? 0
  const wish = { goodsId: dish.id, skuId: sku.id, stock: countAfter(present, dish.minPurchase, params) }
  const wishes = line ? cart.wishes.map(one => (one === line ? wish : one)) : [...cart.wishes, wish]
  // Only a growing count is checked against opening hours, stock and purchase limit, so a guest
  // can still take out a dish that has sold out since.
  if (wish.stock > present) {
    checkOpen(restaurantOf(cart.shopId))
    // The lines of all variants go in together, since the purchase limit counts the dish and not
    // the variant.
    const ofDish = wishes.filter(({ goodsId }) => goodsId === dish.id)
    const reason = whyNotDishes(userId, cart.shopId, ofDish)
    if (reason) refuse(`点餐未成功，${reason}`)
  }
  // This also catches a count that was lowered directly: from 5 to 2 where three is the minimum.
  // Zero passes, as it removes the line.
  const tooFew = wish.stock > 0 && whyTooFew(dish, wish.stock)
  if (tooFew) refuse(`点餐未成功，${tooFew}`)
  cart.wishes = wishes.filter(({ stock }) => stock > 0)
}

export const countIn = ({ wishes }: DishCart, dishId: number) =>
  sum(wishes, ({ goodsId, stock }) => (goodsId === dishId ? stock : 0))

/** At the prices that the menu shows. */
export function cartView(cart: DishCart) {
  const { listed, sale } = priceDishes(cart.shopId, cart.wishes)
  // Member and spend-and-save reductions are left out here. With a minimum of 40 yuan and dishes
  // for 32, `price` is 8 and `flag` 0; from 40 up they are 0 and 1.
  const missing = Math.max(0, restaurantOf(cart.shopId).minimum - (listed - sale))
  return {
    totalPrice: yuan(listed - sale),
    totalCount: sum(cart.wishes, ({ stock }) => stock),
    flag: missing ? 0 : 1,
    price: yuan(missing),
    goodsInfo: cart.wishes.map(({ goodsId, skuId, stock }) => {
      const { dish, sku } = findDish(goodsId, skuId)
      return {
        shopGoodsId: dish.id,
        shopGoodsName: dish.name,
        shopGoodsImg: dish.headImgUrl,
        skuId: sku.attrPath ? sku.id : undefined,
        skuAttrVal: sku.attrVal,
        price: yuan(sku.price - dishSaving(dish, sku)),
        num: stock,
        stock: sku.stock,
        catalogId: categoryId(dish),
        purchase: dish.purchase,
        buyedNum: countIn(cart, dish.id),
      }
    }),
  }
}

export const menuFor = (cart: DishCart, params: Call['params']) => ({
  goodsList: menuRows(cart.shopId, params).map(row => ({ ...row, buyedNum: countIn(cart, row.id) })),
})

const ownCart = (call: Call) => takeOutCart(signedIn(call).id, call.params.shopId)

export const handlers: Handlers = {
  '/takeOut/getGoodsList.json': call => menuFor(ownCart(call), call.params),
  '/takeOut/findOrderingInfo.json': call => cartView(ownCart(call)),
  '/takeOut/ordering.json': call => changeCart(ownCart(call), signedIn(call).id, call.params),
  '/takeOut/emptyGoods.json'(call) {
    // The cart object stays in the map and merely gets a new empty list.
    ownCart(call).wishes = []
  },
}
