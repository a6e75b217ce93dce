// Files that lay with an order and were taken over into a form about it.
import { logic_remove_order_files } from '@/commands/delivery'
import type { Uploads } from '@/composables/useUploads'

export const takenIds = ({ files }: Uploads): number[] => files.flatMap(({ isTaken, record }) => (isTaken && record ? record.id : []))

/** What the form says once it has been sent; the order gives up the files first. */
export async function afterTaking(orderId: number, files: Uploads, words: string): Promise<string> {
  const attachmentIds = takenIds(files).join(',')
  if (attachmentIds) await logic_remove_order_files({ id: orderId, attachmentIds }).catch(() => {})
  return words
}
