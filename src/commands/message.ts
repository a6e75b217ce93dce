import { command, question } from './client'
import { asDeclared } from './declared'
import type { InboxMessage, TodoMessage } from './messageRecords'
import type { RecordPage } from './records'

export const count_un_read = question<void, number | null>('count_un_read')
/** `checkResult` 0: the page may not be opened, and `desc` says why. */
export const jump_check = question<{ msgId: number }, { checkResult: number; desc: string } | null>('jump_check')
/** `readType`: 0 the unread ones, 1 the read ones, 2 all. */
export const list_message = question<{ readType: number; pageNo: number; pageSize: number }, RecordPage<InboxMessage>>('list_message')
/** Marks a message read, or every one with -1, and gives the number of those that stay unread. */
export const read = command<{ msgId: number }, number | null>('read')

/** What a push service brings is read as a reply is. */
export const readTodoMessage = (record: object): TodoMessage => asDeclared<TodoMessage>(record)
