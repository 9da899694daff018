/*
 * Keeps the mall's cart as last read, a set of selected ids, and the totals that follow from both.
 * A change of the selection or of a selected line restarts the pricing call, whose rows are laid
 * over the lines to show discounts. Changes and removals go to the server first; the confirmed
 * result is then put into the list in place, or the cart is read again. The cart is read on
 * request, so a page has to call initData to begin.
 */
import { computed, reactive, watch } from 'vue'
import { changeGoodsCart, getCartList, getOrderPrice, removeGoodsCart } from '@/backend/mall'
import type { CartLine, CartShop } from '@/backend/records/mall/cart'
import { whenRefused } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { useWrite } from '@/composables/useWrite'
import { toast } from '@/host'
import { costOf, sumOf, unitCost } from '@/pages/common/payment/deductions'
import { asUser } from '@/session'
import { Sub } from '@/utils/decimals'

export type Cart = ReturnType<typeof useCart>

export const linesOf = (shops: CartShop[]) => shops.flatMap(({ shoppingCartList = [] }) => shoppingCartList)

export const boundsOf = (line: CartLine) => ({
  stock: line.totalStock,
  limit: line.limitNum,
  bought: line.buyedNum,
})

const readCart = async () => (await asUser(getCartList)).list ?? []

/**
 * An empty or zero variant is left out of the request, so goods without variants send none.
 */
async function changeLine({ id, stock, point, price, skuId, skuAttrVal }: CartLine) {
  const variant = { skuId: skuId || undefined, skuAttrVal: skuAttrVal || undefined }
  return (await asUser(changeGoodsCart, { id, stock, point, price, ...variant })).shoppingCart
}

/** The mall's cart as the server keeps it, what is selected of it, and what that comes to. */
export function useCart() {
  const cartList = useLoaded(readCart, { when: 'asked', pullDown: false })
  const lines = computed(() => linesOf(cartList.data ?? []))
  // Holds ids and not lines, because show puts new line objects into the list. An id whose line
  // has gone may stay here, as selection is filtered from the lines that exist.
  const selectedIds = reactive(new Set<number>())
  const isSelected = ({ id }: CartLine) => selectedIds.has(id)
  const selection = computed(() => lines.value.filter(isSelected))
  const joinedIds = () => selection.value.map(({ id }) => id).join()

  // The check on length matters: every is true for an empty list, which would make an empty cart
  // look fully selected.
  const areSelected = (some: CartLine[]) => some.length > 0 && some.every(isSelected)

  // A partly selected group becomes fully selected; only one that is selected throughout is
  // cleared.
  function toggle(some: CartLine[]) {
    const flip = areSelected(some) ? 'delete' : 'add'
    for (const { id } of some) selectedIds[flip](id)
  }

  async function readPricing() {
    // An empty selection has nothing to price, so no request is sent.
    if (!joinedIds()) return []
    const priced = await asUser(getOrderPrice, { shoppingCartIds: joinedIds() })
    return (priced.emsType && priced.shoppingCartList) || []
  }
  const pricing = useLoaded(
    // What cannot be priced may have been removed on another phone.
    () => readPricing().catch(whenRefused(() => void cartList.load())),
    { pullDown: false },
  )
  // Compares a joined text, so replacing a line by an equal one does not ask for prices again. A
  // new quantity, variant or price does.
  watch(
    () => selection.value.map(({ id, skuId, stock, price }) => [id, skuId, stock, price]).join(),
    pricing.restart,
  )

  /** A line with what the present selection takes off it. Without that it stays the same object, and its row as drawn. */
  function priced(line: CartLine): CartLine {
    const row = pricing.data?.find(({ id }) => id === line.id)
    // Without a pricing row, a discount that came with the line is set to 0, so the total does not
    // count one meant for another selection.
    if (!row) return line.cuponPrice ? { ...line, cuponPrice: 0 } : line
    const { goodsType, cuponPrice, discountPrice } = row
    return { ...line, goodsType, cuponPrice, discountPrice }
  }

  const discountOf = (some: CartLine[]) => sumOf(some, line => priced(line).cuponPrice)

  // The price is undefined while pricing is loading, unless it is 0, as for goods that cost points
  // alone. Otherwise 125 with a discount of 16 gives 109, and the result never falls below 0.
  const totals = computed(() => {
    const price = sumOf(selection.value, ({ price, stock }) => costOf(unitCost(price), stock))
    const totalDisCount = discountOf(selection.value)
    return {
      totalPoint: sumOf(selection.value, ({ point, stock }) => costOf(point, stock)),
      totalPrice: pricing.loading && price ? undefined : Math.max(0, Sub(price, totalDisCount)),
      totalDisCount,
    }
  })

  // The change is applied to each shop's lines in turn, and a shop left without lines disappears
  // from the list.
  function show(change: (present: CartLine[]) => CartLine[]) {
    const shops = (cartList.data ?? []).map(shop => ({ ...shop, shoppingCartList: change(linesOf([shop])) }))
    cartList.set(shops.filter(({ shoppingCartList }) => shoppingCartList.length))
  }

  const change = useWrite({
    key: ({ id }: CartLine) => id,
    loadingText: '加载中',
    send: changeLine,
    // Id, variant and quantity must all match. After a step from 1 to 2, a line still at 1 shows
    // that the change has not been made.
    lookUp: async ({ id, skuId, stock }) =>
      linesOf(await readCart()).find(line => line.id === id && line.skuId === skuId && line.stock === stock),
    done(stored, wanted) {
      // A reply without the line leaves nothing to merge, so the whole cart is read. Otherwise the
      // stored values override the wanted ones.
      if (!stored) return cartList.load()
      show(present => present.map(line => (line.id === stored.id ? { ...wanted, ...stored } : line)))
    },
    failed: () => cartList.load(),
  })

  const removal = useWrite({
    key: (ids: number[]) => ids.join(),
    question: { text: '确认删除？', cancelText: '我再想想', confirmText: '删除' },
    send: (ids: number[]) =>
      asUser(removeGoodsCart, { ids: ids.join() }).catch(whenRefused(() => toast('删除失败'))),
    // Counts as removed only when none of the ids is left in a freshly read cart.
    lookUp: async ids => !linesOf(await readCart()).some(({ id }) => ids.includes(id)),
    doneText: '删除成功',
    // Takes the lines out locally, without another read.
    done: (_, ids) => show(present => present.filter(({ id }) => !ids.includes(id))),
    failed: () => cartList.load(),
  })

  function initData() {
    // Cleared before the read, so a selection from an earlier visit does not carry over to the new
    // list.
    selectedIds.clear()
    return cartList.load()
  }

  return {
    cartList,
    lines,
    selection,
    pricing,
    totals,
    change,
    removal,
    areSelected,
    toggle,
    priced,
    discountOf,
    initData,
  }
}
