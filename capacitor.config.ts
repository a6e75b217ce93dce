import { existsSync } from 'node:fs'
import type { CapacitorConfig } from '@capacitor/cli'
import project from './package.json' with { type: 'json' }

/** The oldest Android web view that can run the app, by its Chromium's major version. */
export const OLDEST_WEB_VIEW = 85

/**
 * On Android the web view knows the position without Google's services, and Google's push client ends the app when its key
 * file is missing.
 */
const onAndroid = (name: string) =>
  name.includes('capacitor') &&
  name !== '@capacitor/geolocation' &&
  (name !== '@capacitor/push-notifications' || existsSync('phone/android/app/google-services.json'))

const config: CapacitorConfig = {
  appId: 'cn.qulan.app',
  appName: '渠岚',
  webDir: 'dist',
  // Its messages would carry tokens and passwords.
  loggingBehavior: 'none',
  android: {
    includePlugins: Object.keys(project.dependencies).filter(onAndroid),
    // The bundle is built for it; in an older one index.html says what to update.
    minWebViewVersion: OLDEST_WEB_VIEW,
  },
  plugins: {
    // Requests leave by the phone's own network stack: the platform server allows no other origin.
    CapacitorHttp: { enabled: true },
    SplashScreen: { launchAutoHide: false, launchFadeOutDuration: 200 },
    // A message that reaches the running app is shown by the app itself.
    PushNotifications: { presentationOptions: [] },
    LocalNotifications: { smallIcon: 'notification_icon' },
    LiveUpdate: { readyTimeout: 10_000, httpTimeout: 60_000, autoDeleteBundles: true, autoBlockRolledBackBundles: true },
  },
}

export default config
