import { ref } from 'vue'

const slack = 8
const enough = 40

/** Follows a finger or a mouse sideways. `move` hears 1 after a drag to the left, and -1 after one to the right. */
export function useDrag(move: (by: number) => unknown) {
  const pulled = ref(0)
  let start: number | undefined
  let hasDragged = false

  function stop() {
    start = undefined
    pulled.value = 0
  }

  function release() {
    if (Math.abs(pulled.value) > enough) move(-Math.sign(pulled.value))
    stop()
  }

  const listeners = {
    onPointerdown({ clientX }: PointerEvent) {
      start = clientX
      hasDragged = false
    },
    onPointermove({ clientX }: PointerEvent) {
      if (start === undefined) return
      hasDragged ||= Math.abs(clientX - start) > slack
      if (hasDragged) pulled.value = clientX - start
    },
    onPointerup: release,
    onPointerleave: release,
    onPointercancel: stop,
    onDragstart: (event: Event) => event.preventDefault(),
    // A mouse ends its drag with a click, which must open nothing.
    onClickCapture(event: Event) {
      if (hasDragged) event.stopPropagation()
      hasDragged = false
    },
  }

  return { pulled, listeners }
}
