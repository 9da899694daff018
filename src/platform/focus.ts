/** The dialog or sheet that lies above all else. */
export const topPopup = () =>
  [...document.querySelectorAll<HTMLElement>('[role="dialog"]')].findLast(
    popup =>
      !popup.closest('[inert]:not([inert="false"]), .shade-leave-active') && popup.getClientRects().length,
  )

/** Puts the focus on the popup itself, not into a field, which would open the phone's keyboard. */
export function enterPopup() {
  const popup = topPopup()
  if (!popup || popup.contains(document.activeElement)) return
  if (!popup.hasAttribute('tabindex')) popup.tabIndex = -1
  popup.focus({ preventScroll: true })
}

/** Gives the focus back to what had it before. A field gets it only where no keyboard would open for it. */
export function returnFocus(to?: Element | null) {
  if (!(to instanceof HTMLElement) || !to.isConnected) return
  const isTyped = to.matches('input, textarea, [contenteditable]')
  if (!isTyped || matchMedia('(pointer: fine)').matches) to.focus({ preventScroll: true })
}
