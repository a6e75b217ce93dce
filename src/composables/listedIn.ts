import { wasLost } from '@/commands/reply'
import { renewList } from '@/shell/stack'

/** What is saved is found in this list. Without a reply it may be there, too, and its user is told to look. */
export function listedIn<Reply>(list: Parameters<typeof renewList>[0], saved: Promise<Reply>): Promise<Reply> {
  const renew = () => void renewList(list)
  saved.then(renew, (failure) => wasLost(failure) && renew())
  return saved
}
