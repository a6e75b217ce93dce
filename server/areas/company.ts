import type { LicenceExpiry } from '../../src/commands/companyRecords'
import { companies } from '../accounts'
import { Answer, type Handlers } from '../handler'

/** By company. */
const licences: Record<number, LicenceExpiry> = {
  102: { type: '营业执照', expireDay: 0, day: 12 },
  103: { type: '再生资源回收备案', expireDay: 3, day: null },
}

export const handlers: Handlers = {
  company_detail_no_auth: (_, user) => companies.find(({ id }) => id === user.companyId) ?? null,

  company_expire_message: (_, { companyId }) => licences[companyId ?? 0] ?? null,

  certify_check(_, { companyId }) {
    // The dealer's application is with the platform's reviewers.
    const underReview = companyId === 103
    return new Answer({ result: !underReview, id: underReview ? null : companyId }, { mess: '' })
  },
}
