import { onBeforeUnmount, ref, watch } from 'vue'
import { prefersRest } from '@/platform/system'

const duration = 700

/** Runs up from 0 to a figure each time it changes; for users who prefer little motion it is there at once. */
export function useCountUp(figure: () => number) {
  const shown = ref(0)
  let frame = 0

  function run(target: number) {
    cancelAnimationFrame(frame)
    const start = performance.now()
    const step = (now: number) => {
      const left = Math.max(0, 1 - (now - start) / duration)
      shown.value = target * (1 - left ** 3)
      if (left) frame = requestAnimationFrame(step)
    }
    if (prefersRest()) shown.value = target
    else step(start)
  }

  watch(figure, run, { immediate: true })
  onBeforeUnmount(() => cancelAnimationFrame(frame))
  return shown
}
