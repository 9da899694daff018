import { watch } from 'vue'
import { type Failed, Refused } from '@/backend/reply'
import { toast, usePage } from '@/host'
import { useTimers } from './useTimers'

/** Says why the server refuses what a page is about, and closes the page. A lost answer can be asked for again. */
export function turnBackWhenRefused(reading: { failure?: Failed }) {
  const page = usePage()
  const { after } = useTimers()

  watch(
    () => reading.failure,
    failure => {
      if (!(failure instanceof Refused)) return
      page.isLeaving = true
      toast(failure.message, { mask: true, duration: 2000 })
      after(2000, page.close)
    },
  )
}
