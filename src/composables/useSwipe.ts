/** The width of the screen's edge, where a swipe means "back". */
const edge = 24
const least = 60

/** Returns listeners for `v-bind` that report a sideways swipe: 1 for next, -1 for previous. */
export function useSwipe(swiped: (step: 1 | -1) => unknown) {
  let start: Touch | undefined
  return {
    onTouchstartPassive({ touches }: TouchEvent) {
      start = touches.length === 1 ? touches[0] : undefined
    },
    onTouchend({ changedTouches: [end] }: TouchEvent) {
      const from = start
      start = undefined
      if (!from || !end || from.clientX < edge) return
      const across = end.clientX - from.clientX
      if (Math.abs(across) > Math.max(least, 2 * Math.abs(end.clientY - from.clientY)))
        swiped(across < 0 ? 1 : -1)
    },
  }
}
