import { percentOfFraction } from './resource'
import type { ResourceRecord } from '@/commands/marketRecords'
import { maySupply } from '@/composables/supplyConsent'
import { openPage } from '@/shell/stack'

/** "立即供货" on a card of the public lists, which give the tax rate as a fraction. */
export async function supplyFromCard({ id, companyId, companyName, taxRate }: ResourceRecord): Promise<void> {
  const buyer = { companyId: companyId ?? 0, companyName, taxRate: percentOfFraction(taxRate) }
  if (await maySupply(buyer)) await openPage('pages/ShopCenter/resourceSubmit', { id, type: 'list' })
}
