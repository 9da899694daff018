import { Capacitor } from '@capacitor/core'

export const isNative = Capacitor.isNativePlatform()
export const isIos = Capacitor.getPlatform() === 'ios' || /iphone|ipad/i.test(navigator.userAgent)

const rest = matchMedia('(prefers-reduced-motion: reduce)')
export const prefersRest = () => rest.matches

/** Runs something once the next frame is drawn, so that the answer to a tap doesn't wait for it. */
export const afterFrame = (run: () => void) => requestAnimationFrame(() => setTimeout(run))

/** The one reading of the bars at the top: the phone's status bar, and our own bar below it. */
export const barHeights = () => ({
  statusBar:
    Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--status-bar')) || 0,
  navigationBar: isIos ? 44 : 48,
})
