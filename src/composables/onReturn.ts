import { onScopeDispose } from 'vue'
import { onForeground } from '@/platform/foreground'
import { isOnTop } from '@/shell/page'

/** The user comes back to the page from outside the app, where something may have changed that it shows. */
export function onReturn(handler: () => unknown): void {
  const onTop = isOnTop()
  onScopeDispose(onForeground(() => onTop() && void handler()))
}
