import { watch } from 'vue'
import { Refused } from '@/backend/reply'
import { toast, usePage } from '@/host'
import type { Reading } from './useLoaded'
import { useTimers } from './useTimers'

/**
 * Says why the server refuses what a page is about, and closes the page. A lost answer can be asked for again, and a
 * page that has its data stays.
 */
export function turnBackWhenRefused(reading: Reading<unknown>) {
  const page = usePage()
  const { after } = useTimers()

  watch(
    () => reading.failure,
    failure => {
      if (!(failure instanceof Refused) || reading.answer) return
      page.isLeaving = true
      toast(failure.message, { mask: true, duration: 2000 })
      after(2000, page.close)
    },
  )
}
