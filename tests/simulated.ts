// What surrounds the app in a test in memory: the network with the stand-in server, the album, what comes into view.
import { IncomingMessage, ServerResponse } from 'node:http'
import { Socket } from 'node:net'
import { onTestFinished, vi } from 'vitest'
import type { CommandName, ReplyOf } from '../src/commands/catalogue'
import type { CommandReply } from '../src/commands/reply'

/** Until the test ends. Nothing here is a spy: the runner keeps those, with all that they know, for as long as it runs. */
export function replace<Owner extends object, Name extends keyof Owner>(owner: Owner, name: Name, value: Owner[Name]): void {
  const original = owner[name]
  owner[name] = value
  onTestFinished(() => void (owner[name] = original))
}

/** What the app watches for as long as it runs, it watches no longer than the test. */
export function forgetListeners(): void {
  const end = new AbortController()
  for (const target of [globalThis, document]) {
    const listen = target.addEventListener.bind(target)
    replace(
      target,
      'addEventListener',
      (type: string, listener: EventListenerOrEventListenerObject, options?: AddEventListenerOptions | boolean) =>
        listen(type, listener, { ...(typeof options === 'object' ? options : { capture: options }), signal: end.signal }),
    )
  }
  onTestFinished(() => end.abort())
}

/** Numbers as text, and nothing where there is nothing. */
const inTexts = (json: string): string =>
  JSON.stringify(JSON.parse(json, (_, value: unknown) => (typeof value === 'number' ? String(value) : (value ?? undefined))))

let writesTexts = false

/** The app's requests go to the stand-in's own entrance, as from its web server. */
export async function fakeNetwork(readPicture: (address: string) => File | undefined) {
  const { answer } = await import('../server/index')
  const sent: CommandName[] = []
  const bodies: Partial<Record<CommandName, string>> = {}
  const disturbed = new Map<string, object | null>()
  const held = new Map<string, Promise<void>>()
  const lost = new Set<CommandName>()
  let underWay = 0
  writesTexts = false

  async function reply(request: Request): Promise<Response> {
    const message = new IncomingMessage(new Socket())
    message.method = request.method
    message.url = request.url.slice(location.origin.length)
    message.headers.host = location.host
    request.headers.forEach((value, name) => (message.headers[name.toLowerCase()] = value))
    message.push(Buffer.from(await request.arrayBuffer()))
    message.push(null)
    const response = new ServerResponse(message)
    return new Promise((resolve, reject) => {
      response.end = (body?: unknown) => {
        resolve(new Response(body as BodyInit, { status: response.statusCode }))
        return response
      }
      answer(message, response, () => resolve(new Response('', { status: 404 }))).catch(reject)
    })
  }

  // What is asked for when the test has ended, such as a part of the app that was about to open, gets no answer.
  onTestFinished(() => void (globalThis.fetch = () => new Promise(() => {})))
  vi.stubGlobal('fetch', async (address: string, options?: RequestInit) => {
    const picture = readPicture(address)
    // The simulated form forgets the name of what is no file.
    if (picture) return { blob: () => picture }
    const command = /"command":"(\w+)"/.exec(String(options?.body))?.[1] as CommandName
    if (command) {
      sent.push(command)
      bodies[command] = String(options?.body)
    }
    const asked = command ?? address.split('/').at(-1)!
    if (disturbed.has(asked)) {
      const instead = disturbed.get(asked)
      if (!instead) throw new TypeError('Failed to fetch')
      return Response.json(instead)
    }
    underWay += 1
    let answered: Response
    try {
      answered = await reply(new Request(new URL(address, location.href), options))
    } finally {
      // By then the app has read it.
      setImmediate(() => (underWay -= 1))
    }
    await held.get(asked)
    if (lost.delete(command)) throw new TypeError('Failed to fetch')
    return writesTexts && command ? new Response(inTexts(await answered.text()), answered) : answered
  })

  return {
    sent,
    bodies,
    isBusy: () => underWay > 0,
    holds: () => held.size > 0,
    lose: (command: CommandName) => void lost.add(command),
    writeTexts: () => void (writesTexts = true),

    hold(command: CommandName | 'attachment'): () => void {
      let letGo = () => {}
      held.set(command, new Promise((resolve) => (letGo = resolve)))
      return () => {
        held.delete(command)
        letGo()
      }
    },

    disturb<Name extends CommandName | 'attachment'>(
      command: Name,
      reply: Partial<CommandReply<Name extends CommandName ? ReplyOf<Name> : never>> | null = null,
    ): () => void {
      disturbed.set(command, reply)
      return () => void disturbed.delete(command)
    },
  }
}

/** Answers a file input with the pictures that the test has laid out. */
export function fakeAlbum() {
  const addresses = new Map<string, File>()
  const album = { pictures: [] as File[], read: (address: string) => addresses.get(address) }
  replace(URL, 'createObjectURL', (file) => {
    const address = `blob:${addresses.size}`
    addresses.set(address, file as File)
    return address
  })
  const { click } = HTMLInputElement.prototype
  replace(HTMLInputElement.prototype, 'click', function (this: HTMLInputElement) {
    if (this.type !== 'file') return click.call(this)
    Object.defineProperty(this, 'files', { value: album.pictures.splice(0) })
    this.dispatchEvent(new Event('change'))
  })
  return album
}

/** A document without a layout: what is watched comes into view when the test scrolls there. */
export function fakeView() {
  const watches = new Map<Element, (entries: object[]) => void>()
  class Watch {
    constructor(readonly report: (entries: object[]) => void) {}
    observe = (element: Element) => void watches.set(element, this.report)
    unobserve = (element: Element) => void watches.delete(element)
    disconnect = () => watches.forEach((report, element) => report === this.report && watches.delete(element))
  }
  vi.stubGlobal('IntersectionObserver', Watch)
  return {
    show(isShown: (element: Element) => boolean) {
      Array.from(watches).forEach(([target, report]) => isShown(target) && report([{ target, isIntersecting: true }]))
    },
  }
}

/** Lines to the auction hall, without a network between. */
export async function fakeLines() {
  const { enterHall } = await import('../server/index')
  const lines = new Set<Line>()
  class Line extends EventTarget {
    private visit: ReturnType<typeof enterHall>
    constructor(address: string) {
      super()
      lines.add(this)
      queueMicrotask(() => {
        if (!lines.has(this)) return
        const say = (text: string) => {
          const data = writesTexts && text.startsWith('{') ? inTexts(text) : text
          return lines.has(this) && this.dispatchEvent(new MessageEvent('message', { data }))
        }
        this.visit = enterHall(new URL(address).searchParams.get('userId') ?? '', say)
        this.dispatchEvent(new Event('open'))
      })
    }
    send = (text: string) => this.visit?.hear(text)
    close(): void {
      if (!lines.delete(this)) return
      this.visit?.leave()
      this.dispatchEvent(new Event('close'))
    }
  }
  vi.stubGlobal('WebSocket', Line)
  const cut = () => lines.forEach((line) => line.close())
  onTestFinished(cut)
  return { cut }
}
