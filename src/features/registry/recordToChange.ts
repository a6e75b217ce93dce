import { keptGift } from '@/composables/keptGift'
import { pageQuery, pageTitle } from '@/shell/page'
import type { PageKey } from '@/shell/stack'

/**
 * The record that the list handed to the form, which says by its title what it is for; absent when the form makes a new one.
 * An address alone brings no record: then there is nothing to change, and nothing new to make either.
 */
export function recordToChange<Record extends object>(
  key: PageKey<Record>,
  title: string,
): { stored: Record | undefined; isLost: boolean } {
  const stored = keptGift(key)
  const isChange = pageQuery().id !== undefined
  if (isChange) pageTitle()(title)
  return { stored, isLost: isChange && !stored }
}
