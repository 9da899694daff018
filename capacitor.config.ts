import type { CapacitorConfig } from '@capacitor/cli'
import '@capacitor/keyboard'
import '@capacitor/splash-screen'
import { dependencies } from './package.json'

/** What Android's web view does well by itself. */
const forIphones = ['@capacitor/geolocation', '@capacitor/keyboard']
const plugins = Object.keys(dependencies).filter(name => name.startsWith('@capacitor'))

const config: CapacitorConfig = {
  appId: 'com.orvessa.shop',
  appName: 'Orvessa',
  webDir: process.env.WEB_BUNDLE ?? 'dist',
  backgroundColor: '#ffffff',
  // The phone's log would list the address of every call, and with it passwords, codes and the token.
  loggingBehavior: 'none',
  android: { includePlugins: plugins.filter(name => !forIphones.includes(name)) },
  plugins: {
    // Requests go through the phone, since servers of apps need not welcome the web view's own.
    CapacitorHttp: { enabled: true },
    Keyboard: { autoBackdropColor: 'auto' },
    SplashScreen: { launchAutoHide: false },
    // The page reaches under the phone's bars, whose signs are dark in a phone's dark mode too.
    SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
  },
}

export default config
