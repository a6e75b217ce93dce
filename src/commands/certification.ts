/*
 * Binds the commands by which a person proves who he is, has his bank account prepared and opened,
 * and looks up the divisions of his address, each under the name that the server knows.
 */
import type {
  CertificationApplication,
  PersonBankAccount,
  PersonBankApplication,
  PersonCertification,
  PersonProof,
} from './certificationRecords'
import { command, question } from './client'
import type { DivisionNode, DivisionStreet } from './companyRecords'
import type { AccountKind } from './fundsRecords'
import type { RecordPage } from './records'

/**
 * Pages go by `numPerPage` and `currentPage` here, not by `pageSize` and `pageNo` as in the
 * auction lists.
 */
export const approval_list = question<{ numPerPage: number; currentPage: number }, RecordPage<CertificationApplication> | null>(
  'approval_list',
)

export const personal_detail = question<void, PersonCertification | null>('personal_detail')
export const personal_certify = command<PersonProof>('personal_certify')
/**
 * The `void` in the union lets callers leave the argument out altogether.
 */
export const personal_bank_detail = question<{ type?: AccountKind } | void, PersonBankAccount | null>('personal_bank_detail')
/** Has the bank prepare a person's account. */
export const personal_certify_pre = command<PersonBankApplication>('personal_certify_pre')
/** Opens a person's account at the bank, or changes what the bank knows of him. */
export const personal_certify_lf = command<PersonBankApplication>('personal_certify_lf')

export const get_bw_city = question<{ provinceCode: string }, { response: DivisionNode[] } | null>('get_bw_city')
/**
 * The streets come wrapped in `response`, and the reply itself may be null.
 */
export const get_bw_jd = question<{ provinceCode: string; adDivisionCode?: string }, { response: DivisionStreet[] } | null>('get_bw_jd')
