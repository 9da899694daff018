import { computed, reactive, ref, watch } from 'vue'
import type { Id } from '@/backend/records/basics'
import type { DishDetail } from '@/backend/records/common/dishes'
import { onEnter, onPullDown, toast, usePage, whileSending } from '@/host'
import { useDishVariant } from '@/pages/common/meals/useDishVariant'
import { inOrder } from '@/utils/ids'
import { chargedPrice, whyNot } from '../menu/cart'

/** With its id, and the moment from which its countdowns run. */
export type ReadDish = DishDetail & { id: Id; readAt: number }

/** The server begins these refusals with six characters that tell the user nothing. */
export const tellReason = (message: string) => toast(message.slice(6) || message)

/** The variant and the quantity that the user has chosen. Each coming to the page starts with the first values. */
export function useDishChoice(info: () => ReadDish) {
  const { tableId = '', bingoID = '' } = usePage().query
  const attributes = computed(() => (info().skuFlag === 1 ? (info().keyList ?? []) : []))
  const picked = ref<number[]>()
  const counted = ref<number>()

  const { chosen, answered, isAnswered, choose } = useDishVariant({
    attributes: () => attributes.value,
    query: ids => ({
      type: tableId ? 2 : 1,
      attrValId: inOrder(ids).join(),
      tableId,
      winningId: bingoID,
      groupId: picked.value && info().groupId,
    }),
    onRefused: tellReason,
  })

  const sku = computed(() => answered.value?.sku)
  const figures = computed(() => sku.value ?? info().goods)
  const least = computed(() => figures.value.minPurchase || 1)
  const quantity = computed(() => counted.value ?? least.value)
  const isKnown = computed(() => !attributes.value.length || isAnswered.value)

  const askAgain = () => attributes.value.length > 0 && choose(picked.value)
  watch(() => info().readAt, askAgain, { immediate: true })

  async function select(values?: number[]) {
    if (!attributes.value.length) return
    picked.value = values
    if (await whileSending(choose(values))) counted.value = undefined
  }

  /** Nothing is bought in another variant than the marked one: where that has not come, it is asked for again. */
  function confirmed() {
    if (!isKnown.value) askAgain()
    return isKnown.value && { goodsId: info().id, skuId: sku.value?.id ?? '', stock: quantity.value }
  }

  function step(by: 1 | -1) {
    const next = quantity.value + by
    const overStock = next > (sku.value?.stock ?? Infinity) ? '仓库没有那么多商品' : undefined
    const reason = by > 0 && (overStock ?? whyNot.overLimit(next, info().goods.purchase))
    if (reason) toast(reason)
    else counted.value = Math.max(least.value, next)
  }

  const check = (num: number) =>
    whyNot.overStock(num, info().groupId ? undefined : figures.value.stock) ??
    whyNot.tooFew(num, least.value) ??
    whyNot.overLimit(num, info().goods.purchase)

  function startAnew() {
    picked.value = undefined
    counted.value = undefined
  }
  onEnter(startAnew)
  onPullDown(startAnew)

  return reactive({
    attributes,
    chosen,
    sku,
    least,
    quantity,
    isKnown,
    listed: computed(() => figures.value.price),
    charged: computed(() => chargedPrice(figures.value)),
    select,
    confirmed,
    step,
    check,
    count: (num: number) => (counted.value = num),
  })
}

export type DishChoice = ReturnType<typeof useDishChoice>
