import { computed, reactive, ref, watch } from 'vue'
import { calculatePrice, findOrderingInfo } from '@/backend/purchasing'
import type { CartLine } from '@/backend/records/outlet/purchasing'
import { needed } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { onLoad } from '@/host'
import { asUser, getters } from '@/session'
import { Add } from '@/utils/decimals'
import { type PotFlags, payers, unused, used } from './payment'

export type Pricing = ReturnType<typeof usePricing>

const isBrand = ({ classifyFlag }: CartLine) => String(classifyFlag) === '1'
const usualWay = 2

/** The cart, and what it costs when the pots are used as the shop wants. */
export function usePricing() {
  const cart = useLoaded(async () => (await asUser(findOrderingInfo)).goodsInfo ?? [], { when: 'asked' })
  const brandGoodsList = computed(() => cart.data?.filter(isBrand) ?? [])
  const stapleCommodities = computed(() => cart.data?.filter(line => !isBrand(line)) ?? [])
  const shoppingCartGoodsList = computed(() => [...brandGoodsList.value, ...stapleCommodities.value])
  const skuList = () => shoppingCartGoodsList.value.map(({ skuId, stock }) => ({ id: skuId, stock }))

  const flags = reactive<PotFlags>({
    balanceFlag: used,
    goodsReplenishmentFlag: unused,
    remainderFlag: unused,
  })
  /** What the subsidy buys, and whether the shop may choose that. */
  const subsidyType = ref(usualWay)
  const hasWays = ref(false)

  async function calculateOrderAmount() {
    const price = await asUser(calculatePrice, { skuList: skuList(), vId: '', emsType: 1, ...flags })
    // A price that doesn't say what is left to pay is none; above all it is not 0.
    return { ...price, totalPrice: needed(price.totalPrice), realPrice: needed(price.realPrice) }
  }
  const orderInfor = useLoaded(calculateOrderAmount, { when: 'asked' })
  /** What the pots in use pay together. */
  const fromPots = computed(() =>
    payers
      .filter(({ flag }) => flags[flag] === used)
      .reduce((sum, { deduction }) => Add(sum, orderInfor.data?.[deduction] ?? 0), 0),
  )

  function flip(flag: keyof PotFlags) {
    flags[flag] = flags[flag] === used ? unused : used
    subsidyType.value = usualWay
    return orderInfor.restart()
  }

  /** Reads cart and price as they stand, and tells whether they have come. */
  async function readAgain() {
    const asked = JSON.stringify(skuList())
    const [came, priced] = await Promise.all([cart.load(), orderInfor.load()])
    if (asked === JSON.stringify(skuList())) return came && priced
    return !cart.data?.length || orderInfor.restart()
  }

  watch(
    () => orderInfor.data,
    price => {
      if (price) hasWays.value = price.mainProductFlag === 1 && price.policyFlag === 2
      if (!hasWays.value) subsidyType.value = usualWay
    },
  )
  watch(
    () => cart.data,
    lines => lines?.length && orderInfor.load(),
    { once: true },
  )
  onLoad(() => {
    // The ordering tab hands its cart over; after a restart only the server has it.
    const { goodsInfo } = getters.getShoppingCartPlaceOrder()
    return goodsInfo?.length ? cart.set(goodsInfo) : cart.load()
  })

  return {
    cart,
    brandGoodsList,
    stapleCommodities,
    shoppingCartGoodsList,
    flags,
    subsidyType,
    hasWays,
    orderInfor,
    fromPots,
    flip,
    readAgain,
  }
}
