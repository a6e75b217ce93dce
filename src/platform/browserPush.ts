// For a browser that acts as a phone: the server sends its messages over a connection that stays open.
import { settings } from '@/util/settings'
import type { PushEvent, StartPush } from './types'

export const startPush: StartPush = async (listener) => {
  const id = Math.random().toString(36).slice(2)
  const source = new EventSource(`${settings.server}/push/${id}`)
  source.addEventListener('message', ({ data }) => listener(JSON.parse(data) as PushEvent))
  return id
}
