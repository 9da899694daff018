/** The two taps of a double tap lie this close together, in ms and in px. */
const within = 500
const near = 24

/** What a tap means: its button with its words, or else the very thing that was hit. */
function meaning(target: Element) {
  const thing = target.closest('button, a, label, [role="button"]') ?? target
  const words = thing.getAttribute('aria-label') ?? thing.textContent
  return { thing, words, keyboard: target.closest('[data-keyboard]') }
}

/**
 * Drops the second of two quick taps at one place when something else has come under the finger: the question that
 * the first tap opened, or the button that lay below a sheet. Taps on the same button, or beside it, all count.
 * So do taps from key to key within a `data-keyboard`, whose keys may change as one types.
 */
export function guardDoubleTaps() {
  let first: (ReturnType<typeof meaning> & { tap: MouseEvent; box: DOMRect }) | undefined

  function isStray(tap: MouseEvent, { thing, words, keyboard }: ReturnType<typeof meaning>) {
    if (!first || (first.thing === thing && first.words === words)) return false
    if (keyboard && keyboard === first.keyboard) return false
    const { clientX: x, clientY: y } = tap
    const { left, right, top, bottom } = first.box
    const after = tap.timeStamp - first.tap.timeStamp
    const distance = Math.hypot(x - first.tap.clientX, y - first.tap.clientY)
    // A label hands its tap on to its field at the same instant.
    return (
      after > 0 && after < within && distance < near && x >= left && x <= right && y >= top && y <= bottom
    )
  }

  function hear(tap: MouseEvent) {
    // No finger stands behind the clicks of a keyboard or a screen reader.
    if (!tap.detail || !(tap.target instanceof Element)) return
    const meant = meaning(tap.target)
    if (isStray(tap, meant)) {
      tap.stopPropagation()
      tap.preventDefault()
    } else first = { ...meant, tap, box: meant.thing.getBoundingClientRect() }
  }

  addEventListener('click', hear, true)
  return () => removeEventListener('click', hear, true)
}
