import { toast, usePage } from '@/host'
import { useTimers } from './useTimers'

/** Tells why a page has nothing to show, and leaves it when that has been read. */
export function useTurnBack() {
  const page = usePage()
  const { after } = useTimers()

  return (reason = '') => {
    toast(reason, { mask: true, duration: 2000 })
    after(2000, () => page.close())
  }
}
