import { certify_check } from '@/commands/company'
import { withMask } from '@/shell/feedback'

/** Not while a company's certification is under review; where nothing is said of one, none is. */
export async function mayCertify(): Promise<boolean> {
  const { data } = await withMask(certify_check({ name: '', platType: 1 }))
  return data?.result ?? true
}
