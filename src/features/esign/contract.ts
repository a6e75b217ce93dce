// A contract on its way to be signed: its name, and what the server gets to start with.
import type { UserInfo } from '@/commands/accountRecords'
import type { ContractFile, ContractTemplate, ContractType, ElectronSignForm, SignUseInfo, SignUserDTO } from '@/commands/esignRecords'
import { pageKey } from '@/shell/stack'
import { CONTRACT_TEMPLATE_TYPE_ENUM as KIND } from '@/util/codeTables'

/** A business document, and the contract that is made of it. */
export interface ContractSignParams {
  contractName: string
  templeteId: number
  buzId: string
  templeteType: number | ''
  contractType: ContractType
  /** Absent when the document could not be made ready. */
  pdf: ContractFile | undefined
  /** The document's number. */
  relationCode: string
}

export const contractToSign = pageKey<ContractSignParams>('contract to sign')

const SYSTEM = '系统模板'

/** The agreement of a person bears the name of the company that it is made with. */
export function contractName({ templeteName, sysTemplete }: ContractTemplate, templeteType: number | '', companyName: string): string {
  if (!templeteName) return ''
  const name = sysTemplete ? `${templeteName}-${SYSTEM}` : templeteName
  return templeteType === KIND.invoiceTemplate ? name.replace(SYSTEM, () => companyName) : name
}

/** The company for which the user signs. */
export const signingCompany = (own: Partial<SignUseInfo>, { customerId }: Partial<UserInfo>) =>
  own.list?.find(({ companyId }) => companyId === customerId)

export function signForm(
  { templeteId, relationCode, templeteType, pdf }: ContractSignParams,
  contractName: string,
  own: Partial<SignUseInfo>,
  user: Partial<UserInfo>,
  parties: readonly SignUserDTO[],
): ElectronSignForm {
  const isAlone = templeteType === KIND.invoiceTemplate
  const company = signingCompany(own, user)
  return {
    templateId: templeteId,
    relationCode,
    contractName,
    senderId: own.senderId ?? '',
    senderName: own.senderName ?? '',
    userId: own.userId ?? '',
    userPhone: own.mobile ?? '',
    companyId: isAlone ? (user.customerId ?? null) : (company?.companyId ?? ''),
    companyName: (isAlone ? user.companyName : company?.companyName) ?? '',
    ownCompanyId: company?.accountId ?? '',
    ownCompanyName: company?.companyName ?? '',
    signType: isAlone ? 0 : 2,
    sealType: isAlone ? 0 : (own.sealType ?? ''),
    ...(isAlone && { signerType: 0 }),
    signStartTime: null,
    signEndTime: null,
    signEndTimeString: '',
    signUserDTOS: parties.map((party) => (isAlone ? { ...party, signerType: 0 } : { ...party })),
    ccObjectList: [],
    fileList: [],
    annexInfo: [],
    pdf: pdf ?? {},
  }
}
