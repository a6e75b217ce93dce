// The companies that a demand or an auction is open to, when it is not for all.
import type { DemandSpecifyCompany } from '@/commands/freightRecords'

export const newMember = (): DemandSpecifyCompany => ({
  companyId: '',
  companyName: '',
  address: '',
  operator: '',
  operatorId: '',
  operatorMobile: '',
  businessScope: '',
})

/** Another company takes the place of the one before; none empties the row. */
export const takeCompany = (member: DemandSpecifyCompany, company: DemandSpecifyCompany | ''): void =>
  void Object.assign(member, newMember(), company && { ...company, operator: company.operator ?? '' })
