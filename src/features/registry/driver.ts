// A company's drivers, and a driver as the form fills him in.
import { newPhotos, photoIds, type Photos } from './photos'
import type { SmsCodeType } from '@/commands/accountRecords'
import type { DriverAccountToSave } from '@/commands/driverRecords'
import type { CompanyDriver, DriverAccount, DriverEntries, DriverPhoto, DriverToSave } from '@/commands/registryRecords'
import { fact, photoFact, type Fact } from '@/util/facts'
import { fieldsOf, textsOf } from '@/util/fields'

export const driverPhotos: readonly { label: string; field: DriverPhoto }[] = [
  { label: '身份证国徽照', field: 'idCardEmblemPhoto' },
  { label: '身份证人面照', field: 'idCardPersonPhoto' },
  { label: '驾驶证(主页)', field: 'driverLicensePhoto' },
  { label: '驾驶证(副页)', field: 'driverLicenseSecondPhoto' },
  { label: '道路运输从业资格证(正页)', field: 'roadTransportPermitPhoto' },
  { label: '道路运输从业资格证(副页)', field: 'roadTransportPermitSecondPhoto' },
]

export const driverHead = (driver: Partial<CompanyDriver>): Fact[] => [
  fact('司机姓名：', driver.driver),
  fact('联系方式：', driver.phone),
  fact('司机身份证号：', driver.idCard),
]

export const driverFacts = (driver: Partial<CompanyDriver>): Fact[] => [
  fact('身份证地址：', driver.identityCardAddress),
  fact('准驾车型：', driver.prospectiveDrivingModels),
  fact('驾驶证起止时间：', [driver.driveLicenseStartTime, driver.driveLicenseEndTime].filter(Boolean).join('-')),
  fact('道路运输从业资格证号：', driver.roadTransportNo),
  fact('从业资格证有效期至：', driver.roadTransportEndTime),
]

/** All that his profile tells of him. */
export const driverCard = (driver: Partial<DriverAccount>): Fact[] => [
  ...driverHead(driver),
  ...driverFacts(driver),
  ...driverPhotos.map(({ label, field }) => photoFact(label, driver[`${field}Attach`])),
]

export interface DriverForm extends DriverEntries {
  photos: Photos<DriverPhoto>
  /** The profile that the entries were taken from. */
  account?: Partial<DriverAccount>
}

const blank: DriverEntries = {
  driver: '',
  phone: '',
  idCard: '',
  identityCardAddress: '',
  prospectiveDrivingModels: '',
  driveLicenseStartTime: '',
  driveLicenseEndTime: '',
  roadTransportNo: '',
  roadTransportEndTime: '',
}

export function driverForm(account?: Partial<DriverAccount>): DriverForm {
  return {
    ...textsOf(fieldsOf(blank), account ?? {}),
    photos: newPhotos(
      driverPhotos.map(({ field }) => field),
      account,
    ),
    account,
  }
}

/** Photos go by their ids; of the records, the server takes back those of the second pages alone. */
const noRecords = {
  idCardEmblemPhotoAttach: undefined,
  idCardPersonPhotoAttach: undefined,
  driverLicensePhotoAttach: undefined,
  roadTransportPermitPhotoAttach: undefined,
}

/** Whatever else his profile holds goes with him. */
const toProfile = ({ account, photos, ...entries }: DriverForm) => ({
  ...account,
  ...noRecords,
  ...entries,
  ...photoIds(photos),
  driveLicenseTime: [entries.driveLicenseStartTime, entries.driveLicenseEndTime] as [string, string],
})

export const toDriver = (form: DriverForm, msgType: SmsCodeType, code: string): DriverToSave => ({
  // The record has room for a truck, too; a driver is entered without one.
  ...(!form.account && { vehicleNo: '', carType: '', carHeadPhotoAttach: [] }),
  ...toProfile(form),
  disabled: form.account !== undefined,
  code,
  verifyCode: code,
  msgType,
})

/** His own profile, as he changes it or enters it for the first time. */
export const toAccount = (form: DriverForm, id?: number): DriverAccountToSave => ({ ...toProfile(form), id: form.account?.id ?? id ?? '' })
