import { onBeforeUnmount } from 'vue'

/** Timers that end with the page or component that started them. */
export function useTimers() {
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
    const timer = setTimeout(() => {
      running.delete(timer)
      return run()
    }, ms)
    return keep(timer)
  }

  function every(ms: number, run: () => unknown) {
    return keep(setInterval(run, ms))
  }

  return { after, every }
}
