/*
 * Binds a company's certification, users, bank accounts and cancellations to server commands, each
 * constant a function that posts one command by name. Whatever changes something goes through
 * `command`, which counts a change even when the request fails; what only asks goes through
 * `question`, which counts none. None of the names is on the client's list of commands for
 * anybody, so without a session each call fails before it posts. No `declared` argument is given,
 * so a type changed here alters nothing at run time.
 */
import { command, question } from './client'
import type { BankDictionary, CompanyBankAccount, CompanyBankApplication, CompanyBankProof } from './companyAccountRecords'
import type { BackendApplication, CompanyCertification, CompanyProfile, CompanyProof } from './companyProfileRecords'
import type { CompanyUser, CompanyUserSearch, ContactCompany } from './companyRecords'
import type { DemandSpecifyCompany } from './freightRecords'
import type { AccountKind, IncomeAccountOpening } from './fundsRecords'
import type { RecordPage } from './records'

export const apply_company_erp = command<BackendApplication>('apply_company_erp')
export const cancellation_company = command<{ verifyCode: string; userId: number | undefined; businessId: '' }>('cancellation_company')
export const certify_check = question<{ name: string; platType: number }, { result: boolean; id: number | null } | null>('certify_check')
export const check_company_certify_status = question<{ socialCreditCode: string }>('check_company_certify_status')
/** The certification as an application has it. */
export const certify_detail_no_auth = question<{ id: string }, { companyInfoDetailVO: CompanyCertification | null } | null>(
  'certify_detail_no_auth',
)
/**
 * A profile that was read cannot be sent back as it is: `roleType` is read as a label but sent as
 * a number, and papers are read as records but sent as ids.
 */
export const company_certify = command<CompanyProof>('company_certify')
export const company_detail = question<object, CompanyProfile | null>('company_detail')
/** The companies at a tax rate (in percent) that have somebody with this phone number. */
export const company_list = question<{ mobile: string; taxRate: 3 | 13 }, ContactCompany[]>('company_list')
/** Companies of one role, by a part of their name. */
export const company_list_dropdown = question<
  { nameExact: string; exact: 1 } & ({ roleType: number } | { roleTypeList: number[] }),
  DemandSpecifyCompany[]
>('company_list_dropdown')
/** 1 forward, 2 reverse, 3 both: whatever the company still lacks. */
export const open_bai_wang_apply = command<{ baiWangInvoiceType: string | number }>('open_bai_wang_apply')
/**
 * `CompanyUserSearch` fixes `currentPage` at 1, so `numPerPage` limits how many users a caller can
 * get.
 */
export const user_page = question<CompanyUserSearch, RecordPage<CompanyUser> | null>('user_page')
export const cancellation_company_lf = command<{ verifyCode: string; smsid: string; bankType?: 1 }>('cancellation_company_lf')
export const certify_cancel = command<{ verifyCode: string; smsid: string }>('certify_cancel')
export const company_bank_detail = question<{ type: AccountKind }, CompanyBankAccount | null>('company_bank_detail')
/**
 * Only the application names the account, by its `bankType`; a `CompanyBankProof` has no field for
 * it.
 */
export const company_certify_bank_modify = command<CompanyBankApplication | CompanyBankProof>('company_certify_bank_modify')
export const company_certify_bank_open = command<CompanyBankApplication | CompanyBankProof>('company_certify_bank_open')
export const income_bank_open = command<IncomeAccountOpening>('income_bank_open')
/**
 * The reply may be null, as with the three dictionaries below, so a lookup needs a guard.
 */
export const query_lf_industry_code = question<{ codeLike?: string }, BankDictionary>('query_lf_industry_code')
export const query_lf_industry_type = question<object, BankDictionary>('query_lf_industry_type')
export const query_lf_investment_type = question<object, BankDictionary>('query_lf_investment_type')
export const query_lf_job_type = question<object, BankDictionary>('query_lf_job_type')
