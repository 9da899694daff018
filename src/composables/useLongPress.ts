import { onUnload } from '@/host'

/** Tells a long press on a row from a tap: `v-bind="pressOn(row)"`. The right mouse button counts as a long press. */
export function useLongPress<Row>(on: { tap(row: Row): unknown; hold(row: Row): unknown }) {
  let timer: ReturnType<typeof setTimeout>
  let held = false
  const letGo = () => clearTimeout(timer)

  function hold(row: Row) {
    letGo()
    held = true
    return on.hold(row)
  }

  onUnload(letGo)
  return (row: Row) => ({
    onPointerdown() {
      letGo()
      held = false
      timer = setTimeout(hold, 500, row)
    },
    onPointerup: letGo,
    onPointerleave: letGo,
    onPointercancel: letGo,
    onContextmenu(event: Event) {
      event.preventDefault()
      return hold(row)
    },
    onClick() {
      if (!held) return on.tap(row)
      held = false
    },
  })
}
