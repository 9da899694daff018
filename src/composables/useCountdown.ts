import { onBeforeUnmount, ref } from 'vue'

/**
 * Counts seconds down to 0 and ends a second later. It reads the clock at each tick, so a slow or sleeping timer
 * loses nothing, and it stops with the page or component that owns it.
 */
export function useCountdown({ onEnd }: { onEnd?: () => unknown } = {}) {
  const left = ref(0)
  const running = ref(false)
  let zero = 0
  let timer: ReturnType<typeof setInterval>
  let closed = false

  function start(seconds: number) {
    stop()
    if (closed) return
    left.value = seconds
    running.value = true
    zero = Date.now() + seconds * 1000
    timer = setInterval(tick, 1000)
  }

  function tick() {
    const seconds = Math.round((zero - Date.now()) / 1000)
    left.value = Math.max(0, seconds)
    if (seconds >= 0) return
    stop()
    return onEnd?.()
  }

  function stop() {
    clearInterval(timer)
    running.value = false
  }

  onBeforeUnmount(() => {
    closed = true
    stop()
  })
  return { left, running, start, stop }
}
