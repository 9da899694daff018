import type { Ref } from 'vue'
import { openOverlays } from '@/platform/overlay'

const near = 50
const pull = 40

/** Tells when the user comes to the end of a page, and each time they pull up a page that has no more to scroll. */
export function useReachBottom(body: Ref<HTMLElement | undefined>, run: () => unknown) {
  /** How long the page was when its end was reached; a longer one has a new end. */
  let reached: number | undefined
  let start: number | undefined

  const left = () =>
    body.value ? body.value.scrollHeight - body.value.scrollTop - body.value.clientHeight : near

  function scrolled() {
    const before = reached
    reached = left() < near ? body.value?.scrollHeight : undefined
    if (reached !== undefined && reached !== before) return run()
  }

  function touched({ touches: [touch] }: TouchEvent) {
    start = left() < 1 && !openOverlays() ? touch?.clientY : undefined
  }

  function released({ changedTouches: [touch] }: TouchEvent) {
    if (start !== undefined && touch && start - touch.clientY > pull) return run()
  }

  return { scrolled, touched, released }
}
