import { jump_check, list_message, read } from '@/commands/message'
import type { TodoMessage } from '@/commands/messageRecords'
import { setBadge } from '@/platform/push'
import { toast } from '@/shell/feedback'
import { goSomePage, openPage } from '@/shell/stack'
import { useAppStore } from '@/store'
import { messageTarget, type Opener } from './routes'

/** Marks a message read, or every one with -1. */
export async function setMsgRead(msgId: number): Promise<void> {
  const { data } = await read({ msgId })
  setBadge(data ?? 0)
}

/** Whoever can send a notification could write its address: a notification only says which message to look for. */
async function addressOf({ id, appJumpUrl }: TodoMessage, opener: Opener): Promise<string | null | undefined> {
  if (opener === 'inbox') return appJumpUrl
  const { data } = await list_message({ readType: 2, pageNo: 1, pageSize: 50 })
  return data?.list?.find((message) => message.id === id)?.appJumpUrl
}

/** Opens the page that a message leads to, unless the server refuses. */
export async function followMessage(message: TodoMessage, opener: Opener, wanted = () => true): Promise<void> {
  const { data } = await jump_check({ msgId: message.id })
  if (!wanted()) return
  if (data?.checkResult === 0) return toast(data.desc)
  if (message.jumpType === 'NEW') {
    const address = await addressOf(message, opener)
    if (!wanted()) return
    if (address) await goSomePage(`${address}${address.includes('?') ? '&' : '?'}activeTab=3`)
    // Older than what was looked through: the user finds it there.
    else if (opener === 'push') await openPage('pages/Home/MsgList')
    return
  }
  const target = messageTarget(message, opener, useAppStore().isLogisticsProvider)
  if (target) await openPage(...target)
}

/** A tap on a notification, or what opens without one. */
export function handleMsgClick(message: TodoMessage, wanted?: () => boolean): Promise<void> {
  if (message.readerStatus === 0) void setMsgRead(message.id)
  return followMessage(message, 'push', wanted)
}
