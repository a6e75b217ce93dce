import { onScopeDispose } from 'vue'
import { pageTexts } from '@/platform/storage'
import { given, pageAddress } from '@/shell/page'
import type { PageKey } from '@/shell/stack'
import { readUser } from '@/store/session'
import { readObject } from '@/util/json'

/**
 * A plain record that the page before sent in memory. It outlives a reload, as long as its page has not been left; an
 * address alone never brings it.
 */
export function keptGift<T extends object>(key: PageKey<T>): T | undefined {
  const gift = given(key)
  // Several people use one phone: each finds only his own.
  const name = [key.description, readUser().userId, pageAddress()].join()
  const texts = pageTexts()
  if (gift) texts.setItem(name, JSON.stringify(gift))
  onScopeDispose(() => texts.removeItem(name))
  return gift ?? readObject<T>(texts.getItem(name) ?? '')
}
