// The contract by which the owner of goods has them sold by auction: with an auction company, or with the platform itself.
import { SESSION } from '../../src/util/statuses'
import { isEntrusted, isHeldBy, moveTo, note, sessions, type Session } from '../auctions'
import { CONTRACT_RECORDS, type FindSignable, type Signable } from '../esign/documents'
import { Refusal } from '../handler'
import { platform, standsFor, type Party } from '../parties'
import { finishSigning } from './course'
import { tell, tellHolders } from './news'

/** As one of its two parties sends it to the other. */
export function contractOf(session: Session, isOwn: (party: Party) => boolean): Signable {
  const { owner, house, terms, dishes, auctionSessionCode } = session
  // The second party follows from the session: the auction company if it is entrusted, otherwise
  // the platform.
  const second = isEntrusted(session) ? house! : platform
  // Only the owner is tested; if he is not the sender, the second party is taken to be. When the
  // owner sends, `own` is the owner and `other` is the house or the platform.
  const [own, other] = isOwn(owner) ? [owner, second] : [second, owner]
  return {
    code: auctionSessionCode,
    title: '委托拍卖合同',
    paragraphs: [
      `委托方：${owner.name}`,
      `受托方：${second.name}`,
      `委托方委托受托方以网络竞价方式出售以下物资：${dishes.map(({ terms: { breed, weight, weightUnit } }) => breed + (weight ? `${weight}${weightUnit}` : '（整批）')).join('、')}。`,
      `场次名称：${terms.auctionSessionName}。成交后双方按平台规则签订买卖合同并支付服务费。`,
    ],
    own,
    other,
    // A contract can be sent only from `unsigned`, which keeps a second one from starting while
    // the first is being signed.
    check() {
      if (session.status !== SESSION.unsigned) throw new Refusal('场次状态已变更，请刷新后重试')
    },
    // Carries the state of the signing over to the session: sent leads to `signing`, signed to
    // `unpublished` by way of finishSigning, anything else back to `unsigned`, from where it can
    // be sent again.
    become(state) {
      if (state === 'sent') {
        moveTo(session, SESSION.signing)
        return tell(session, other, '委托拍卖合同待我签署', CONTRACT_RECORDS)
      }
      // A session may have left `signing` in the meantime, as when `askFor` moved it to `changed`;
      // a late outcome must not pull it out of there.
      if (session.status !== SESSION.signing) return
      if (state === 'signed') return finishSigning(session)
      note(session, own.contact, '合同签署', '签署终止')
      tellHolders(session, '委托拍卖合同未签署，请重新发起')
      moveTo(session, SESSION.unsigned)
    },
  }
}

export const auctionContract: FindSignable = (isMeant, member) => {
  // The document may be meant by id or by code, but the member must also hold the session;
  // otherwise the refusal is the same as for one that does not exist.
  const session = sessions.find((one) => isMeant({ id: one.id, code: one.auctionSessionCode }) && isHeldBy(one, member))
  if (!session) throw new Refusal('该场次不存在')
  return contractOf(session, (party) => standsFor(member, party))
}
