// The companies that a demand or an auction is open to, when it is not for all.
import type { DemandSpecifyCompany } from '@/commands/freightRecords'
import { patch } from '@/util/fields'

export const newMember = (): DemandSpecifyCompany => ({
  companyId: '',
  companyName: '',
  address: '',
  operator: '',
  operatorId: '',
  operatorMobile: '',
  businessScope: '',
})

/** Another company takes the place of the one before, with its contact if it has one; none empties the row. */
export function takeCompany(member: DemandSpecifyCompany, company: DemandSpecifyCompany | ''): void {
  const { companyId, companyName, address, businessScope, operator, operatorId, operatorMobile } = company || newMember()
  patch(member, { companyId, companyName, address, businessScope, operator: operator ?? '', operatorId, operatorMobile })
}
