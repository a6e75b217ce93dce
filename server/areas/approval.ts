import dayjs from 'dayjs'
import type { ShopAuditFlow } from '../../src/commands/approvalRecords'
import { Refusal, type Handlers } from '../handler'
import { pageOf } from '../records'

interface Approval extends ShopAuditFlow {
  /** Whose approval is asked for. */
  companyId: number
}

/** The newest first. */
export const approvals: Approval[] = []

export function askForApproval(companyId: number, auditType: number, flowCompanyName: string, details: object | null): Approval {
  const content = details && JSON.stringify(details)
  const approval = { id: approvals.length + 1, companyId, auditType, auditStatus: 0, createTime: Date.now(), flowCompanyName, content }
  approvals.unshift(approval)
  return approval
}

const follower = (flowCompanyName: string, applyUser: string, applyUserMobile: string) => ({ flowCompanyName, applyUser, applyUserMobile })

/** Hours ago, status, kind, company, details; the oldest first. */
const seeds: [number, number, number, string, object | null][] = [
  [690, 1, 0, '邯郸磁源废旧金属有限公司', follower('邯郸磁源废旧金属有限公司', '郭永胜', '13800001100')],
  [655, 1, 2, '苏州恒澄金属再生有限公司', null],
  [610, 2, 0, '廊坊永澄物资回收有限公司', follower('廊坊永澄物资回收有限公司', '冯秀云', '13800001130')],
  [530, 1, 1, '常州瑞丰废旧物资有限公司', { orderCode: 'DD2611218716', exeAmount: 3200, breachCompanyName: '常州瑞丰废旧物资有限公司', breachType: '未按合同约定发货', breachReson: '约定 11 月 18 日前发完，实际晚 4 天' }],
  [412, 1, 3, '无锡畅达货运有限公司', { orderCode: 'YD2611264402', exeAmount: 600, breachCompanyName: '无锡畅达货运有限公司', breachType: '其他' }],
  [365, 1, 0, '保定老赵头废钢加工厂', follower('保定老赵头废钢加工厂', '赵有田', '13800001120')],
  [300, 2, 1, '金坛区老周废钢经营部', { orderCode: 'DD2612018830', exeAmount: 15800, breachCompanyName: '金坛区老周废钢经营部', breachReson: '夹杂超标，现场已协商扣重，不再另计违约金' }],
  [122, 1, 0, '石家庄滹北再生资源有限公司', follower('石家庄滹北再生资源有限公司', '韩雪梅', '13800001090')],
  [47, 0, 2, '苏州恒澄金属再生有限公司', null],
  [26, 0, 3, '无锡畅达货运有限公司', { orderCode: 'YD2612214519', exeAmount: 999.5, breachCompanyName: '无锡畅达货运有限公司', breachType: '未按合同约定发货', breachReson: '车辆故障，货到恒澄料场晚 9 小时，卸货班组空等一个夜班' }],
  [9, 0, 1, '常州瑞丰废旧物资有限公司', { orderCode: 'DD2612228954', exeAmount: 26400, breachCompanyName: '常州瑞丰废旧物资有限公司', breachType: '未按合同约定发货', breachReson: '少发重型废钢 11 吨' }],
  [2, 0, 0, '苏州运河边再生资源有限公司', follower('苏州运河边再生资源有限公司', '徐志强', '13800001070')],
]
for (const [hours, auditStatus, auditType, company, details] of seeds) {
  const createTime = dayjs().subtract(hours, 'hour').valueOf()
  Object.assign(askForApproval(101, auditType, company, details), { createTime, auditStatus })
}

export const handlers: Handlers = {
  page_shop_flow({ auditStatus, ...page }, { companyId }) {
    const mine = approvals.filter(
      (one) => one.companyId === companyId && (auditStatus === -1 || (auditStatus === 0) === (one.auditStatus === 0)),
    )
    return pageOf(mine, page)
  },

  audit_operation({ id, auditStatus }, { companyId }) {
    const approval = approvals.find((one) => one.id === id && one.companyId === companyId)
    if (!approval) throw new Refusal('该申请不存在')
    if (approval.auditStatus !== 0) throw new Refusal('该申请已经审批')
    approval.auditStatus = auditStatus
    return true
  },
}
