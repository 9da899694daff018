import type { GoodsRecord } from '@/backend/records/common/goods'
import { goodsTypes } from '@/backend/records/common/goodsCodes'
import { useCountdown } from '@/composables/useCountdown'
import { inform, onShow, topPage, usePage } from '@/host'

export type Discounted = Pick<GoodsRecord, 'goodsType' | 'endTimeStamp'>

/**
 * Tells the user once when the discount of the goods ends, and then reads the goods again. `evenIfPast` also tells
 * of an end that had passed when they were read.
 */
export function useDiscountEnd(readAgain: () => unknown, { evenIfPast = false } = {}) {
  const page = usePage()
  let end: number | undefined
  let told: number | undefined
  /** Whether it has ended under another page. */
  let isUntold = false

  async function tell() {
    isUntold = false
    told = end
    await inform({ title: '温馨提示', text: '该商品限时折扣活动已结束', confirmText: '知道了' })
    await readAgain()
  }

  const countdown = useCountdown({
    onEnd() {
      if (topPage.value === page) return tell()
      isUntold = true
    },
  })
  onShow(() => (isUntold ? tell() : undefined))

  function watchDiscount({ goodsType, endTimeStamp = 0 }: Discounted) {
    countdown.stop()
    end = endTimeStamp
    const seconds = Math.floor(end - Date.now() / 1000)
    if (goodsType === goodsTypes.discounted && end !== told && (evenIfPast || seconds >= 0))
      countdown.start(Math.max(0, seconds))
  }

  return { watchDiscount, left: countdown.left }
}
