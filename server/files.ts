import type { AttachmentRecord } from '../src/commands/records'

export interface ServedFile {
  type: string
  body: Buffer | string
  /** Somebody has brought it: no browser may show it as a page of the app's address. */
  isUpload?: boolean
}

const files = new Map<string, ServedFile>()
const records = new Map<number, AttachmentRecord>()
let lastId = 7000

/** Reads the one file of a multipart body; undefined when it holds none. */
export function storeUpload(contentType: string, body: Buffer): AttachmentRecord | undefined {
  const boundary = /boundary="?([^";]+)/.exec(contentType)?.[1]
  if (!boundary) return undefined
  const text = body.toString('latin1')
  for (const part of text.split(`--${boundary}`)) {
    const split = part.indexOf('\r\n\r\n')
    const head = Buffer.from(part.slice(0, split), 'latin1').toString('utf8')
    if (split < 0 || !head.includes('name="attachments"')) continue
    const name = /filename="([^"]*)"/.exec(head)?.[1] ?? 'file'
    const content = Buffer.from(part.slice(split + 4, -2), 'latin1')
    return storeFile(name, /content-type: *([^\r\n]+)/i.exec(head)?.[1] ?? 'application/octet-stream', content, true)
  }
  return undefined
}

export function storeFile(name: string, type: string, body: Buffer | string, isUpload = false): AttachmentRecord {
  const id = ++lastId
  const path = `/files/${id}/${encodeURIComponent(name)}`
  files.set(`/files/${id}`, { type, body, isUpload })
  return know({ id, name, path, size: body.length })
}

/** Commands can name it from now on. */
export function know(record: AttachmentRecord): AttachmentRecord {
  records.set(record.id, record)
  return record
}

/** The stored files of a command, which names them by their ids, joined with ",". */
export const filesOf = (ids: string | number): AttachmentRecord[] =>
  String(ids)
    .split(',')
    .flatMap((id) => records.get(Number(id)) ?? [])

/** What a record holds where nobody has brought a photo yet. */
export const noPhoto: AttachmentRecord = { id: 0, name: '', path: '' }

export const findFile = (pathname: string): ServedFile | undefined => files.get(pathname.split('/').slice(0, 3).join('/'))
