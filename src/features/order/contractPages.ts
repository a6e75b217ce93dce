// A contract keeps one page. The others stand among the files of its order or transport; an order's are known by their names.
import { query_sys_attach_detail } from '@/commands/order'
import { wasRefused } from '@/commands/reply'

/** Before the name of a page: people, too, call their files "contract". */
export const contractMark = (orderId: number): string => `contract-${orderId}-`

/** The files that either side has added to an order: further pages of its contract, and what else there is. */
export async function askOrderFiles(orderId: number) {
  const files = (await query_sys_attach_detail({ orderId, onlyOrder: true })).data?.orderAttachList.flat() ?? []
  const isPage = ({ name }: { name: string }) => name.startsWith(contractMark(orderId))
  return { data: { pages: files.filter(isPage), others: files.filter((file) => !isPage(file)) } }
}

interface ContractRoad {
  /** Several ids are joined by ",". */
  add: (ids: string) => Promise<unknown>
  remove: (id: number) => Promise<unknown>
  send: (first: number) => Promise<unknown>
}

/** Sends a contract's further pages, then its first. Where the server refuses it, they are taken back. */
export function contractSender({ add, remove, send }: ContractRoad) {
  let sent: readonly number[] = []
  /** The pages that are `there` by now aren't added again. Who may not see them goes by what he has sent himself. */
  return async ([first, ...further]: readonly number[], there = sent): Promise<void> => {
    const added = further.filter((id) => !there.includes(id))
    if (added.length) await add(added.join(','))
    sent = [...there, ...added]
    try {
      await send(first!)
    } catch (failure) {
      if (wasRefused(failure)) {
        for (const id of added) await remove(id)
        sent = there
      }
      throw failure
    }
  }
}
