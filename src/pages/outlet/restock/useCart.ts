import { ref, shallowRef, watch } from 'vue'
import { emptyGoods, findOrderingInfo, ordering } from '@/backend/purchasing'
import { useAction } from '@/composables/useAction'
import { useExpected } from '@/composables/useExpected'
import { useLoaded } from '@/composables/useLoaded'
import { useWrite } from '@/composables/useWrite'
import { openPage, toast, topPage, usePage } from '@/host'
import { asUser, commit } from '@/session'
import { cartChanged } from './cartChanged'
import type { Orderable } from './orderable'
import { mayChangeCart } from './restocking'

export type Cart = ReturnType<typeof useCart>

/** The shop's cart as the server last sent it. Each change asks for it anew, and for what else it touches. */
export function useCart(loadTouched: () => Promise<boolean>) {
  const page = usePage()
  const shoppingCartInfor = useLoaded(() => asUser(findOrderingInfo), { when: 'asked' })
  const hasLines = () => Boolean(shoppingCartInfor.data?.goodsInfo?.length)
  const opened = ref(false)
  /** The row whose quantity is being typed. */
  const typing = shallowRef<Orderable>()

  const expected = useExpected<number>(async () =>
    (await Promise.all([loadTouched(), shoppingCartInfor.load()])).every(Boolean),
  )
  const quantityOf = ({ row, quantity }: Orderable) => expected.of(row) ?? quantity

  async function step(item: Orderable, by: 1 | -1) {
    if (!(await mayChangeCart())) return expected.reload()
    const call = asUser(ordering, { skuId: item.skuId, flag: by > 0 ? 1 : 2, stock: 1 })
    return expected.change(item.row, Math.max(0, quantityOf(item) + by), call)
  }

  async function type(item: Orderable) {
    if (!(await mayChangeCart())) return expected.reload()
    typing.value = { ...item, quantity: quantityOf(item) }
  }

  const { act: emptyCart } = useWrite({
    question: { title: '提示', text: '确定要清空购物车吗？' },
    send: () => expected.answered().then(() => asUser(emptyGoods)),
    lookUp: async () => !(await asUser(findOrderingInfo)).goodsInfo?.length,
    done() {
      shoppingCartInfor.set({})
      return expected.reload()
    },
  })

  function toggle() {
    opened.value = !opened.value && hasLines()
  }

  /** What was tapped just before belongs to the order. */
  const { act: submitClick, busy: submitting } = useAction(async () => {
    await expected.answered()
    if (!(await shoppingCartInfor.load()) || topPage.value !== page) return
    if (!hasLines()) {
      // Another phone may have emptied it, and the shelf still shows what was in it.
      expected.reload()
      return toast('您还没有选择商品!')
    }
    commit('setShoppingCartPlaceOrder', shoppingCartInfor.data ?? {})
    opened.value = false
    openPage('/subShopPages/pages/shoppingCartOrder/index')
  })

  watch(hasLines, () => {
    opened.value = false
  })
  // Its answer may come when the user is back here, and the cart has been read.
  cartChanged.on(() => topPage.value === page && expected.reload())

  return {
    shoppingCartInfor,
    expected,
    opened,
    typing,
    submitting,
    quantityOf,
    step,
    type,
    emptyCart,
    toggle,
    submitClick,
  }
}
