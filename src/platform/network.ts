/** Every request, upload and download ends after this time. */
export const TIME_OUT = 60_000

export interface NetworkReply {
  status: number
  body: string
}

/** Rejects only when no reply came. */
async function send(url: string, body: BodyInit, headers: Record<string, string>): Promise<NetworkReply> {
  const reply = await fetch(url, { method: 'POST', body, headers, signal: AbortSignal.timeout(TIME_OUT) })
  return { status: reply.status, body: await reply.text() }
}

export const postJson = (url: string, data: unknown, headers: Record<string, string>): Promise<NetworkReply> =>
  send(url, JSON.stringify(data), { 'content-type': 'application/json', ...headers })

export const postForm = send as (url: string, form: FormData, headers: Record<string, string>) => Promise<NetworkReply>

/** Tells of every change, and whether there is a connection now. */
export function onNetworkChange(handler: (connected: boolean) => void): void {
  addEventListener('online', () => handler(true))
  addEventListener('offline', () => handler(false))
}
