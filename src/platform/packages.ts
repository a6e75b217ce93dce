import { onPhone } from './device'
import type { Packages } from './types'

export const openPackages = async (): Promise<Packages> =>
  (await (onPhone ? import('./phonePackages') : import('./browserPackages'))).packages
