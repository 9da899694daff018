import type { CapacitorConfig } from '@capacitor/cli'
import '@capacitor/splash-screen'

const config: CapacitorConfig = {
  appId: 'com.orvessa.shop',
  appName: 'Orvessa',
  webDir: process.env.WEB_BUNDLE ?? 'dist',
  backgroundColor: '#ffffff',
  // The phone's log would list the address of every call, and with it passwords, codes and the token.
  loggingBehavior: 'none',
  plugins: {
    // Requests go through the phone, since servers of apps need not welcome the web view's own.
    CapacitorHttp: { enabled: true },
    SplashScreen: { launchAutoHide: false },
    // The page reaches under the phone's bars, whose signs are dark in a phone's dark mode too.
    SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
  },
}

export default config
