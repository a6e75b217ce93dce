// The contract of a transport, as it is signed electronically.
import { toFixed } from '../../src/util/numbers'
import { CARRIER, SHIPPER, TRANSPORT } from '../../src/util/statuses'
import { whereToSign, type FindSignable } from '../esign/documents'
import { actOn, allOf, capacityOf, freightOf, note, otherSide, tell, tellBoth } from '../freight'
import { Refusal } from '../handler'
import { completeSigning } from './moves'

/**
 * Turns a transport into what the signing flow works with. A transport whose billId is null is
 * passed over, so it has no contract here. The paragraphs read the same whoever opens them, while
 * own and other depend on the side that actOn found for the member.
 */
export const transportContract: FindSignable = (isMeant, member) => {
  const act = actOn(({ billId, billCode }) => billId !== null && isMeant({ id: billId, code: billCode ?? '' }), member)
  const { transport, side } = act
  const { parties, terms, items, billCode } = transport
  const [shipper, carrier] = [parties[SHIPPER], parties[CARRIER]]
  // A lump-sum quote has a null quotePrice, so its line ends after the tonnage and the price shows
  // just in the total.
  const goods = items.map(({ breed, spec, transportCapacity, quotePrice }) =>
    [`${breed}（${spec}）${transportCapacity}吨`, ...(quotePrice === null ? [] : [`运价${quotePrice}元/吨`])].join('，'),
  )
  return {
    code: billCode ?? '',
    title: '公路运输合同',
    paragraphs: [
      `运单号：${billCode}`,
      `甲方（托运方）：${shipper.name}，联系人${shipper.contact}，电话${shipper.mobile}`,
      `乙方（承运方）：${carrier.name}，联系人${carrier.contact}，电话${carrier.mobile}`,
      `一、货物：${goods.join('；')}。合计${capacityOf(transport)}吨，运费${toFixed(freightOf(transport))}元。`,
      `二、路线：自${terms.startAddress}至${terms.endAddress}，用车${terms.num}辆。`,
      '三、乙方按甲方通知的时间到场装货，途中不得卸货换料；磅差超过千分之三的，由乙方按货值赔偿。',
      '四、运费在结算确认、开票后通过平台存管账户支付。',
      '五、本合同自双方完成电子签章之日起生效，与纸质合同具有同等效力。',
    ],
    own: parties[side],
    other: parties[otherSide(side)],
    check() {
      if (transport.status !== TRANSPORT.unsigned || transport.lockStatus) throw new Refusal('运单状态已变更，请刷新后重试')
    },
    // A signed file ends the matter through completeSigning and skips the rest. Otherwise 'sent'
    // moves the transport to signing, and another state puts it back to unsigned, the status that
    // check asks for, so that signing can be started again.
    become(state, signed) {
      if (signed) return completeSigning(act, signed)
      transport.status = state === 'sent' ? TRANSPORT.signing : TRANSPORT.unsigned
      if (state === 'sent') {
        const other = otherSide(side)
        note(transport, act.by, '发起签署', '待签署')
        tell(transport, other, { jumpType: allOf(other), ...whereToSign(parties[other]), msgType: side === SHIPPER ? '需求方已发起合同签署' : '报价方已发起合同签署' })
      } else {
        note(transport, act.by, '签署终止', '待重新签署')
        tellBoth(transport, '运单合同的签署已终止')
      }
    },
  }
}
