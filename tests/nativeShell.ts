import { readFileSync } from 'node:fs'

/** What runs inside the page before the app: the phone's side of the bridge, with a secure store that outlives a restart. */
function answerCalls(): void {
  interface Call {
    callbackId: string
    pluginId: string
    methodName: string
    options: {
      eventName?: string
      path: string
      prefixedKey: string
      data: string
      url: string
      headers: Record<string, string>
      body: string
    }
  }
  const store = JSON.parse(sessionStorage.getItem('secure store') ?? '{}') as Record<string, string>
  const listeners = new Map<string, string>()
  const shell = {
    calls: [] as string[],
    emit: (event: string, data: unknown) =>
      shell.Capacitor.fromNative({ callbackId: listeners.get(event), success: true, save: true, data }),
    androidBridge: {
      postMessage(text: string) {
        const { callbackId, pluginId, methodName, options } = JSON.parse(text) as Call
        const name = `${pluginId}.${options.eventName ?? methodName}`
        shell.calls.push(name)
        if (methodName === 'removeListener') return
        if (options.eventName) return void listeners.set(name, callbackId)
        // The camera is open until the app is closed.
        if (methodName === 'getPhoto') return
        if (methodName === 'post') {
          const { url, ...request } = options
          return void fetch(url, { method: 'POST', ...request }).then(async (reply) =>
            shell.Capacitor.fromNative({ callbackId, success: true, data: { status: reply.status, body: await reply.text() } }),
          )
        }
        if (methodName === 'stat' && !sessionStorage.getItem(options.path))
          return shell.Capacitor.fromNative({ callbackId, success: false, error: {} })
        if (methodName === 'writeFile') sessionStorage.setItem(options.path, options.data)
        if (methodName === 'internalSetItem') store[options.prefixedKey] = options.data
        if (methodName === 'internalClearItemsWithPrefix') Object.keys(store).forEach((key) => delete store[key])
        sessionStorage.setItem('secure store', JSON.stringify(store))
        const data = { camera: 'granted', index: 0, keys: Object.keys(store), data: store[options.prefixedKey] ?? null }
        shell.Capacitor.fromNative({ callbackId, success: true, data })
      },
    },
    Capacitor: {
      fromNative: (_: object) => {},
      PluginHeaders: Object.entries({
        // Its user takes the first entry: the camera.
        ActionSheet: ['showActions'],
        App: ['minimizeApp'],
        LiveUpdate: ['ready'],
        Camera: ['requestPermissions', 'getPhoto'],
        Filesystem: ['rmdir', 'stat', 'writeFile'],
        LocalNotifications: [],
        Network: [],
        PostOnce: ['post'],
        SecureStorage: [
          'internalSetItem',
          'internalGetItem',
          'internalRemoveItem',
          'internalClearItemsWithPrefix',
          'internalGetPrefixedKeys',
        ],
        SplashScreen: ['hide'],
        PushNotifications: ['requestPermissions', 'register'],
      }).map(([name, methods]) => ({
        name,
        methods: [{ name: 'addListener' }, { name: 'removeListener' }, ...methods.map((method) => ({ name: method, rtype: 'promise' }))],
      })),
    },
  }
  Object.assign(window, shell)
}

/** A script that makes a browser look like Android's web view to the app, with Capacitor's own bridge. */
export const nativeShell = `(${answerCalls})();${readFileSync('node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js', 'utf8')}`
