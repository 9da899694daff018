/** How far a mouse may slip and still click. */
const slack = 10

/** Fields keep the mouse for themselves, to mark text in them. */
const fields = 'input, textarea, select, [contenteditable]'

/** Lets a mouse drag what follows a finger: a list that is pulled down, the wheels of a date, a row's buttons. */
export function dragByMouse() {
  let held: { target: Element; x: number; y: number; dragged: boolean } | undefined

  /** Browsers without a touchscreen may know no `TouchEvent`, so a plain event carries the finger. */
  function touch(type: string, { clientX, clientY }: PointerEvent) {
    if (!held) return
    const { target } = held
    const finger = { identifier: 0, target, clientX, clientY }
    const touches = type === 'touchend' ? [] : [finger]
    const event = new Event(type, { bubbles: true, cancelable: true })
    target.dispatchEvent(Object.assign(event, { touches, targetTouches: touches, changedTouches: [finger] }))
    if (!event.defaultPrevented) return
    // Something on the page follows the finger.
    held.dragged = true
    getSelection()?.removeAllRanges()
  }

  function press(event: PointerEvent) {
    const { target, pointerType, button, clientX: x, clientY: y } = event
    if (pointerType !== 'mouse' || button || !(target instanceof Element) || target.closest(fields)) return
    held = { target, x, y, dragged: false }
    touch('touchstart', event)
  }

  function move(event: PointerEvent) {
    if (!held) return
    if (!event.buttons) return release(event)
    held.dragged ||= Math.hypot(event.clientX - held.x, event.clientY - held.y) > slack
    touch('touchmove', event)
  }

  function release(event: PointerEvent) {
    touch('touchend', event)
    if (held?.dragged) {
      // The click that ends a drag comes at once, if at all.
      addEventListener('click', swallow, true)
      setTimeout(() => removeEventListener('click', swallow, true))
    }
    held = undefined
  }

  addEventListener('pointerdown', press)
  addEventListener('pointermove', move)
  addEventListener('pointerup', release)
  addEventListener('dragstart', event => held && event.preventDefault())
}

function swallow(click: Event) {
  click.stopPropagation()
  click.preventDefault()
}
