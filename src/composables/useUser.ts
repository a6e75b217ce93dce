import { ref } from 'vue'
import { onShow } from '@/shell/page'
import { readUser } from '@/store/session'

/** Who is signed in, as other pages may have changed him meanwhile. */
export function useUser() {
  const user = ref(readUser())
  onShow(() => (user.value = readUser()))
  return user
}
