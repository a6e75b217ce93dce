import { postFile } from './client'
import { readJson } from './declared'
import type { AttachmentRecord } from './records'
import { hasExpired } from './reply'
import type { Picture } from '@/platform/types'
import { toast } from '@/shell/feedback'

interface UploadWishes {
  /** The server makes a smaller copy for lists, too. */
  isCompress?: boolean
  signal?: AbortSignal
  /** What the user is told where it fails. */
  failure?: string
}

/**
 * Stores a file; business commands then name it by its id. It rejects after the user has been told, as commands do, or when
 * he has taken the file back himself.
 */
export async function uploadFilePromise(
  file: Pick<Picture, 'url' | 'name'>,
  { isCompress, signal, failure: words = '上传失败' }: UploadWishes = {},
): Promise<AttachmentRecord> {
  try {
    const body = await postFile('attachment', { field: 'attachments', ...file }, isCompress ? { isCompress: '1' } : {}, signal)
    const record = readJson<{ data?: AttachmentRecord[] }>(body).data?.[0]
    if (record) return record
  } catch (failure) {
    if (hasExpired(failure)) throw failure
    // No connection, or a reply that is none: told as any other failure.
  }
  if (!signal?.aborted) toast(words)
  throw undefined
}
