// What an opener asks the payment pages to pay: in memory, or in the address where the server or an older page wrote it.
import { onScopeDispose } from 'vue'
import { paymentDue } from '@/composables/bondPage'
import { readRecord, storage } from '@/platform/storage'
import { given, pagePath, pageQuery } from '@/shell/page'

interface Due {
  /** Fen. */
  amt: number
  resourceCodeList: string[]
  /** For several waybills: what each one asks for. */
  resourceCodeDTOList: Pick<Due, 'amt' | 'resourceCodeList'>[]
  orderId: number
}

type Written = { [Key in keyof Due | 'auctionSessionCode']?: unknown }

const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : value ? [value] : [])

const readShare = ({ amt, resourceCodeList, auctionSessionCode }: Written) => ({
  amt: Number(amt) || 0,
  resourceCodeList: list(resourceCodeList ?? auctionSessionCode).map(String),
})

function readText(text = ''): Written | undefined {
  try {
    const due: unknown = JSON.parse(text)
    return typeof due === 'object' && due !== null ? due : undefined
  } catch {
    return undefined
  }
}

/** What came in memory outlives a restart of the app, as long as its page has not been left. */
function keep(due: Written | undefined): Written | undefined {
  const key = `due:${pagePath()}`
  if (due) storage.set(key, JSON.stringify(due))
  onScopeDispose(() => storage.remove(key))
  return due ?? readRecord<Written>(key)
}

export function dueOfPage(): Due {
  const due = readText(pageQuery().info) ?? keep(given(paymentDue)) ?? {}
  return {
    ...readShare(due),
    resourceCodeDTOList: list(due.resourceCodeDTOList).map((share) => readShare(Object(share) as Written)),
    orderId: Number(due.orderId) || 0,
  }
}
