import { ref, shallowRef } from 'vue'
import { emptyGoods, findOrderingInfo, ordering } from '@/backend/purchasing'
import type { PurchaseCart } from '@/backend/records/purchasing'
import { ask, openPage, toast, topPage, usePage } from '@/host'
import { commit } from '@/session'
import { latest } from '@/utils/latest'
import { useAction } from '@/utils/useAction'

/** The shop's cart as the server last sent it. Each change asks for it anew, and for what else it touches. */
export function useCart(loadTouched: () => Promise<unknown>) {
  const shoppingCartInfor = shallowRef<PurchaseCart>({ goodsInfo: [], totalCount: 0, totalPrice: 0 })
  const opened = ref(false)
  const page = usePage()
  /** Settles when the server has answered every step so far. */
  let answered: Promise<unknown> = Promise.resolve()

  const loadCart = latest(findOrderingInfo, ({ data }) => {
    shoppingCartInfor.value = data
    if (!data.goodsInfo?.length) opened.value = false
  })

  const follow = () => Promise.all([loadTouched(), loadCart()])

  /** One unit more (`flag` 1) or less (2). */
  async function step(skuId: number, flag: 1 | 2) {
    const change = ordering({ skuId, flag, stock: 1 })
    answered = Promise.allSettled([answered, change])
    await change
    await follow()
  }

  async function emptyCart() {
    if (!(await ask({ title: '提示', text: '确定要清空购物车吗？' }))) return
    await emptyGoods()
    opened.value = false
    await follow()
  }

  function toggle() {
    opened.value = !opened.value && Boolean(shoppingCartInfor.value.goodsInfo?.length)
  }

  /** The server will order the cart as it is by then, so the confirmation gets this one and no older one. */
  const { act: submitClick, busy: submitting } = useAction(async () => {
    await answered
    await loadCart()
    if (topPage.value !== page) return
    if (!shoppingCartInfor.value.goodsInfo?.length) return toast('您还没有选择商品!')
    commit('setShoppingCartPlaceOrder', shoppingCartInfor.value)
    openPage('/subShopPages/pages/shoppingCartOrder/index')
    opened.value = false
  })

  return { shoppingCartInfor, opened, follow, step, emptyCart, toggle, submitClick, submitting }
}
