import { computed, reactive, ref, watch } from 'vue'
import type { GoodsInfo, SkuInfo } from '@/backend/records/common/goods'
import { goodsKinds } from '@/backend/records/common/goodsCodes'
import { onEnter, onPullDown } from '@/host'
import { findVariant, firstChoice } from '@/pages/common/goods/variants'
import { figuresOf, groupFiguresOf } from './terms'

/** What the variant sheet is opened for. */
export type Purpose = 'select' | 'cart' | 'buy' | 'groupBuy' | 'sigleBuy'

/** The variant and the quantity that the user has chosen. Each show of the page starts with the first values. */
export function useChoice(info: () => GoodsInfo, groupRuns: () => boolean) {
  const purpose = ref<Purpose>()
  const picked = ref<number[]>()
  const quantity = ref(1)

  const attributes = computed(() =>
    info().goods.goodsKind === goodsKinds.neither ? undefined : info().keyList,
  )
  const ids = computed({
    get: () => picked.value ?? firstChoice(attributes.value),
    set: values => {
      picked.value = values
    },
  })
  const variant = computed(() =>
    info().goods.goodsKind === goodsKinds.neither ? undefined : findVariant(info().skuList, ids.value),
  )
  /** No variant has these values: the last one's prices stay in sight, but nothing can be bought. */
  const isMissing = computed(() => !variant.value && ids.value.length > 0)
  const priced = computed<SkuInfo | undefined>(last => (isMissing.value ? last : variant.value))

  const alone = computed(() => figuresOf(info(), priced.value))
  const inGroup = computed(() => groupFiguresOf(info(), priced.value))
  const figures = computed(() => (groupRuns() && purpose.value !== 'sigleBuy' ? inGroup.value : alone.value))
  const stock = computed(() => (isMissing.value ? 0 : (figures.value.stock ?? 0)))
  const tagList = computed(() => variant.value?.attrVal?.split('-').filter(Boolean) ?? [])

  watch(purpose, now => {
    if (now && now !== 'cart') quantity.value = 1
  })

  function startAnew() {
    purpose.value = undefined
    picked.value = undefined
    quantity.value = 1
  }
  onEnter(startAnew)
  onPullDown(startAnew)

  return reactive({ purpose, attributes, ids, quantity, variant, tagList, alone, inGroup, figures, stock })
}

export type Choice = ReturnType<typeof useChoice>
