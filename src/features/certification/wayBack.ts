import { backToForm, onBackKey, pageHold } from '@/shell/page'

/**
 * After a login the page below is the login page: the way back leads to the personal tab, or to the form that waits for the
 * certification, as soon as nothing is on its way.
 */
export function backToMy(): void {
  const held = pageHold()
  const back = backToForm()
  onBackKey(() => {
    if (!held.value) void back('pages/Home/My')
    return true
  })
}
