import { given, pageQuery, pageTitle } from '@/shell/page'
import type { PageKey } from '@/shell/stack'

/**
 * The record that the list handed to the form, which says by its title what it is for; absent when the form makes a new one.
 * After a reload the record is lost: then there is nothing to change, and nothing new to make either.
 */
export function recordToChange<Record>(key: PageKey<Record>, title: string): { stored: Record | undefined; isLost: boolean } {
  const stored = given(key)
  const isChange = pageQuery().id !== undefined
  if (isChange) pageTitle()(title)
  return { stored, isLost: isChange && !stored }
}
