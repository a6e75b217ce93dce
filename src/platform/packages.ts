import { onPhone } from './device'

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

export const openPackages = async (): Promise<Packages> =>
  (await (onPhone ? import('./phonePackages') : import('./browserPackages'))).packages
