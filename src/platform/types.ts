// What the parts of this folder hand one another.

/** Key-value texts that outlive the app's run. */
export interface Texts {
  getItem: (key: string) => string | null
  setItem: (key: string, value: string) => void
  removeItem: (key: string) => void
  clear: () => void
}

/** A picture on this phone. */
export interface Picture {
  /** Where it can be shown and read from, as long as the app runs. */
  url: string
  name: string
  /** Bytes. */
  size: number
  /** It shows nowhere, though its name may be a picture's. */
  isBroken?: boolean
}

/** New versions of the app: whole packages, kept as files until they are installed, and hot updates of its pages. */
export interface Packages {
  download: (url: string, name: string) => Promise<void>
  has: (name: string) => Promise<boolean>
  read: (name: string) => Promise<ArrayBuffer>
  remove: (name: string) => Promise<void>
  install: (name: string) => Promise<void>
  /** Fetches a hot update and sets it for the next start, if its SHA-256 digest is the given one. */
  installHot: (url: string, digest: string) => Promise<'installed' | 'refused' | 'unreachable'>
  restart: () => Promise<void>
}

/** A message of the push service, or a notification of the app's own that comes back, delivered or tapped. */
export interface PushEvent {
  payload?: unknown
  title?: string
  /** What the notification says. */
  content?: string
  /** There when Apple's service delivered the notification. */
  aps?: unknown
  /** The user has tapped it; else it has only arrived. */
  tapped?: boolean
}

export type PushListener = (event: PushEvent) => void

/** Begins to listen and gives the id by which the server reaches this device. */
export type StartPush = (listener: PushListener) => Promise<string>
