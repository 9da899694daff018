import { onBeforeUnmount, ref } from 'vue'
import { useTimers } from './useTimers'

/**
 * Counts seconds down to 0 and ends a second later. It reads the clock at each tick, so a slow or sleeping timer
 * loses nothing, and it stops with the page or component that owns it.
 */
export function useCountdown({ onEnd }: { onEnd?: () => unknown } = {}) {
  const left = ref(0)
  const running = ref(false)
  const { every } = useTimers()
  let zero = 0
  let stopTicking = () => {}

  function start(seconds: number) {
    stop()
    left.value = seconds
    running.value = true
    zero = Date.now() + seconds * 1000
    stopTicking = every(1000, tick)
  }

  function tick() {
    const seconds = Math.round((zero - Date.now()) / 1000)
    left.value = Math.max(0, seconds)
    if (seconds >= 0) return
    stop()
    return onEnd?.()
  }

  function stop() {
    stopTicking()
    running.value = false
  }

  onBeforeUnmount(stop)
  return { left, running, start, stop }
}
