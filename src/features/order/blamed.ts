import { pageKey } from '@/shell/stack'

/** Whom a complaint is about, and for which order or waybill. */
export interface Blamed {
  companyName: string | null | undefined
  orderCode: string | null | undefined
}

export const blamedCompany = pageKey<Blamed>('blamed company')
