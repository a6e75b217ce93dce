// What the shipper can do with a waybill.
import { dlvy_finish, dlvy_revoke_finish, revoke_bill } from '@/commands/waybill'
import { may, type StepTable } from '@/composables/useDeeds'
import {
  all,
  at,
  close,
  contracted,
  decides,
  declareBreach,
  opens,
  revokeBreach,
  signContract,
  uploadContract,
  watchOnline,
  type ListedWaybill,
} from './transportSteps'

export const waybillSteps: StepTable<[ListedWaybill]> = [
  ['发起违约', all(may('showMountedBreach'), at(...contracted, 'inBreach')), declareBreach],
  ['撤销违约', all(may('showRevokeBreach'), at('inBreach')), revokeBreach],
  ['上传合同', may('showSign'), uploadContract],
  ['签署合同', may('showSign'), signContract],
  ['运单完结', may('showFinish'), decides('是否确认运单完结?', ({ id }) => dlvy_finish({ id }), '运单完结成功')],
  ['取消完结', may('showRevokeFinish'), decides('是否确认取消完结?', ({ id }) => dlvy_revoke_finish({ id }), '取消完结成功')],
  ['关闭运单', may('showClose'), close],
  ['派车确认', at('trucksNamed'), opens(({ quoteId }) => ['pages/myLogistics/carConfirm', { type: 'audit', id: quoteId }])],
  ['在途监控', at('underWay'), watchOnline],
  ['确认运输完成', at('underWay', 'receiptSent'), opens(({ quoteId }) => ['pages/myLogistics/receiptConfirm', { id: quoteId, type: 1 }])],
  ['结算确认', at('settlementSent'), opens(({ id }) => ['pages/waybill/settleConfirm', { id }])],
  // The same word for a change that was asked for later.
  ['结算确认', at('settlementChanged'), opens(({ id }) => ['pages/waybill/settleUpdateConfirm', { id }])],
  [
    '付款',
    may('showPayBtn'),
    opens(({ billCode, id, quoteCode }) => [
      'pages/sellerCenter/shopManage/balancePay',
      { code: billCode, from: 'waybill', id, quoteCode },
    ]),
  ],
  [
    '支付确认',
    all(may('showPayConfirm'), at('uninvoiced', 'unpaid')),
    opens(({ id, quoteCode }) => ['pages/sellerCenter/shopManage/paymentConfirm', { id, quoteCode, from: 'waybill' }]),
  ],
  ['撤销', at('written'), decides('是否确认撤销该运单?', ({ id }) => revoke_bill({ billId: id }), '撤销成功')],
]

/** The steps that bring a waybill on. */
export const waybillRoad: readonly string[] = ['签署合同', '派车确认', '确认运输完成', '结算确认', '支付确认', '付款', '运单完结']
