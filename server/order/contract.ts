// The contract of an order, as it is signed electronically.
import { ORDER } from '../../src/util/statuses'
import { isLot } from '../../src/util/orderTables'
import { whereToSign, type FindSignable, type Signable } from '../esign/documents'
import { Refusal } from '../handler'
import { actOn, note, otherSide, report, tellBoth, type Act } from '../orders'
import { goodsAmount, orderWeight } from './figures'
import { completeSigning } from './moves'

/**
 * Gives the text of the contract together with the two functions that tie it to the order. Both
 * work on the order of `act` itself, so they see its state when they are called, not when the text
 * was made.
 */
export function contractOf(act: Act): Signable {
  const { order, side } = act
  const [buyer, seller] = order.parties
  const goods = order.lines.map(({ breed, spec, weight, weightUnit, price, amount }) => {
    // A lot has one price for everything, so its lines show a total instead of a unit price. A
    // line without a weight says that the scales decide.
    const amounts = isLot(order) ? `整批，总价${amount}元` : `单价${price}元，金额${amount}元`
    return `${breed}（${spec}）${weight ? weight + weightUnit : '重量以过磅为准'}，${amounts}`
  })
  return {
    code: order.orderCode,
    title: '废钢购销合同',
    paragraphs: [
      `合同编号：${order.orderCode}`,
      `甲方（买方）：${buyer.name}，联系人${buyer.contact}，电话${buyer.mobile}`,
      `乙方（卖方）：${seller.name}，联系人${seller.contact}，电话${seller.mobile}`,
      `一、货物：${goods.join('；')}。合计${orderWeight(order) ? `${orderWeight(order)}${order.lines[0]!.weightUnit}，` : ''}${goodsAmount(order)}元。`,
      `二、交货：${order.deliveryType ? '卖方送货' : '买方自提'}，交货地${(order.deliveryType ? order.lines[0]!.transportCity : order.lines[0]!.deliveryCity) ?? '以提货单为准'}。`,
      `三、验收：重量以买方磅单为准，磅差超过千分之三的可在收货后24小时内申请复磅。不得夹带${order.lines[0]!.unqualifiedMaterialType ?? '密闭容器和放射性物质'}。`,
      `四、价款：含税，税率${order.taxRate}%，结算确认后通过平台存管账户支付。`,
      '五、违约：逾期发货或付款的，违约方按合同金额的百分之五支付违约金。',
      '六、本合同自双方完成电子签章之日起生效，与纸质合同具有同等效力。',
    ],
    own: order.parties[side],
    other: order.parties[otherSide(side)],
    // Passes only for an unsigned order that is not locked; one that is out for signing is
    // refused.
    check() {
      if (order.orderStatus !== ORDER.unsigned || order.lockStatus) throw new Refusal('订单状态已变更，请刷新后重试')
    },
    // A finished signature goes to `completeSigning` and ends here. 'sent' moves the order to
    // signing; any other state puts it back to unsigned, where `check` lets it be sent again.
    become(state, signed) {
      if (signed) return completeSigning(act, signed)
      order.orderStatus = state === 'sent' ? ORDER.signing : ORDER.unsigned
      if (state === 'sent') report(act, '发起签署', '待签署', '已发起合同签署', whereToSign(order.parties[otherSide(side)]))
      else {
        note(order, act.by, '签署终止', '待重新签署')
        tellBoth(order, '的合同签署已终止')
      }
    },
  }
}

export const orderContract: FindSignable = (isMeant, member) => contractOf(actOn(({ orderId, orderCode }) => isMeant({ id: orderId, code: orderCode }), member))
