import { command, question } from './client'
import type {
  AuthBaseInfo,
  AuthExpiry,
  AuthRequest,
  ContractPreview,
  ContractTemplate,
  ContractType,
  ElectronSignForm,
  FilledTemplate,
  SealActionForm,
  SealPicture,
  SignerContract,
  SignerOption,
  SignFlowQuery,
  SignFlowRecord,
  SignList,
  SignUseInfo,
  TemplateQuery,
  TemplateSearch,
} from './esignRecords'

export const auth_base_info = question<void, AuthBaseInfo | null>('auth_base_info')
export const auth_info = question<void, AuthExpiry | null>('auth_info')
export const auth_sign_company_pic_url = question<{ psnId: string }, SignList<SealPicture> | null>('auth_sign_company_pic_url')
export const auth_sign_user_pic_url = question<{ psnId: string }, SignList<SealPicture> | null>('auth_sign_user_pic_url')
/** Refuses who is not certified on the platform yet: 1 as a person, 2 as a company. */
export const person_company_certify_check = question<{ proveType: 1 | 2 }>('person_company_certify_check')
/** The service's page where a person proves who he is. */
export const auth_user_url = command<AuthRequest, string | null>('auth_user_url')
/** The same for a company. */
export const auth_org_url = command<AuthRequest, string | null>('auth_org_url')

/** A business document as the contract that it makes. */
export const preview_detail_4mobile = question<TemplateQuery, ContractPreview | null>('preview_detail_4mobile')
/** The template that the server chose for a business document, filled in. */
export const getPreviewDetail = question<TemplateQuery & { templeteId?: number | string }, FilledTemplate | null>('preview_detail')
export const queryMemberModelList = question<TemplateSearch, SignList<ContractTemplate> | null>('templateManage_queryMemberModelList')
export const start_sign_button_permission = question<
  { templeteType: number | ''; ownCompanyId: number | null | undefined },
  boolean | number | string | null
>('start_sign_button_permission')
/** Refuses a document that cannot be signed now. */
export const e_sign_check = question<{ buzId: string; type: ContractType }>('e_sign_check')

export const e_sign_info_use_info = question<
  { templateType: number | ''; ownCompanyId: number | null | undefined; buzId: string },
  SignUseInfo | null
>('e_sign_info_use_info')
export const e_sign_info_signer_contract = question<
  { buzId: string; type?: ContractType; templateType: number | '' },
  SignerContract | null
>('e_sign_info_signer_contract')
/** How many signings are left in a company's package. */
export const e_sign_info_orders_Remaining = question<{ orgId: string }, number | null>('e_sign_info_orders_Remaining')
export const e_sign_info_start_sign = command<ElectronSignForm>('e_sign_info_start_sign')

export const sign_info_list = question<SignFlowQuery, SignList<SignFlowRecord> | null>('sign_info_list')
export const e_sign_info_get_sign_contract = question<{ id: number }, SignerOption[]>('e_sign_info_get_sign_contract')
export const e_sign_info_preview_url = question<{ id: number }, string | null>('e_sign_info_preview_url')
export const e_sign_info_down_load_url = question<{ id: number }, string | null>('e_sign_info_down_load_url')
export const e_sign_info_delay = command<SealActionForm>('e_sign_info_delay')
export const e_sign_info_revoke = command<SealActionForm>('e_sign_info_revoke')
export const e_sign_info_urge = command<SealActionForm>('e_sign_info_urge')
/** Where one of the signers signs: afterwards the order may read otherwise. */
export const e_sign_info_sign_url = command<SealActionForm, string | null>('e_sign_info_sign_url')
