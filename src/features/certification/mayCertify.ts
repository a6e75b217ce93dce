import { certify_check } from '@/commands/company'
import { withMask } from '@/shell/feedback'

/** May a company certify itself? Not while that is under review; where nothing is said of a review, there is none. */
export async function askToCertify() {
  const { data, mess } = await withMask(certify_check({ name: '', platType: 1 }))
  return { may: data?.result ?? true, id: data?.id, mess }
}

export const mayCertify = async (): Promise<boolean> => (await askToCertify()).may
