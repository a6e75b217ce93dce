import { onBackKey, pageHold } from '@/shell/page'
import { switchTab } from '@/shell/stack'

/** After a login the page below is the login page: the way back leads to the personal tab, as soon as nothing is on its way. */
export function backToMy(): void {
  const held = pageHold()
  onBackKey(() => {
    if (!held.value) void switchTab('pages/Home/My')
    return true
  })
}
