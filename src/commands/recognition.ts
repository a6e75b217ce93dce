import { postFile } from './client'
import { readJson, type Declared } from './declared'
import { hasExpired } from './reply'
import type { Picture } from '@/platform/types'
import { toast } from '@/shell/feedback'

/** What the server reads on the side of an identity card that bears the portrait. */
export interface IdCardFront {
  name: string
  idCardNo: string
  address: string
}

/** The side with the national emblem. */
export interface IdCardBack {
  issueDate: string
  expiryDate: string
}

export interface BusinessLicence {
  name: string
  socialCreditCode: string
  address: string
  /** A value of `COMPANY_TYPE_OPTIONS`. */
  type: number
  /** 0 when the licence has no end. */
  isLongTerm: number
  /** In 万元; below 0 when none was read. */
  capital: number
  establishmentTime: string
  businessScope: string
  businessStartTime: string
  businessEndTime: string
  transportBusinessStartTime: string
  transportBusinessEndTime: string
}

type Photo = Pick<Picture, 'url' | 'name'>

interface Reply<Read> {
  code?: number
  mess?: string
  data?: Partial<Read> | null
}

/** The fault that a reply tells, or none where there is no reply that could. */
async function read<Read extends object>(
  photo: Photo,
  endpoint: 'idCardOcr' | 'businessLicenseOcr',
  type: string,
  declared?: Declared<Reply<Read> | null>,
): Promise<Partial<Read>> {
  let reply: Reply<Read> | null = null
  try {
    reply = readJson(await postFile(`baidu/ocr/${endpoint}`, { field: 'images', ...photo }, { type }), declared)
  } catch (failure) {
    if (hasExpired(failure)) throw failure
    // No connection, or a reply that is none.
  }
  if (reply?.code === 200) return reply.data ?? {}
  throw reply?.mess || '上传图片失败'
}

/** Rejects after the user has been told, as commands do. */
async function told<Read>(reading: Promise<Read>): Promise<Read> {
  try {
    return await reading
  } catch (fault) {
    if (typeof fault === 'string') toast(fault)
    throw undefined
  }
}

export const readCardFront = (photo: Photo) => told(read<IdCardFront>(photo, 'idCardOcr', 'front'))
export const readCardBack = (photo: Photo) => told(read<IdCardBack>(photo, 'idCardOcr', 'back'))

/** The company's own licence, that of its head office, or that of a company that holds shares in it. */
export const readLicence = (photo: Photo, whose: 'license' | 'master' | 'businessAttachment' = 'license') =>
  told(read<BusinessLicence>(photo, 'businessLicenseOcr', whose))
