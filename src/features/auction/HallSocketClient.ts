import { settings } from '@/util/settings'

const LATE_AFTER = 3000
const PING_AFTER = 10_000
const GIVE_UP_AFTER = 17_000
/** After each failure twice as long, up to the longest, until the hall has spoken. */
const RECONNECT_AFTER = 500
const LONGEST_PAUSE = 30_000

/** As `crypto.randomUUID`, which older web views don't have. */
function randomUuid(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  bytes[6] = (bytes[6]! & 0x0f) | 0x40
  bytes[8] = (bytes[8]! & 0x3f) | 0x80
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}

interface Listener {
  /** From now on the hall tells what happens; what happened before has to be asked for. */
  open: () => void
  message: (text: string) => void
  /** It tells nothing: the line has closed, or is slow to open. */
  lost: () => void
}

/** Browsers complain of one that is hung up before it is through. */
function hangUp(socket: WebSocket): void {
  if (socket.readyState === 0) socket.addEventListener('open', () => socket.close())
  else socket.close()
}

/**
 * A page's line to the auction hall. After ten seconds of silence it asks whether anybody is there, after seventeen it hangs
 * up, and at once when the phone has lost its network. One that has closed opens anew, however often that takes: whoever
 * bids must not have to notice.
 */
export function HallSocketClient(sessionCode: string, page: Listener) {
  const address = `${settings.socket}/auction/hall?userId=${encodeURIComponent(sessionCode)}-${randomUuid()}`
  let socket: WebSocket | undefined
  let timers: ReturnType<typeof setTimeout>[] = []
  let failures = 0

  /** In the place of what was planned before. */
  function plan(...steps: [happen: () => void, after: number][]): void {
    timers.forEach(clearTimeout)
    timers = steps.map(([happen, after]) => setTimeout(happen, after))
  }

  function connect(): void {
    close()
    const line = (socket = new WebSocket(address))
    addEventListener('offline', reconnect)
    plan([page.lost, LATE_AFTER], [reconnect, GIVE_UP_AFTER])
    const listen = () => plan([() => line.send('ping'), PING_AFTER], [reconnect, GIVE_UP_AFTER])
    /** What a socket says that has been given up counts no more. */
    const on = <Type extends keyof WebSocketEventMap>(type: Type, handle: (event: WebSocketEventMap[Type]) => void) =>
      line.addEventListener(type, (event) => line === socket && handle(event))

    on('open', () => {
      listen()
      page.open()
    })
    on('message', ({ data }) => {
      listen()
      failures = 0
      if (data !== 'pong') page.message(String(data))
    })
    on('close', reconnect)
  }

  /** For good: no timer of it does anything afterwards. */
  function close(): void {
    removeEventListener('offline', reconnect)
    plan()
    if (socket) hangUp(socket)
    socket = undefined
  }

  function reconnect(): void {
    close()
    plan([connect, Math.min(RECONNECT_AFTER * 2 ** failures++, LONGEST_PAUSE)])
    page.lost()
  }

  return { connect, close }
}
