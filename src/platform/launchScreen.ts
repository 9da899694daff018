import { SplashScreen } from '@capacitor/splash-screen'
import { isNative } from './system'

let shown = isNative

/** Takes the phone's launch screen away once there is a page to see. */
export function hideLaunchScreen() {
  if (shown) SplashScreen.hide()
  shown = false
}
