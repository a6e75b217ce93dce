import { onPhone } from './device'

/** Every request and download ends after this time. */
export const TIME_OUT = 60_000

/** In bytes a millisecond. An upload gets its time at this pace, too: a phone's own network stack doesn't tell how far it is. */
const SLOWEST_UPLOAD = 8

export interface NetworkReply {
  status: number
  body: string
}

async function request(url: string, options: RequestInit): Promise<NetworkReply> {
  const reply = await fetch(url, options)
  return { status: reply.status, body: await reply.text() }
}

/**
 * Rejects when no reply came in time, or when nobody waits for it any more. A phone's own network stack heeds no signal, so
 * the clock runs here.
 */
function inTime(reply: Promise<NetworkReply>, limit = TIME_OUT, signal?: AbortSignal | null): Promise<NetworkReply> {
  let clock: ReturnType<typeof setTimeout>
  const late = new Promise<never>((_, reject) => {
    clock = setTimeout(() => reject(new Error('No reply')), limit)
    const takeBack = () => reject(new Error('Taken back'))
    if (signal?.aborted) takeBack()
    signal?.addEventListener('abort', takeBack)
  })
  return Promise.race([reply, late]).finally(() => clearTimeout(clock))
}

/** Whoever is told that no reply came may send again: by then this request has ended, too. */
function send(url: string, { signal, ...options }: RequestInit = {}, limit?: number): Promise<NetworkReply> {
  const end = new AbortController()
  return inTime(request(url, { ...options, signal: end.signal }), limit, signal).finally(() => end.abort())
}

export const getText = (url: string): Promise<NetworkReply> => send(url)

const json = (body: string, headers: Record<string, string> = {}) => ({
  method: 'POST',
  body,
  headers: { 'content-type': 'application/json', ...headers },
})

export const postJson = (url: string, body: string, headers?: Record<string, string>): Promise<NetworkReply> =>
  send(url, json(body, headers))

/** A server at another address than the web page would have to allow it, and without that takes no request at all. */
const toldToClose = (url: string): Record<string, string> =>
  new URL(url, location.href).origin === location.origin ? { 'x-connection': 'close' } : {}

/**
 * For what must not be done twice. Browsers send a POST again by themselves when a connection that they kept closes without a
 * reply. This one gets a new connection: without credentials it shares none with other requests, and the server is asked to
 * close it afterwards. Phones have ways of their own, which end just before the clock here.
 */
export async function postOnce(url: string, body: string, headers?: Record<string, string>): Promise<NetworkReply> {
  if (onPhone) return inTime((await import('./phonePost')).post({ url, ...json(body, headers), timeOut: TIME_OUT - 1000 }))
  return send(url, { ...json(body, { ...headers, ...toldToClose(url) }), credentials: 'omit' })
}

export function postForm(url: string, form: FormData, headers: Record<string, string>, signal?: AbortSignal): Promise<NetworkReply> {
  const size = [...form.values()].reduce((sum, value) => sum + (value instanceof Blob ? value.size : 0), 0)
  return send(url, { method: 'POST', body: form, headers, signal }, TIME_OUT + size / SLOWEST_UPLOAD)
}

/** Tells of every change, and whether there is a connection now, until the returned function is called. */
export function onNetworkChange(handler: (connected: boolean) => void): () => void {
  if (onPhone) {
    const listener = import('@capacitor/network').then(({ Network }) =>
      Network.addListener('networkStatusChange', ({ connected }) => handler(connected)),
    )
    return async () => (await listener).remove()
  }
  const report = () => handler(navigator.onLine)
  for (const event of ['online', 'offline']) addEventListener(event, report)
  return () => ['online', 'offline'].forEach((event) => removeEventListener(event, report))
}
