import { type Ref, ref } from 'vue'

const trigger = 56
const longest = 1000

/** Pulling a scrolled-up page down runs `run`; the indicator stays while it works, for a second at most. */
export function usePullDown(body: Ref<HTMLElement | undefined>, run: () => Promise<unknown>) {
  const distance = ref(0)
  const busy = ref(false)
  let start: number | undefined

  function touchStart({ touches: [touch] }: TouchEvent) {
    start = touch && !busy.value && (body.value?.scrollTop ?? 0) <= 0 ? touch.clientY : undefined
  }

  function touchMove(event: TouchEvent) {
    const [touch] = event.touches
    if (start === undefined || !touch) return
    distance.value = Math.min(96, Math.max(0, (touch.clientY - start) * 0.4))
    if (distance.value && event.cancelable) event.preventDefault()
  }

  async function touchEnd() {
    const pulled = distance.value >= trigger
    start = undefined
    distance.value = pulled ? trigger : 0
    if (!pulled) return
    busy.value = true
    try {
      await Promise.race([run(), new Promise(resolve => setTimeout(resolve, longest))])
    } finally {
      busy.value = false
      distance.value = 0
    }
  }

  return { distance, busy, touchStart, touchMove, touchEnd }
}
