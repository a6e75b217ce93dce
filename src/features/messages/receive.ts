import { readTodoMessage } from '@/commands/message'
import type { TodoMessage } from '@/commands/messageRecords'
import { platformName, type PlatformName } from '@/platform/device'
import { notify } from '@/platform/push'
import type { PushEvent } from '@/platform/types'
import { currentQuestions, withMask } from '@/shell/feedback'
import { isEngaged, topPage } from '@/shell/stack'
import { readToken } from '@/store/session'
import { parse } from '@/util/json'
import { handleMsgClick } from './open'

/** The push services wrap records in one another, some of them as JSON text. */
function unwrap(value: unknown): Record<string, unknown> | undefined {
  const record = typeof value === 'string' ? parse(value) : value
  return typeof record === 'object' && record !== null ? { ...record } : undefined
}

interface Arrival {
  message: TodoMessage
  /** The user has not seen it yet: it shows as a notification before it opens anything. */
  unseen: boolean
}

export function readArrival({ payload, aps }: PushEvent, platform: PlatformName): Arrival | undefined {
  const record = unwrap(payload)
  const isOwn = record?.isLocalMSG === true
  const message = isOwn ? record : unwrap(record?.todoMessage)
  if (!message?.id) return undefined
  return { message: readTodoMessage(message), unseen: platform === 'ios' && !isOwn && !aps }
}

/** The rest of what he types would go nowhere. */
const isTyping = (): boolean => document.activeElement?.matches('input:not([readonly]), textarea') ?? false

/**
 * On Android a message opens its page as it comes; on iOS one that reaches the running app waits as a notification. So does any
 * that would lead the user away from a bid, a payment or a form.
 */
async function receive(event: PushEvent): Promise<void> {
  const arrival = readArrival(event, platformName)
  // A message is somebody's: without a session it says nothing to whoever holds the phone.
  if (!arrival || !readToken()) return
  const { message, unseen } = arrival
  const wait = () => notify(event.title || '渠岚', event.content ?? '', { ...message, isLocalMSG: true })
  if (unseen) return wait()

  function mayOpen(): boolean {
    const isFree = event.tapped || !(isTyping() || currentQuestions.value.length || (topPage.value && isEngaged(topPage.value)))
    // The app's own notification stands already.
    if (!isFree && !('isLocalMSG' in message)) void wait()
    return isFree
  }
  await new Promise((resolve) => setTimeout(resolve, 200))
  // A tap may have started the app: its first page still decides where the user begins.
  await topPage.value?.built
  if (!mayOpen()) return
  const opening = handleMsgClick(message, mayOpen)
  // What only arrives must not stop the user in his work.
  await (event.tapped ? withMask(opening) : opening)
}

let before: Promise<void> = Promise.resolve()

/** What arrives together opens in its order, one on top of the other; who taps a message waits for none. */
export function handlePushMsg(event: PushEvent): Promise<void> {
  if (event.tapped) return receive(event)
  const turn = before.then(() => receive(event))
  before = turn.catch(() => {})
  return turn
}
