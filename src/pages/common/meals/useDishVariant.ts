import { computed, shallowRef } from 'vue'
import type { Asks } from '@/backend/calls'
import { getSkuByAttrValId } from '@/backend/mall'
import type { DishSku } from '@/backend/records/common/dishes'
import type { GoodsAttribute } from '@/backend/records/common/goods'
import { ignoreFailed, needed, Refused } from '@/backend/reply'
import { hideToast, inform } from '@/host'
import { asUser } from '@/session'
import { firstChoice } from '../goods/variants'

interface Options {
  attributes(): GoodsAttribute[]
  /** What the server is asked for these values. */
  query?(ids: number[]): Asks<'/takeOut/getSkuByAttrValId.json'>
  /** By default the reason is told in a dialog. */
  onRefused?(reason: string): unknown
}

function tellInDialog(text: string) {
  hideToast()
  inform({ title: '提示', text })
}

/** The chosen values of a dish, and their variant, which only the server knows. */
export function useDishVariant(options: Options) {
  const {
    attributes,
    query = ids => ({ type: 1, attrValId: ids.join() }),
    onRefused = tellInDialog,
  } = options
  const chosen = shallowRef<number[]>([])
  /** The last variant that the server has named. */
  const answered = shallowRef<{ ids: number[]; sku: DishSku; groupId?: number }>()

  /** Returns whether the variant has come; by default it is that of the first values. */
  async function choose(values = firstChoice(attributes())) {
    const all = attributes().flatMap(({ attrValList = [] }) => attrValList.map(({ id }) => id))
    const ids = all.filter(id => values.includes(id))
    chosen.value = ids
    try {
      const { sku, groupId } = await asUser(getSkuByAttrValId, query(ids))
      if (chosen.value === ids) answered.value = { ids, sku: needed(sku), groupId }
      return true
    } catch (problem) {
      if (problem instanceof Refused) onRefused(problem.message)
      return ignoreFailed(problem) ?? false
    }
  }

  /** False while the variant in sight is that of an earlier choice. */
  const isAnswered = computed(() => answered.value?.ids.join() === chosen.value.join())

  return { chosen, answered, isAnswered, choose }
}
