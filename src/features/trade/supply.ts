/*
 * Opens the supply form for a demand once maySupply allows it; otherwise no form opens, and any
 * message comes from that check.
 */
import { maySupply } from './supplyConsent'
import type { ResourceRecord } from '@/commands/marketRecords'
import { openPage } from '@/shell/stack'

/** "立即供货"; `type` is where it was tapped. */
export async function supply(demand: ResourceRecord, type: 'list' | 'detail'): Promise<void> {
  const { id, companyId, companyName, taxRate } = demand
  if (await maySupply({ companyId: companyId ?? 0, companyName, taxRate })) await openPage('pages/ShopCenter/resourceSubmit', { id, type })
}
