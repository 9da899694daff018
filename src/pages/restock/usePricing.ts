import { reactive, ref } from 'vue'
import { calculatePrice } from '@/backend/purchasing'
import type { CartLine, CartPrice } from '@/backend/records/purchasing'
import { latest } from '@/utils/latest'
import { type PotFlags, unused, used } from './payment'

/** What the cart costs when the pots are used as the shop wants. */
export function usePricing(lines: CartLine[]) {
  const flags = reactive<PotFlags>({
    balanceFlag: used,
    goodsReplenishmentFlag: unused,
    remainderFlag: unused,
  })
  /** What the subsidy buys. Each new price brings it back to its usual way. */
  const subsidyType = ref(2)
  const orderInfor = ref<CartPrice>({
    ...{ totalPrice: 0, realPrice: 0, totalPostPrice: '', classifyFlagSet: [] },
    ...{ balance: 0, goodsReplenishmentBalance: 0, remainderBalance: 0 },
  })
  /** Whether this is the price for the flags as they stand. */
  const priced = ref(false)

  const ask = latest(
    calculatePrice,
    ({ data }) => {
      Object.assign(orderInfor.value, data)
      subsidyType.value = 2
      priced.value = true
    },
    { only: true },
  )

  function calculateOrderAmount() {
    priced.value = false
    const skuList = lines.map(({ skuId, stock }) => ({ id: skuId, stock }))
    return ask({ skuList, vId: '', emsType: 1, ...flags })
  }

  function flip(flag: keyof PotFlags) {
    flags[flag] = flags[flag] === used ? unused : used
    return calculateOrderAmount()
  }

  return { flags, subsidyType, orderInfor, priced, calculateOrderAmount, flip }
}
