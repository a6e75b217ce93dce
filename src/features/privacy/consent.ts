import { createApp } from 'vue'
import PrivacyPrompt from './PrivacyPrompt.vue'
import { closeSplash } from '@/platform/device'
import { writeConsent } from '@/platform/storage'

/** Asks before the app itself begins. Whoever refuses twice may still use it, and is asked again at the next start. */
export function askConsent(version: string): Promise<void> {
  return new Promise((resolve) => {
    const prompt = createApp(PrivacyPrompt, {
      onAnswer(agreed: boolean) {
        if (agreed) writeConsent(version)
        prompt.unmount()
        resolve()
      },
    })
    prompt.mount('#app')
    void closeSplash()
  })
}
