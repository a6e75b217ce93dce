import { ref, type Ref } from 'vue'
import { getVersion } from '@/platform/device'
import { onShow } from '@/shell/page'

/** The installed version as pages show it; empty until it is known. */
export function useVersion(): Ref<string> {
  const version = ref('')
  onShow(async () => (version.value = `v${await getVersion()}`))
  return version
}
