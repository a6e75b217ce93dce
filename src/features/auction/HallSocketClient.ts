import { settings } from '@/util/settings'

const LATE_AFTER = 3000
const PING_AFTER = 10_000
const GIVE_UP_AFTER = 17_000
/** After each failure twice as long, up to the longest, until a line has held for a while. */
const RECONNECT_AFTER = 500
const LONGEST_PAUSE = 30_000
const HOLDS_AFTER = 10_000
const PROVEN_AFTER = 500

/** As `crypto.randomUUID`, which older web views don't have. */
function randomUuid(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  bytes[6] = (bytes[6]! & 0x0f) | 0x40
  bytes[8] = (bytes[8]! & 0x3f) | 0x80
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}

interface Listener {
  /** From now on the hall tells what happens; what happened before has to be asked for. One that was lost must hold for a moment first. */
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
export class HallSocketClient {
  private readonly address: string
  private socket: WebSocket | undefined
  private readonly timers: Record<string, ReturnType<typeof setTimeout>> = {}
  private failures = 0

  constructor(
    sessionCode: string,
    private readonly page: Listener,
  ) {
    this.address = `${settings.socket}/auction/hall?userId=${encodeURIComponent(sessionCode)}-${randomUuid()}`
  }

  connect(): void {
    this.close()
    const socket = new WebSocket(this.address)
    this.socket = socket
    addEventListener('offline', this.lose)
    this.after(LATE_AFTER, 'ping', this.page.lost)
    this.after(GIVE_UP_AFTER, 'silence', this.lose)
    /** What a socket says that has been given up counts no more. */
    const on = <Type extends keyof WebSocketEventMap>(type: Type, handle: (event: WebSocketEventMap[Type]) => void) =>
      socket.addEventListener(type, (event) => socket === this.socket && handle(event))

    on('open', () => {
      this.heartBeat()
      this.after(HOLDS_AFTER, 'hold', () => (this.failures = 0))
      // A hall that takes lines and drops them is not asked each time for all that has happened.
      if (this.failures) this.after(PROVEN_AFTER, 'open', this.page.open)
      else this.page.open()
    })
    on('message', ({ data }) => {
      this.heartBeat()
      if (data !== 'pong') this.page.message(String(data))
    })
    on('close', this.lose)
  }

  /** For good: no timer of it does anything afterwards. */
  close(): void {
    removeEventListener('offline', this.lose)
    Object.values(this.timers).forEach(clearTimeout)
    if (this.socket) hangUp(this.socket)
    this.socket = undefined
  }

  private readonly lose = (): void => {
    this.close()
    this.after(Math.min(RECONNECT_AFTER * 2 ** this.failures++, LONGEST_PAUSE), 'reconnect', () => this.connect())
    this.page.lost()
  }

  private heartBeat(): void {
    this.after(PING_AFTER, 'ping', () => this.socket?.send('ping'))
    this.after(GIVE_UP_AFTER, 'silence', this.lose)
  }

  /** Each thing once, whatever was planned of it before. */
  private after(milliseconds: number, what: string, happen: () => unknown): void {
    clearTimeout(this.timers[what])
    this.timers[what] = setTimeout(happen, milliseconds)
  }
}
