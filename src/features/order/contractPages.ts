// An order keeps one page as its contract. The others stand among its files, where they are known by their names.
import { query_sys_attach_detail } from '@/commands/order'

export const CONTRACT_PAGE = 'contract-'

export const isContractPage = ({ name }: { name: string }): boolean => name.startsWith(CONTRACT_PAGE)

/** The files that either side has added to an order. */
export const askOrderFiles = async (orderId: number) => ({
  data: (await query_sys_attach_detail({ orderId, onlyOrder: true })).data?.orderAttachList.flat() ?? [],
})
