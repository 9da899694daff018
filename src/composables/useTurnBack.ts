import { watch } from 'vue'
import { type Failed, Refused } from '@/backend/reply'
import { toast, usePage } from '@/host'
import { useTimers } from './useTimers'

/** Toasts why a page has nothing to show, then closes it. */
function useTurnBack() {
  const page = usePage()
  const { after } = useTimers()

  return (reason = '') => {
    toast(reason, { mask: true, duration: 2000 })
    after(2000, () => page.close())
  }
}

/** Leaves the page when the server refuses what it is about; a lost answer can be asked for again. */
export function turnBackWhenRefused(reading: { failure?: Failed }) {
  const turnBack = useTurnBack()
  watch(
    () => reading.failure,
    failure => failure instanceof Refused && turnBack(failure.message),
  )
}
