// Records that commands of several areas share, as the server sends them.

/** A page of a list, as most commands answer it. */
export interface RecordPage<Row> {
  list: Row[]
  isLastPage?: boolean
}

/** A stored file. Business records refer to it by its id. */
export interface AttachmentRecord {
  id: number
  name: string
  path: string
  compressPath?: string
  type?: string
  size?: number
}

/** Money, weights and counts come as numbers or as decimal texts. */
export type DecimalValue = number | string

/** The same, read and sent back as it came: "12.5000" stays that. A plain `string` beside `number` would become a number. */
export type DecimalAsSent = number | (string & {})

/** An address, in one text or in its parts. */
export type Place = string | string[] | null
