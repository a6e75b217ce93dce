// Contracts that are sent out to be signed, from their start to their end.
import type { SignFlowRecord, SignUserDTO } from '../../src/commands/esignRecords'
import { FLOW, type FlowStatus } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { DESK_TIME, plan } from '../agenda'
import { Refusal } from '../handler'
import { platform, type Party } from '../parties'
import { nextId, now } from '../records'
import { print, type Signable } from './documents'
import { publishPage } from './pages'

/**
 * The contact tells signers apart: signersOf merges by it, and isOf and start compare it with a
 * mobile number.
 */
interface Signer {
  name: string
  /** Where the service writes to. */
  contact: string
  company: string
  /**
   * Null until the signer has signed; waitingFor goes by this alone.
   */
  signedAt: number | null
}

interface Flow {
  id: number
  flowId: string
  status: FlowStatus
  /**
   * The userId decides who may change the flow, in ownFlow; the companyId lets colleagues of the
   * sender see it, in isOf.
   */
  sender: Pick<Party, 'userId' | 'companyId' | 'name' | 'contact'>
  templateName: string
  createTime: number
  /**
   * 0 stands for no deadline, and flowsOf then never lets the flow expire.
   */
  signEndTime: number
  document: Signable
  signers: Signer[]
  /** Where the contract can be read. */
  path: string
}

/** The newest first. */
export const flows: Flow[] = []

type SignParty = Pick<SignUserDTO, 'signName' | 'signPhone' | 'signCompany'>

/** Who stands in the contract more than once signs it once, for one side. */
function signersOf(parties: SignParty[]): Signer[] {
  const signers: Signer[] = []
  for (const { signName, signPhone, signCompany } of parties) {
    // The same contact for the same company is skipped and keeps the name it came with first. For
    // a second company it is refused, since one signature cannot stand for two sides.
    const known = signers.find(({ contact }) => contact === signPhone)
    if (!known) signers.push({ name: signName, contact: signPhone, company: signCompany, signedAt: null })
    else if (known.company !== signCompany) throw new Refusal(`${known.company}和${signCompany}的签署人不能使用同一联系方式`)
  }
  return signers
}

/**
 * An empty list means that everybody has signed, which is how sign knows that the contract is
 * complete.
 */
export const waitingFor = ({ signers }: Flow): Signer[] => signers.filter(({ signedAt }) => !signedAt)

export function start(document: Signable, sender: Flow['sender'], templateName: string, parties: SignParty[], signEndTime = 0): Flow {
  // This comes before anything is made, so a document that refuses leaves no flow and no printed
  // file behind.
  document.check()
  const id = nextId()
  const flow: Flow = {
    id,
    flowId: `e${id}f${(id * 7_919).toString(16)}`,
    status: FLOW.signing,
    sender,
    templateName,
    createTime: now(),
    signEndTime,
    document,
    signers: signersOf(parties),
    path: print(document).file.path,
  }
  // signersOf may have refused above, so the flow is listed and the document told only once the
  // whole flow exists.
  flows.unshift(flow)
  document.become('sent')
  const clerk = flow.signers.find(({ contact }) => contact === platform.mobile)
  // The status is tested again when the planned step runs, because the contract may have been
  // refused, withdrawn or expired by then, and sign would throw.
  if (clerk) plan(now() + DESK_TIME, () => flow.status === FLOW.signing && sign(flow, clerk))
  return flow
}

/**
 * The caller chooses the reason, such as refused or expired; the document hears only that it was
 * dropped.
 */
export function drop(flow: Flow, status: FlowStatus): void {
  flow.status = status
  flow.document.become('dropped')
}

export function sign(flow: Flow, signer: Signer): void {
  if (flow.status !== FLOW.signing) throw new Refusal('该合同已不能签署')
  signer.signedAt = now()
  // With two signers the first signature ends here, and the second one goes on to complete the
  // contract.
  if (waitingFor(flow).length) return
  flow.status = FLOW.signed
  // Nobody is waiting any more, so each signedAt is set. The fixed time zone keeps the printed
  // times independent of where the server runs.
  const signed = flow.signers.map(({ name, signedAt }) => `${name} 已签署 ${new Date(signedAt!).toLocaleString('zh-CN', { timeZone: 'Asia/Shanghai' })}`)
  const { file } = print(flow.document, signed)
  // The page is printed anew with the signatures below its text, and from here on the flow leads
  // to that file instead of the one that was sent out.
  flow.path = file.path
  flow.document.become('signed', file)
}

/** The signing of a document that is not to be. */
export function dropFor(code: string): void {
  // Unlike drop, this does not call become: the document's own state is left to the caller. Flows
  // that have already ended keep their status.
  for (const flow of flows) if (flow.status === FLOW.signing && flow.document.code === code) flow.status = FLOW.withdrawn
}

/** The page where one of the signers signs. */
export function signingPage(flow: Flow, signer: Signer): string {
  const { title, paragraphs } = flow.document
  return publishPage({
    title,
    lines: [...paragraphs, `签署人：${signer.name}（${signer.company}）`],
    buttons: {
      // The buttons hold the flow itself, not a copy, so they see its status at the moment of the
      // press.
      完成签署() {
        sign(flow, signer)
        return '已完成签署'
      },
      拒绝签署() {
        // A page may stay open after the contract has ended. Without this test a late press would
        // turn a signed contract into a refused one.
        if (flow.status !== FLOW.signing) throw new Refusal('该合同已不能签署')
        drop(flow, FLOW.refused)
        return '已拒绝签署'
      },
    },
  })
}

/** The service writes to whoever has not signed; here, into the terminal. */
export function remind(flow: Flow): void {
  // Each reminder publishes a new page for the signer; an address sent earlier still opens its own
  // page.
  for (const signer of waitingFor(flow)) console.info(`签署提醒 ${signer.name} ${signer.contact}：${signingPage(flow, signer)}`)
}

/**
 * Without the test for null, members without a company would all match flows sent by somebody
 * without one.
 */
const isOf = ({ sender, signers }: Flow, { userId, mobile, companyId, companyName }: Member): boolean =>
  sender.userId === userId || (companyId !== null && sender.companyId === companyId) || signers.some(({ contact, company }) => contact === mobile || company === companyName)

/** All that a member may see, those past their deadline ended. */
export function flowsOf(member: Member): Flow[] {
  // No timer ends a flow. Overdue ones are dropped when any member's list is read, and for all
  // flows, not just that member's.
  for (const flow of flows) if (flow.status === FLOW.signing && flow.signEndTime && flow.signEndTime < now()) drop(flow, FLOW.expired)
  return flows.filter((flow) => isOf(flow, member))
}

/**
 * Going through flowsOf ends overdue flows first, so ownFlow then refuses them. A flow of others
 * gets the same answer as one that does not exist.
 */
export function findFlow(id: number, member: Member): Flow {
  const flow = flowsOf(member).find((one) => one.id === id)
  if (!flow) throw new Refusal('该合同不存在')
  return flow
}

/** Only who sent it changes it, while it is being signed. */
export function ownFlow(id: number, member: Member): Flow {
  const flow = findFlow(id, member)
  if (flow.sender.userId !== member.userId) throw new Refusal('只有发起人可以执行此操作')
  if (flow.status !== FLOW.signing) throw new Refusal('合同签署状态已变更，请刷新后重试')
  return flow
}

export function record({ id, flowId, status, sender, templateName, createTime, signEndTime, document, signers }: Flow): SignFlowRecord {
  // A contract that one side signs alone has no second signer, and its fields become null below.
  const [first, second] = signers as [Signer, Signer?]
  return {
    id,
    flowId,
    status,
    senderId: sender.userId,
    sender: sender.contact,
    ownCompanyName: sender.name,
    templateName,
    relationCode: document.code,
    createTime,
    signEndTime,
    signFirstName: first.name,
    signFirstPhone: first.contact,
    signFirstCompany: first.company,
    signSecondName: second?.name ?? null,
    signSecondContactModel: second?.contact ?? null,
    signSecondCompany: second?.company ?? null,
  }
}
