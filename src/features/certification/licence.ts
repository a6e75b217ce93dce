// A company's licence, wherever it is asked for.
import type { AttachmentRecord } from '@/commands/records'

export type Photo = AttachmentRecord | null

export const idOf = (photo: Photo | undefined): number | '' => photo?.id ?? ''

/** A capital of 0 was not given, one below it not read. */
export const capitalOf = (capital: number | string | null | undefined): string => (Number(capital) > 0 ? String(capital) : '')
