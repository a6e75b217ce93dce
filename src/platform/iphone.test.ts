// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { postOnce, TIME_OUT } from './network'
import { getClientId, listenForPush } from './push'

const post = vi.hoisted(() => vi.fn())
vi.mock('./device', () => ({ onPhone: true, platformName: 'ios' }))
vi.mock('@capacitor/core', () => ({ CapacitorHttp: { post }, registerPlugin: () => ({}) }))
vi.mock('@capacitor/local-notifications', () => ({ LocalNotifications: { addListener: async () => {} } }))
vi.mock('@capacitor/push-notifications', () => {
  let tellId = (_: { value: string }) => {}
  return {
    PushNotifications: {
      // Keeps the registration listener alone. It has to be added before `register` runs, or the
      // ID goes to the empty function above.
      addListener: async (event: string, listener: typeof tellId) => void (event === 'registration' && (tellId = listener)),
      register: async () => tellId({ value: 'ID' }),
      // The question stands until the user answers it.
      requestPermissions: () => new Promise(() => {}),
    },
  }
})

it('a command has ended when the app says that no reply came', async () => {
  post.mockResolvedValue({ status: 200, data: { code: 200 } })
  // The plugin hands over a parsed object, while callers of `postOnce` get the body as text again.
  expect(await postOnce('https://platform.example.com/platform/api', '{"command":"resource_submit"}')).toEqual({ status: 200, body: '{"code":200}' })
  const [{ data, connectTimeout }] = post.mock.lastCall!
  expect(data).toBe('{"command":"resource_submit"}')
  // The phone's own limit ends less than five seconds before the app's, so no request is still
  // under way when the app gives up.
  expect(connectTimeout).toBeGreaterThan(TIME_OUT - 5000)
  expect(connectTimeout).toBeLessThan(TIME_OUT)
})

it('who agreed to an earlier privacy policy is reached, before he has said whether messages may show', async () => {
  // Not the current version, but on iOS any stored consent counts.
  localStorage.setItem('consent', '0')
  // This would never return if it waited for the permission before it registered.
  await listenForPush(() => {})
  expect(await getClientId()).toBe('ID')
})
