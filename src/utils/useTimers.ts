/*
 * Keeps the running timers in one set, so that those still in it can be cleared before the
 * component unmounts.
 */
import { onBeforeUnmount } from 'vue'

/** Timers that end with the page or component that started them. */
export function useTimers() {
  const running = new Set<ReturnType<typeof setTimeout>>()
  // `clearTimeout` ends intervals too, so both kinds can share the set.
  const stop = (timer: ReturnType<typeof setTimeout>) => {
    clearTimeout(timer)
    running.delete(timer)
  }
  // Vue ties this hook to the current component, so `useTimers` must be called during setup.
  onBeforeUnmount(() => running.forEach(stop))

  function after(ms: number, run: () => unknown) {
    const timer = setTimeout(() => {
      running.delete(timer)
      return run()
    }, ms)
    running.add(timer)
    return () => stop(timer)
  }

  function every(ms: number, run: () => unknown) {
    const timer = setInterval(run, ms)
    running.add(timer)
    return () => stop(timer)
  }

  return { after, every }
}
