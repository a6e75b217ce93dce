// The phone's secure store, Keychain or Keystore: read once, then written behind the app's back, in order.
import { KeychainAccess, SecureStorage } from '@aparajita/capacitor-secure-storage'
import { Directory, Encoding, Filesystem } from '@capacitor/filesystem'
import type { Texts } from './types'

/** It goes with the app. The system may clear the web view's own storage at any time, and nobody has left then. */
const mark = { path: 'installed', directory: Directory.Library }

const isInstalled = () =>
  Filesystem.stat(mark).then(
    () => true,
    () => false,
  )

export async function openSecureTexts(): Promise<Texts> {
  const texts = new Map<string, string>()
  let written = Promise.resolve()
  const write = (step: () => Promise<unknown>) => {
    written = written.then(step).then(
      () => {},
      () => console.error('The secure store did not take a change.'),
    )
  }

  await SecureStorage.setDefaultKeychainAccess(KeychainAccess.whenUnlockedThisDeviceOnly)
  // A Keychain outlives the app: what an earlier installation left is nobody's session.
  if (!(await isInstalled())) {
    write(() => SecureStorage.clear())
    write(() => Filesystem.writeFile({ ...mark, data: '1', encoding: Encoding.UTF8 }))
    await written
  }
  const keys = await SecureStorage.keys().catch(() => [])
  await Promise.all(
    keys.map(async (key) => {
      // A text whose key the phone has lost is no text any more.
      const text = await SecureStorage.getItem(key).catch(() => null)
      if (text !== null) texts.set(key, text)
    }),
  )

  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem(key, value) {
      texts.set(key, value)
      write(() => SecureStorage.setItem(key, value))
    },
    removeItem(key) {
      texts.delete(key)
      write(() => SecureStorage.removeItem(key))
    },
    clear() {
      texts.clear()
      write(() => SecureStorage.clear())
    },
  }
}
