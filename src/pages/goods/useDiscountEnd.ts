import type { GoodsRecord } from '@/backend/records/goods'
import { ask } from '@/host'
import { useCountdown } from '@/utils/useCountdown'

const discounted = 3

/** Tells the user when the discount of the goods ends, and then reads the goods again. */
export function useDiscountEnd(readAgain: () => unknown) {
  const countdown = useCountdown({
    async onEnd() {
      await ask({
        title: '温馨提示',
        text: '该商品限时折扣活动已结束',
        confirmText: '知道了',
        cancellable: false,
      })
      await readAgain()
    },
  })

  return function watchDiscount({ goodsType, endTimeStamp = 0 }: GoodsRecord) {
    countdown.stop()
    const seconds = Math.floor(endTimeStamp - Date.now() / 1000)
    if (goodsType === discounted && seconds >= 0) countdown.start(seconds)
  }
}
