import { readJson } from './declared'
import type { AttachmentRecord } from './records'
import type { Picture } from '@/platform/types'
import { postForm } from '@/platform/network'
import { toast } from '@/shell/feedback'
import { readToken } from '@/store/session'
import { settings } from '@/util/settings'

/**
 * Stores a file; business commands then name it by its id. It rejects after the user has been told, as commands do, or when
 * he has taken the file back himself.
 */
export async function uploadFilePromise(file: Pick<Picture, 'url' | 'name'>, isCompress = false, signal?: AbortSignal): Promise<AttachmentRecord> {
  try {
    const form = new FormData()
    if (isCompress) form.append('isCompress', '1')
    form.append('attachments', await (await fetch(file.url)).blob(), file.name)
    const { status, body } = await postForm(`${settings.server}/platform/api/attachment`, form, { webToken: readToken() }, signal)
    const record = status === 200 && readJson<{ data?: AttachmentRecord[] }>(body).data?.[0]
    if (record) return record
  } catch {
    // No connection, or a reply that is none: told as any other failure.
  }
  if (!signal?.aborted) toast('上传失败')
  throw undefined
}
