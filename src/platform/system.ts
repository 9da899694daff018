import { Capacitor } from '@capacitor/core'

export const isNative = Capacitor.isNativePlatform()
export const isIos = Capacitor.getPlatform() === 'ios' || /iphone|ipad/i.test(navigator.userAgent)

export const prefersRest = () => matchMedia('(prefers-reduced-motion: reduce)').matches

/** The one reading of the bars at the top: the phone's status bar, and our own bar below it. */
export const barHeights = () => ({
  statusBar:
    Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--status-bar')) || 0,
  navigationBar: isIos ? 44 : 48,
})
