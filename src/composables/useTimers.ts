import { onBeforeUnmount } from 'vue'
import { isInterrupted, moveFrom, usePage } from '@/host'

/** Timers that end with the page or component that started them, and wait while its session has expired. */
export function useTimers() {
  const page = usePage()
  const running = new Set<ReturnType<typeof setTimeout>>()
  let closed = false
  const stop = (timer: ReturnType<typeof setTimeout>) => {
    clearTimeout(timer)
    running.delete(timer)
  }
  onBeforeUnmount(() => {
    closed = true
    running.forEach(stop)
  })

  /** A late answer may still ask for a timer when the page is gone. */
  function keep(timer: ReturnType<typeof setTimeout>) {
    running.add(timer)
    if (closed) stop(timer)
    return () => stop(timer)
  }

  function after(ms: number, run: () => unknown) {
    let stopNow = keep(setTimeout(go, ms))
    function go() {
      stopNow()
      if (!isInterrupted(page)) return moveFrom(page, run)
      stopNow = keep(setTimeout(go, 1000))
    }
    return () => stopNow()
  }

  function every(ms: number, run: () => unknown) {
    return keep(setInterval(() => (isInterrupted(page) ? undefined : run()), ms))
  }

  return { after, every }
}
