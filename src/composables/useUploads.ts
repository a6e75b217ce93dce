import { onScopeDispose, reactive } from 'vue'
import { chooseFile } from './pictures'
import { uploadFilePromise } from '@/commands/attachment'
import type { AttachmentRecord } from '@/commands/records'
import { fileAddress } from '@/platform/files'
import { photoList } from '@/util/files'

export interface UploadListItem {
  name: string
  /** Where it is shown from: this phone, or the server. No two entries share one. */
  url: string
  thumb: string
  /** Picked here, and so a picture whatever its name says. */
  type?: 'image'
  status: 'uploading' | 'failed' | 'success'
  /** Once stored. */
  record?: AttachmentRecord
  /** It lay with a record that gives it up. */
  isTaken?: true
}

interface UploadOptions {
  maxCount?: number
  maxMegabytes?: number
  /** With one that is too large, nothing of the pick is taken. */
  wholePick?: boolean
  /** The server makes a smaller copy for lists, too. */
  isCompress?: boolean
  /** What the user is told of a failure, in place of the usual words. */
  failure?: string
  /** Before the names under which they are stored, where others have to know them again. */
  prefix?: string
}

/** The files of one `<u-m-upload>`. A page with a list in every row makes one for every row. */
export interface Uploads {
  /** One that fails stays, marked, until the user sends it again or deletes it; nothing goes out before. */
  files: UploadListItem[]
  readonly maxCount: number
  /** What has been stored; only this counts. Others are on their way, or have failed: they stay when it is set. */
  list: AttachmentRecord[]
  toJSON: () => AttachmentRecord[]
  /** The ids of the stored files as commands want them, joined by ",". */
  readonly ids: string
  readonly running: boolean
  pick: () => Promise<void>
  remove: (file: UploadListItem) => void
  /** Sends a file again that has failed. */
  retry: (file: UploadListItem) => Promise<void>
}

export const toUploadItem = (record: AttachmentRecord): UploadListItem => ({
  name: record.name,
  url: fileAddress(record.path),
  thumb: fileAddress(record.compressPath || record.path),
  status: 'success',
  record,
})

export function useUploads({ maxCount = 9, maxMegabytes = 5, wholePick, isCompress, failure, prefix = '' }: UploadOptions = {}): Uploads {
  let gone = false
  onScopeDispose(() => (gone = true), true)

  async function pick(): Promise<void> {
    const pictures = await chooseFile(maxCount - uploads.files.length, maxMegabytes, wholePick)
    const added = pictures.map(({ name, url }) => reactive<UploadListItem>({ name, url, thumb: url, type: 'image', status: 'uploading' }))
    uploads.files = [...uploads.files, ...added]
    await send(...added)
  }

  async function send(...added: UploadListItem[]): Promise<void> {
    for (const file of added) {
      if (gone) return
      file.status = 'uploading'
      try {
        file.record = await uploadFilePromise({ url: file.url, name: prefix + file.name }, { isCompress, failure })
        file.status = 'success'
      } catch {
        file.status = 'failed'
      }
    }
  }

  const uploads: Uploads = reactive({
    files: [],
    maxCount,
    get list() {
      return uploads.files.flatMap(({ record }) => photoList(record))
    },
    set list(records) {
      const itemOf = (record: AttachmentRecord) => uploads.files.find((file) => file.record?.id === record.id) ?? toUploadItem(record)
      // Where there is room for one, the last one takes the place.
      uploads.files = [...(maxCount === 1 ? records.slice(-1) : records).map(itemOf), ...uploads.files.filter(({ record }) => !record)]
    },
    toJSON: () => uploads.list,
    get ids() {
      return uploads.list.map(({ id }) => id).join(',')
    },
    get running() {
      return uploads.files.some(({ status }) => status === 'uploading')
    },
    pick,
    remove: (file) => (uploads.files = uploads.files.filter((other) => other !== file)),
    retry: send,
  })
  return uploads
}
