// An order keeps one page as its contract. The others stand among its files, where they are known by their names.
import { query_sys_attach_detail } from '@/commands/order'

/** Before the name of a page: people, too, call their files "contract". */
export const contractMark = (orderId: number): string => `contract-${orderId}-`

/** The files that either side has added to an order: further pages of its contract, and what else there is. */
export async function askOrderFiles(orderId: number) {
  const files = (await query_sys_attach_detail({ orderId, onlyOrder: true })).data?.orderAttachList.flat() ?? []
  const isPage = ({ name }: { name: string }) => name.startsWith(contractMark(orderId))
  return { data: { pages: files.filter(isPage), others: files.filter((file) => !isPage(file)) } }
}
