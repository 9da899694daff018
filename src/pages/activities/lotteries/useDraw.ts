/*
 * Runs one draw through useWrite and steers the balls by its answer. The prize is known before the
 * balls begin to swirl; the swirling only delays the telling. The lottery is read again after the
 * user has closed the result, or at once when the draw has failed.
 */
import { beginLottery } from '@/backend/mall'
import type { DrawResult } from '@/backend/records/activities/lotteries'
import { NoAnswer } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { inform, onEnter, onPullDown } from '@/host'
import { asUser } from '@/session'
import { resultWords } from './lotteryWords'
import { useBalls } from './useBalls'

export const wonPrizes = { name: '抽奖兑换', path: '/packagesG/lotteryExchange/main' }

/** One draw, from the tap to its result. No call tells a result later, so one without an answer stays in doubt. */
export function useDraw(id: string, readAgain: () => unknown) {
  const { phase, swirl, wait, putBack } = useBalls()
  // Only a dropped ball is put back, so a pull during a draw does not stop the swirling.
  onEnter(putBack)
  onPullDown(putBack)

  const { act, busy } = useWrite({
    key: id,
    countsTwice: { kind: 'draw', name: '抽奖', records: wonPrizes },
    // An answer without a prize says nothing about the result, so it is treated like no answer and
    // not as a loss.
    async send() {
      const { prize } = await asUser(beginLottery, { id })
      if (!prize) throw new NoAnswer()
      return prize
    },
    // The order matters: reading again before the dialog closes would show new chances and winners
    // while the result is still untold.
    async sequel(prize: DrawResult) {
      await swirl(4000)
      await wait(1000)
      await inform({ ...resultWords(prize), confirmText: '我知道了' })
      readAgain()
    },
    failed: () => void readAgain(),
  })

  return { phase, busy, openLottery: act }
}
