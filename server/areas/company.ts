/*
 * Answers look-ups about companies and the people in them from the shared company and member
 * lists. No handler here changes either list; each builds its answer fresh. A company that cannot
 * be found comes back as null or as no row, not as a refusal.
 */
import type { LicenceExpiry } from '../../src/commands/companyRecords'
import { companies, roleOf } from '../accounts'
import { accountOf } from '../bank'
import type { Handlers } from '../handler'
import { members } from '../members'
import { pageOf } from '../records'

/** By company. */
const licences: Record<number, LicenceExpiry> = {
  102: { type: '营业执照', expireDay: 0, day: 12 },
  103: { type: '再生资源回收备案', expireDay: 3, day: null },
}

export const handlers: Handlers = {
  // The bank id comes from the asking user's account and is laid over a copy of the company, so
  // the shared entry stays as it was.
  company_detail_no_auth(_, user) {
    const company = companies.find(({ id }) => id === user.companyId)
    return company ? { ...company, bankUserId: accountOf(user).bankUserId } : null
  },

  // A missing company id falls back to 0, which has no entry, so the answer is null, as for a
  // company without a notice.
  company_expire_message: (_, { companyId }) => licences[companyId ?? 0] ?? null,

  // Mobile and tax rate must both match exactly. A person who is a member of two companies gets
  // two rows, and a member whose company is not listed gets none.
  company_list: ({ mobile, taxRate }) =>
    members
      .filter((member) => member.mobile === mobile && member.taxRate === taxRate)
      .flatMap(({ companyId, userId, userName }) =>
        companies
          .filter(({ id }) => id === companyId)
          .map((company) => ({
            companyId: company.id,
            companyName: company.name,
            socialCreditCode: company.socialCreditCode,
            address: company.address,
            roleType: roleOf(company),
            userId,
            userName,
            mobile,
          })),
      ),

  user_page({ companyName, mobile = '', ...page }) {
    // Without a company name nobody is found. The mobile may be a fragment, and an empty one fits
    // everyone in that company.
    const found = members.filter((member) => companyName && member.companyName === companyName && member.mobile.includes(mobile))
    return pageOf(
      found.map(({ userId, userName, mobile }) => ({ id: userId, name: userName, mobile })),
      page,
    )
  },
}
