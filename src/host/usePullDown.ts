/*
 * Turns touches on a page's body into a pull distance and a busy flag. A touch that begins at the
 * top sets `start`, moves turn the way from there into `distance`, and the release either runs the
 * refresh or lets the indicator fall back.
 */
import { type Ref, ref } from 'vue'
import { openOverlays } from '@/platform/overlay'

const slack = 10
const trigger = 56
const longest = 1000

/** Pulling a scrolled-up page down runs `run`; the indicator stays while it works, for a second at most. */
export function usePullDown(body: Ref<HTMLElement | undefined>, run: () => Promise<unknown>) {
  const distance = ref(0)
  const busy = ref(false)
  let start: { x: number; y: number } | undefined

  function touchStart({ touches: [touch] }: TouchEvent) {
    const atRest = !busy.value && !openOverlays() && (body.value?.scrollTop ?? 0) <= 0
    start = touch && atRest ? { x: touch.clientX, y: touch.clientY } : undefined
  }

  function touchMove(event: TouchEvent) {
    const [touch] = event.touches
    if (!start || !touch) return
    const down = touch.clientY - start.y
    const across = Math.abs(touch.clientX - start.x)
    // What begins sideways is a swipe of something on the page.
    if (!distance.value && across > Math.max(down, slack)) start = undefined
    else distance.value = Math.min(96, Math.max(0, (down - slack) * 0.4))
    if (distance.value && event.cancelable) event.preventDefault()
  }

  async function touchEnd() {
    if (!start) return
    start = undefined
    // Only 0.4 of the way beyond the slack counts, so 56 takes a pull of 150 pixels: (150 - 10) *
    // 0.4.
    const pulled = distance.value >= trigger
    distance.value = pulled ? trigger : 0
    if (!pulled) return
    busy.value = true
    try {
      // The race ends the wait, not the work: a slower `run` goes on after the indicator has gone.
      await Promise.race([run(), new Promise(resolve => setTimeout(resolve, longest))])
    } finally {
      busy.value = false
      distance.value = 0
    }
  }

  return { distance, busy, touchStart, touchMove, touchEnd }
}
