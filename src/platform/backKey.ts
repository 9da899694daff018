import { App } from '@capacitor/app'
import { isNative } from './system'

/** Hands Android's back key to `press`; where that has no use for it, the app steps into the background. */
export function onBackKey(press: () => boolean) {
  if (isNative) App.addListener('backButton', () => press() || App.minimizeApp())
}
