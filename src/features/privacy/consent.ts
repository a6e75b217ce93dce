import { createApp } from 'vue'
import PrivacyPrompt from './PrivacyPrompt.vue'
import { closeSplash } from '@/platform/device'
import { giveConsent } from '@/platform/consent'

/** Asks before the app itself begins. Whoever refuses twice may still use it, and is asked again at the next start. */
export function askConsent(): Promise<void> {
  return new Promise((resolve) => {
    const prompt = createApp(PrivacyPrompt, {
      onAnswer(agreed: boolean) {
        if (agreed) giveConsent()
        prompt.unmount()
        resolve()
      },
    })
    prompt.mount('#app')
    void closeSplash()
  })
}
