import { onScopeDispose } from 'vue'
import { readRecord, storage } from '@/platform/storage'
import { given, pageAddress } from '@/shell/page'
import type { PageKey } from '@/shell/stack'
import { readUser } from '@/store/session'

/**
 * A plain record that the page before sent in memory. It outlives a reload, as long as its page has not been left; an
 * address alone never brings it.
 */
export function keptGift<T extends object>(key: PageKey<T>): T | undefined {
  const gift = given(key)
  // Several people use one phone: each finds only his own.
  const name = [key.description, readUser().userId, pageAddress()].join()
  if (gift) storage.set(name, JSON.stringify(gift))
  onScopeDispose(() => storage.remove(name))
  return gift ?? readRecord<T>(name)
}
