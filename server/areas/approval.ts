/*
 * Shows a company the requests it has to approve and takes its decisions. Loading the module fills
 * the shared list with some past requests for company 101, so the page is not empty at the start.
 * A decision goes through answer, which runs what the request brought along and then records the
 * status.
 */
import { answer, approvals, askForApproval } from '../approvals'
import { Refusal, type Handlers } from '../handler'
import { at, HOUR, pageOf } from '../records'
import { returnDeposit } from '../shops'
import { AUDIT, REVIEW } from '../../src/util/statuses'

const follower = (flowCompanyName: string, applyUser: string, applyUserMobile: string) => ({ flowCompanyName, applyUser, applyUserMobile })

/** Hours ago, status, kind, company, details; the oldest first. */
const seeds: [number, number, number, string, object | null][] = [
  [690, 1, 0, '邯郸磁源废旧金属有限公司', follower('邯郸磁源废旧金属有限公司', '郭永胜', '13800001100')],
  [655, 1, 2, '苏州恒澄金属再生有限公司', null],
  [610, 2, 0, '廊坊永澄物资回收有限公司', follower('廊坊永澄物资回收有限公司', '冯秀云', '13800001130')],
  [412, 1, 3, '无锡畅达货运有限公司', { orderCode: 'YD2611264402', exeAmount: 600, breachCompanyName: '无锡畅达货运有限公司', breachType: '其他' }],
  [365, 1, 0, '保定老赵头废钢加工厂', follower('保定老赵头废钢加工厂', '赵有田', '13800001120')],
  [122, 1, 0, '石家庄滹北再生资源有限公司', follower('石家庄滹北再生资源有限公司', '韩雪梅', '13800001090')],
  [47, 0, 2, '苏州恒澄金属再生有限公司', null],
  [2, 0, 0, '苏州运河边再生资源有限公司', follower('苏州运河边再生资源有限公司', '徐志强', '13800001070')],
]
// askForApproval stamps the current time and always opens a request. Running it inside at dates it
// back by the given hours, and the status is set afterwards for those already decided.
for (const [hours, auditStatus, auditType, flowCompanyName, details] of seeds) {
  at(Date.now() - hours * HOUR, () => askForApproval({ companyId: 101, auditType, flowCompanyName }, details)).auditStatus = auditStatus
}

export const handlers: Handlers = {
  page_shop_flow({ auditStatus, ...page }, { companyId }) {
    // There are only two groups besides -1, which shows all: open ones, and decided ones. Asking
    // for accepted requests therefore also returns the rejected ones.
    const mine = approvals.filter((one) => one.companyId === companyId && (auditStatus === -1 || (auditStatus === REVIEW.open) === (one.auditStatus === REVIEW.open)))
    return pageOf(mine, page)
  },

  audit_operation({ id, auditStatus, auditType }, member) {
    // Id, kind and company must all match, so another company's request looks as if it did not
    // exist.
    const approval = approvals.find((one) => one.id === id && one.auditType === auditType && one.companyId === member.companyId)
    if (!approval) throw new Refusal('该申请不存在')
    if (approval.auditStatus !== REVIEW.open) throw new Refusal('该申请已经审批')
    // Any status other than accepted counts as a rejection. If what the request triggers throws,
    // its status is not reached and it stays open.
    answer(approval, auditStatus === REVIEW.accepted, member)
    if (approval.auditType === AUDIT.depositReturn && auditStatus === REVIEW.accepted) returnDeposit(member)
  },
}
