import { computed, shallowReactive } from 'vue'
import { useExpected } from '@/composables/useExpected'
import { useLoaded } from '@/composables/useLoaded'
import { useWrite } from '@/composables/useWrite'
import { onPullDown, onShow, toast, whileSending } from '@/host'
import type { CartCalls } from './calls'
import { type CartLine, keyOf, type MenuCart, unitsIn } from './cart'
import { readCount, useAddDish } from './useAddDish'

const named = ({ shopGoodsId, skuId }: CartLine) => ({ shopGoodsId, skuId: skuId || '' })

/** The server's usual step: from none to the smallest quantity, and from there back to none. */
function countAfter(num: number, least: number, by: 1 | -1) {
  if (by > 0) return num ? num + 1 : Math.max(1, least)
  return num > least ? num - 1 : 0
}

/** A cart on the server. A step shows at once, and gives way to what is read back. */
export function useServerCart(calls: CartCalls) {
  const reading = useLoaded(calls.read, { when: 'asked', pullDown: false })
  const expected = useExpected<number>(reading.load)
  const { reload } = expected
  /** Lines that were stepped here, which the server's cart may not have yet. */
  const touched = shallowReactive(new Map<string, CartLine>())

  const lines = computed(() => {
    if (!reading.data) return undefined
    const known = new Map(reading.data.goodsInfo?.map(line => [keyOf(line), line]))
    const coming = [...touched].filter(([key]) => !known.has(key))
    return [...known, ...coming]
      .map(([key, line]) => ({ ...line, num: expected.of(key) ?? known.get(key)?.num ?? 0 }))
      .filter(({ num }) => num > 0)
  })

  function step(line: CartLine, by: 1 | -1) {
    const { shopGoodsId, purchase, minPurchase = 1 } = line
    const key = keyOf(line)
    const num = unitsIn(lines.value, other => keyOf(other) === key)
    if (by < 0 && !num) return
    const ofDish = unitsIn(lines.value, other => other.shopGoodsId === shopGoodsId)
    if (by > 0 && purchase && ofDish >= purchase) return toast(`该商品限购${purchase}件`)
    touched.set(key, line)
    // One after the other, so that a "-" never overtakes its "+".
    const call = expected.answered().then(() => calls.change({ ...named(line), flag: by > 0 ? 1 : 2 }))
    return expected.change(key, countAfter(num, minPurchase, by), call)
  }

  const endings = { done: reload, failed: reload }
  const adding = useAddDish(calls, endings)
  const setting = useWrite<[CartLine, number], unknown, boolean>({
    ...endings,
    key: keyOf,
    loadingText: '请稍候...',
    send: (line, num) =>
      expected.answered().then(() => calls.change({ ...named(line), flag: 1, num, modifyNum: 1 })),
    lookUp: async (line, num) => (await readCount(calls, line)) === num,
  })
  const clearing = useWrite({
    ...endings,
    question: { text: calls.emptyQuestion },
    send: () => expected.answered().then(calls.empty),
    lookUp: async () => !(await calls.read()).goodsInfo?.length,
  })

  /**
   * Waits for the steps that are under way, and returns whether there is something to order. Others may have filled a
   * cart that was empty when it was read.
   */
  async function isReady() {
    const isUnsure = expected.waiting() || !lines.value?.length
    if (isUnsure && !(await whileSending(expected.answered().then(reload)))) return false
    if (!lines.value?.length) toast('请先下单', { duration: 2000 })
    return Boolean(lines.value?.length)
  }

  onShow(reload)
  onPullDown(reload)

  const cart: MenuCart = {
    get lines() {
      return lines.value
    },
    get totalPrice() {
      return reading.data && (reading.data.totalPrice ?? 0)
    },
    step,
    clear: clearing.act,
    server: { reading, reload, isBehind: expected.waiting, addDish: adding.act, setCount: setting.act },
  }
  return { cart, reading, isReady }
}
