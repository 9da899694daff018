import { App } from '@capacitor/app'
import { isIos, isNative } from './system'

/** Hands the phone's way back to `press`: Android's back key, or a swipe from the left edge of an iPhone. */
export function onBackKey(press: () => boolean) {
  if (!isNative) return
  if (isIos) onEdgeSwipe(press)
  else App.addListener('backButton', () => press() || App.minimizeApp())
}

const edge = 24
const far = 64

function onEdgeSwipe(run: () => unknown) {
  let start: { x: number; y: number } | undefined
  addEventListener('touchstart', ({ touches: [touch] }) => {
    start = touch && touch.clientX < edge ? { x: touch.clientX, y: touch.clientY } : undefined
  })
  addEventListener('touchend', ({ changedTouches: [end] }) => {
    if (!start || !end) return
    const across = end.clientX - start.x
    if (across > far && across > 2 * Math.abs(end.clientY - start.y)) run()
  })
}
