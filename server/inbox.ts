// The messages that the platform writes to its members.
import type { InboxMessage } from '../src/commands/messageRecords'
import { toFixed } from '../src/util/numbers'
import type { Member } from './accounts'
import { CONTRACT_RECORDS } from './esign/documents'
import { members } from './members'
import { hasMenu } from './menus'
import { standsFor } from './parties'
import { HOUR, now } from './records'

const inboxes = new Map<number, InboxMessage[]>()

/** The newest first. */
export function inboxOf(userId: number): InboxMessage[] {
  const inbox = inboxes.get(userId) ?? []
  inboxes.set(userId, inbox)
  return inbox
}

export const findMessage = (id: number): InboxMessage | undefined => [...inboxes.values()].flat().find((message) => message.id === id)

export type News = Partial<InboxMessage> & Pick<InboxMessage, 'msgType' | 'jumpType'>

/** Why something was sent back. */
export const reasonFor = (reason: string): Pick<News, 'content'> => ({ content: JSON.stringify([{ key: '驳回原因', value: reason || '未填写' }]) })

/** What a message says of money that has moved. */
export const sumMoved = (amount: number): Pick<News, 'goodsAmount' | 'content'> => ({
  goodsAmount: amount,
  content: JSON.stringify([{ key: '金额', value: `${toFixed(amount)}元` }]),
})

/** What is older than a day and a half has been read. */
export function sendTo(userId: number, news: News): void {
  const inbox = inboxOf(userId)
  const updateTime = now()
  const message = { id: userId * 1000 + inbox.length, readerStatus: Date.now() - updateTime > 36 * HOUR ? 1 : 0, updateTime, ...news }
  const place = inbox.findIndex((older) => (older.updateTime ?? 0) <= updateTime)
  inbox.splice(place < 0 ? inbox.length : place, 0, message)
}

/** Only who may sign is told that something is to be signed. */
export const mayFollow = (member: Member, { appJumpUrl }: News): boolean => appJumpUrl !== CONTRACT_RECORDS || hasMenu(member, ['我的电子签章'])

/** Everybody reads it who stands for the party and has one of these menus. */
export function sendToAll(party: Parameters<typeof standsFor>[1], menus: readonly string[], news: News): void {
  for (const member of members) if (standsFor(member, party) && hasMenu(member, menus) && mayFollow(member, news)) sendTo(member.userId, news)
}
