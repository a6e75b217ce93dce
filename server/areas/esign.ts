/*
 * Handles electronic signing: proving who signs, choosing a template, previewing a document, and
 * starting and steering its signing flow. Documents of every kind are reached through
 * `findSignable`, which relies on the finders registered here when the module loads. Starting a
 * flow ties the pieces together: template, document, paying identity, flow, reminder. Flows are
 * then read through `findFlow`, while extending, withdrawing and urging go through `ownFlow`.
 */
import type { AuthRequest, ContractType, SignFlowQuery } from '../../src/commands/esignRecords'
import { CONTRACT_TEMPLATE_TYPE_ENUM as KIND } from '../../src/util/codeTables'
import { timestampToString } from '../../src/util/dates'
import { CERTIFIED, FLOW } from '../../src/util/statuses'
import { companies, type Member } from '../accounts'
import { auctionContract } from '../auction/contract'
import { openSession } from '../auction/hall'
import { fillNotice } from '../auction/notice'
import { agreementContract } from '../consents'
import { findSignable, print, signables, type FindSignable } from '../esign/documents'
import { drop, findFlow, flowsOf, ownFlow, record, remind, signingPage, start, waitingFor } from '../esign/flows'
import { companyIdentity, payerOf, personIdentity, prove, sealsFor, type Identity } from '../esign/identities'
import { publishPage } from '../esign/pages'
import { findTemplate, templateFor, templatesFor } from '../esign/templates'
import { transportContract } from '../freight/contract'
import { Answer, Refusal, type Handlers } from '../handler'
import { orderContract } from '../order/contract'
import { partyOf } from '../parties'
import { has, pageOf } from '../records'
import { withMenus } from '../rights'

/**
 * Wraps a finder so that it runs under `withMenus` with the menus its documents belong to. The
 * result is again a finder and can be registered like any other.
 */
const within =
  (menus: string[], find: FindSignable): FindSignable =>
  (isMeant, member) =>
    withMenus(member, { menus }, () => find(isMeant, member))

// Fills the shared table by kind, so a new kind of document needs an entry here before it can be
// found. Agreements on invoicing are the one kind registered without menus.
Object.assign(signables, {
  [KIND.purchaseContractTemplate]: within(['我的订单'], orderContract),
  [KIND.saleContractTemplate]: within(['我的订单'], orderContract),
  [KIND.invoiceTemplate]: agreementContract,
  [KIND.billwayContractTemplate]: within(['我的运单', '我的报价单'], transportContract),
  [KIND.auctionContractTemplate]: within(['我的竞卖'], auctionContract),
})

/** The app names the kind of document in two ways. */
const kindOf = (type: ContractType): number =>
  ({ '1': KIND.billwayContractTemplate, '2': KIND.auctionContractTemplate, '30': KIND.invoiceTemplate })[type] ?? KIND.purchaseContractTemplate

/**
 * Business ids may come as text, so they are turned into numbers before comparing.
 */
const withId = (id: string) => (document: { id: number }) => document.id === Number(id)

/**
 * Invoice agreements are signed by the person, all other kinds by the company. A member without a
 * company has no company identity and is refused just like one whose identity is unproved or has
 * lapsed.
 */
function demandIdentity(member: Member, templeteType: number): void {
  const signs = templeteType === KIND.invoiceTemplate ? personIdentity(member) : companyIdentity(member)
  if (!signs?.isKnown || signs.hasLapsed) throw new Refusal('请先到“我的电子签章”完成认证或授权')
}

/**
 * Publishes a page and returns what `publishPage` gives for it. Asking for the address proves
 * nothing yet; that happens when the button on the page is pressed.
 */
const authenticationPage = (who: string, identity: Identity | undefined, { name, mobile, companyName }: AuthRequest): string => {
  if (!identity) throw new Refusal('请先完成企业认证')
  return publishPage({
    title: `${who}实名认证`,
    lines: [...(companyName ? [`企业名称：${companyName}`] : []), `姓名：${name}`, `手机号：${mobile}`],
    buttons: {
      // The company name wins where there is one, so an identity is proved under the company's
      // name or else the person's.
      完成认证() {
        prove(identity, companyName || name)
        return '已完成认证'
      },
    },
  })
}

/**
 * Tab 0 shows all flows of the member, any other tab only those they sent. Filters left empty let
 * everything through.
 */
function search(asked: SignFlowQuery, member: Member) {
  // Days are compared as text, which holds only while both sides are written alike with the year
  // first: '2024-03-09' comes before '2024-03-10'. The last day counts whole, as the time of day
  // is gone.
  const day = (time: number) => timestampToString(time)
  return flowsOf(member)
    .map(record)
    .filter(
      (row) =>
        (asked.tab === 0 || row.senderId === member.userId) &&
        (asked.status === undefined || row.status === asked.status) &&
        (!asked.beginTime || day(row.createTime) >= asked.beginTime) &&
        (!asked.endTime || day(row.createTime) <= asked.endTime) &&
        has(row.relationCode, asked.relationCode) &&
        has(row.sender, asked.sender) &&
        has(`${row.signFirstName} ${row.signSecondName}`, asked.signer) &&
        has(row.templateName, asked.templateName) &&
        has(`${row.signFirstCompany} ${row.signSecondCompany}`, asked.signerCompany),
    )
}

export const handlers: Handlers = {
  auth_base_info(_, member) {
    // A person always has an identity to show, a company only where the member belongs to one, so
    // the company part may be null. Account ids are held back until the identity is known.
    const [person, company] = [personIdentity(member), companyIdentity(member)]
    return {
      userSignVO: {
        status: person.isKnown,
        userName: person.name,
        mobile: member.mobile,
        userCardid: member.cardNumber,
        accountId: person.isKnown ? person.accountId : null,
      },
      companySignVO: company
        ? {
            status: company.isKnown,
            companyName: company.name,
            taxCode: companies.find(({ id }) => id === member.companyId)!.socialCreditCode,
            accountId: company.isKnown ? company.accountId : null,
          }
        : null,
    }
  },

  // Without a company nothing can have lapsed, so the answer is false, not missing.
  auth_info: (_, member) => ({ psnExpire: personIdentity(member).hasLapsed, orgExpire: companyIdentity(member)?.hasLapsed ?? false }),

  auth_sign_user_pic_url: ({ psnId }, member) => ({ data: sealsFor(psnId, member) }),
  auth_sign_company_pic_url: ({ psnId }, member) => ({ data: sealsFor(psnId, member) }),

  person_company_certify_check({ proveType }, member) {
    // The levels are ordered numbers, so a higher certification satisfies a demand for a lower
    // one.
    if (member.proveType < proveType) throw new Refusal(proveType === CERTIFIED.asPerson ? '请先完成平台个人认证' : '请先完成平台企业认证')
  },

  auth_user_url: (request, member) => authenticationPage('个人', personIdentity(member), request),
  auth_org_url: (request, member) => authenticationPage('企业', companyIdentity(member), request),

  // The one image and the one file are wrapped in arrays because the answer holds lists.
  preview_detail_4mobile({ buzId, templeteType }, member) {
    const { image, file } = print(findSignable(templeteType, withId(buzId), member))
    return { image: [image], pdf: [file] }
  },

  preview_detail({ buzId, templeteType }, member) {
    // Auction notices are not signed: they are filled in from the auction session, and `buzId` is
    // the session's id. They have to branch off before the look-up below, as no finder is
    // registered for them here.
    if (templeteType === KIND.auctionNoticeTemplate || templeteType === KIND.buyerAuctionNoticeTemplate) return fillNotice(openSession(buzId, member))
    // The result is not used; the look-up stands here so that a document the member cannot reach
    // ends the request before a template is named.
    findSignable(templeteType, withId(buzId), member)
    const template = templateFor(templeteType, member.companyId)
    return template ? { id: template.id } : null
  },

  // A template without a company belongs to the system, and `excludeSys` leaves only the company's
  // own. The filter runs before paging, so pages stay full.
  templateManage_queryMemberModelList: ({ templeteType, excludeSys, pageNum, pageSize }, { companyId }) => ({
    data: pageOf(
      templatesFor(templeteType, companyId).filter((template) => !excludeSys || template.companyId !== null),
      { pageNo: pageNum, pageSize },
    ).list.map(({ id, name, companyId }) => ({ id, templeteName: name, sysTemplete: companyId === null })),
  }),

  /** People sign for themselves only that companies invoice in their place. */
  start_sign_button_permission: ({ templeteType }, { companyId, proveType }) => (templeteType === KIND.invoiceTemplate ? proveType > 0 : companyId !== null),

  e_sign_check({ buzId, type }, member) {
    // The document's own check goes first, so a member hears what is wrong with it before being
    // sent off to prove an identity.
    findSignable(kindOf(type), withId(buzId), member).check()
    demandIdentity(member, kindOf(type))
  },

  e_sign_info_use_info(_, member) {
    const company = companyIdentity(member)
    // The user name stands in only where `name` is null or undefined; an empty name is kept.
    const name = member.name ?? member.userName
    return {
      sealType: 1,
      list: company ? [{ companyId: member.companyId!, companyName: company.name, accountId: company.accountId }] : [],
      userId: member.userId,
      senderId: personIdentity(member).accountId,
      senderName: name,
      mobile: member.mobile,
      ownCompanyName: company?.name ?? name,
      contractUserName: name,
      contractUserMobile: member.mobile,
    }
  },

  e_sign_info_signer_contract({ buzId, templateType }, member) {
    // `other` is the opposite party. One without a company signs as a person, type 0, otherwise as
    // a company, type 1. If there is no other party, the empty value itself is the answer.
    const { other } = findSignable(templateType, withId(buzId), member)
    return (
      other && {
        signerType: other.companyId === null ? 0 : 1,
        signerName: other.name,
        userName: other.contact,
        mobile: other.mobile,
        contractUserName: other.contact,
        contractMobile: other.mobile,
      }
    )
  },

  e_sign_info_orders_Remaining: ({ orgId }, member) => payerOf(orgId, member).signingsLeft,

  e_sign_info_start_sign({ templateId, relationCode, contractName, ownCompanyId, signUserDTOS }, member) {
    const template = findTemplate(templateId, member.companyId)
    // Here the document is found by its code, not its id. A template that was not found gives the
    // kind '', which must fail this look-up, because `template!.name` further down counts on a
    // template.
    const document = findSignable(template?.kind ?? '', ({ code }) => code === relationCode, member)
    const payer = payerOf(ownCompanyId, member)
    // One signing is needed for each flow, however many people sign it. This is tested before the
    // flow starts, so an empty balance leaves no flow behind.
    if (payer.signingsLeft < 1) throw new Refusal('可签署份数不足，请先购买')
    remind(start(document, partyOf(member), contractName || template!.name, signUserDTOS))
    // Paid last: if starting or reminding throws, the balance stays as it was.
    payer.signingsLeft -= 1
    return new Answer(null, { mess: '发起成功，签署链接已发给签署人' })
  },

  // The paging fields are split off and renamed for `pageOf`; the rest is the search itself.
  sign_info_list: ({ pageNum, pageSize, ...asked }, member) => ({ data: pageOf(search(asked as SignFlowQuery, member), { pageNo: pageNum, pageSize }).list }),

  // Lists only those who still have to sign.
  e_sign_info_get_sign_contract: ({ id }, member) => waitingFor(findFlow(id, member)).map(({ name, contact }) => ({ signName: name, signContractModel: contact })),

  e_sign_info_preview_url: ({ id }, member) => findFlow(id, member).path,
  e_sign_info_down_load_url: ({ id }, member) => findFlow(id, member).path,

  e_sign_info_delay({ id, signFlowExpireTime }, member) {
    const flow = ownFlow(id, member)
    // The new end may lie before neither the current end nor the present moment. With an end of
    // 100 and a present of 150, 120 is refused although it is later than the old end.
    if (!signFlowExpireTime || signFlowExpireTime < Math.max(flow.signEndTime, Date.now())) throw new Refusal('延期日期须晚于当前截止日期')
    flow.signEndTime = signFlowExpireTime
    return new Answer(null, { mess: '延期成功' })
  },

  e_sign_info_revoke({ id, revokeReason }, member) {
    // A reason of blanks alone is refused. The text is only demanded, as it is not handed on to
    // `drop`.
    if (!revokeReason.trim()) throw new Refusal('请填写撤销原因')
    drop(ownFlow(id, member), FLOW.withdrawn)
    return new Answer(null, { mess: '撤销成功' })
  },

  e_sign_info_urge({ id }, member) {
    // Sends the same reminder that goes out when a flow starts.
    remind(ownFlow(id, member))
    return new Answer(null, { mess: '已向未签署的签署人发送提醒' })
  },

  e_sign_info_sign_url({ id, contactModel }, member) {
    const flow = findFlow(id, member)
    // The signer is looked up by contact among those still waiting, so someone who has signed is
    // no longer found. A flow that is not in signing gives out no page either, even with signers
    // left.
    const signer = waitingFor(flow).find(({ contact }) => contact === contactModel)
    if (flow.status !== FLOW.signing || !signer) throw new Refusal('该签署人已签署，无需签署链接')
    return signingPage(flow, signer)
  },
}
