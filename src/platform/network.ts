import { onPhone } from './device'

/** Every request, upload and download ends after this time. */
export const TIME_OUT = 60_000

export interface NetworkReply {
  status: number
  body: string
}

/** Rejects only when no reply came. */
async function send(url: string, options: RequestInit): Promise<NetworkReply> {
  const signal = AbortSignal.timeout(TIME_OUT)
  // A phone sends by its own network stack, which heeds no signal.
  const late = new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)))
  const reply = await Promise.race([fetch(url, { ...options, signal }), late])
  return { status: reply.status, body: await reply.text() }
}

export const getText = (url: string): Promise<NetworkReply> => send(url, {})

export const postJson = (url: string, data: unknown, headers: Record<string, string> = {}): Promise<NetworkReply> =>
  send(url, { method: 'POST', body: JSON.stringify(data), headers: { 'content-type': 'application/json', ...headers } })

export const postForm = (url: string, form: FormData, headers: Record<string, string>): Promise<NetworkReply> =>
  send(url, { method: 'POST', body: form, headers })

/** Tells of every change, and whether there is a connection now. */
export async function onNetworkChange(handler: (connected: boolean) => void): Promise<void> {
  if (onPhone) {
    const { Network } = await import('@capacitor/network')
    await Network.addListener('networkStatusChange', ({ connected }) => handler(connected))
  } else {
    addEventListener('online', () => handler(true))
    addEventListener('offline', () => handler(false))
  }
}
