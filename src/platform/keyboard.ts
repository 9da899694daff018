import { isIos, isNative } from './system'

/** An iPhone's plug-in ends the page above the keyboard, as Android does, and leaves the rest to us. */
export async function followKeyboard() {
  if (!isNative || !isIos) return
  // The field that is written in may lie below the page's new end.
  addEventListener('resize', () => document.activeElement?.scrollIntoView({ block: 'nearest' }))
  // The bar with "done" stays, since number pads have no key that closes them.
  const { Keyboard } = await import('@capacitor/keyboard')
  await Keyboard.setAccessoryBarVisible({ isVisible: true })
}
