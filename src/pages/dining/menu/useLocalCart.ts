/*
 * Keeps one restaurant's cart inside the order info of the session and shows it in the shape the
 * menu works with. A step looks up its dish, checks the limits and hands a complete new list to
 * `keep`, which commits it and stores a copy. Lines and total are computed from the committed
 * list, so nothing here holds a second state that could drift.
 */
import { computed } from 'vue'
import type { Id } from '@/backend/records/basics'
import type { LocalCartLine } from '@/backend/records/common/dishes'
import { onShow, toast } from '@/host'
import { store } from '@/platform/storage'
import { commit, getters } from '@/session'
import { accAdd, accMul } from '@/utils/decimals'
import { isSameId } from '@/utils/ids'
import { type CartLine, type MenuCart, whyNot } from './cart'

/**
 * The names shift between the two shapes: `stock` of a local line is the quantity in the cart and
 * becomes `num`, while `allStock` becomes `stock`. `toLocal` turns this round.
 */
const toMenu = (line: LocalCartLine): CartLine => ({
  shopGoodsId: line.goodsId,
  shopGoodsName: line.name,
  shopGoodsImg: line.img,
  price: line.price,
  num: line.stock,
  stock: line.allStock,
  catalogId: line.catalogId,
  purchase: line.purchase,
})

const toLocal = (line: CartLine, stock: number): LocalCartLine => ({
  name: line.shopGoodsName,
  stock,
  goodsId: line.shopGoodsId,
  catalogId: line.catalogId,
  price: line.price ?? 0,
  img: line.shopGoodsImg,
  allStock: line.stock ?? 0,
  purchase: line.purchase ?? 0,
})

/**
 * `num` is the quantity before the step: with a limit of 3, a cart of 2 may grow and a cart of 3
 * is refused. A `purchase` of 0 or undefined sets no limit in the last check.
 */
function whyNoMore({ purchase, buyedNum = 0, stock }: CartLine, num: number) {
  const boughtOut = whyNot.overLimit(buyedNum + 1, purchase)
  if (boughtOut) return boughtOut
  if (stock === 0) return '库存不足'
  if (purchase && num >= purchase) return `每个用户限购${purchase}份`
}

/** A cart on the phone: one for each restaurant, for as long as the app runs. */
export function useLocalCart(id: Id) {
  const isOwn = (entry: { id: Id }) => isSameId(entry.id, id)
  const list = computed(() => getters.getOrderInfo().find(isOwn)?.list ?? [])
  const lines = computed(() => list.value.map(toMenu))

  const storeCopy = () => store('cart', JSON.stringify(list.value))

  // Replaces this restaurant's entry and leaves those of other restaurants as they are. The commit
  // comes first, because `storeCopy` reads the list back from the session.
  function keep(changed: LocalCartLine[]) {
    commit('setOrderInfo', [...getters.getOrderInfo().filter(entry => !isOwn(entry)), { id, list: changed }])
    storeCopy()
  }

  function step(line: CartLine, by: 1 | -1) {
    const present = list.value.find(({ goodsId }) => goodsId === line.shopGoodsId)
    const reason = by > 0 && whyNoMore(line, present?.stock ?? 0)
    if (reason) return toast(reason, { duration: 2000 })
    if (!present) return by > 0 && keep([...list.value, toLocal(line, 1)])
    const stock = present.stock + by
    // A line that drops to 0 is filtered out: 1 with a step of -1 leaves no line behind.
    keep(list.value.map(one => (one === present ? { ...one, stock } : one)).filter(one => one.stock))
  }

  onShow(storeCopy)

  const totalPrice = computed(() =>
    list.value.reduce((all, line) => accAdd(all, accMul(line.price, line.stock)), 0),
  )
  const cart: MenuCart = {
    get lines() {
      return lines.value
    },
    get totalPrice() {
      return totalPrice.value
    },
    step,
    async clear() {
      keep([])
      return true
    },
  }
  return { cart, list, totalPrice }
}
