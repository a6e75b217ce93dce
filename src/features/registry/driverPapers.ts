// A driver's own profile as he reads it: his papers, each with its photos and what it says.
import type { AttachmentRecord } from '@/commands/records'
import type { DriverAccount } from '@/commands/registryRecords'
import { carTypeList } from '@/util/codeTables'
import { dayText } from '@/util/dates'
import { codeFact, fact, type Fact } from '@/util/facts'

interface DriverPaper {
  photos: { label: string; file: AttachmentRecord | null | undefined }[]
  facts: Fact[]
}

/** A paper may lack its first or its last day. */
const days = (first: string | undefined, last: string | undefined): string => (first ? `${dayText(first)}至 ` : '') + dayText(last)

export const driverAccountPapers = (driver: Partial<DriverAccount>): DriverPaper[] => [
  {
    photos: [
      { label: '身份证国徽页', file: driver.idCardEmblemPhotoAttach },
      { label: '身份证人面页', file: driver.idCardPersonPhotoAttach },
    ],
    facts: [fact('姓名：', driver.driver), fact('身份证号：', driver.idCard), fact('身份证住址：', driver.identityCardAddress)],
  },
  {
    photos: [
      { label: '驾驶证主页', file: driver.driverLicensePhotoAttach },
      { label: '驾驶证副页', file: driver.driverLicenseSecondPhotoAttach },
    ],
    facts: [
      codeFact('准驾车型：', driver.prospectiveDrivingModels, carTypeList),
      fact('驾驶证起止时间：', days(driver.driveLicenseStartTime, driver.driveLicenseEndTime), { blank: true }),
    ],
  },
  {
    photos: [
      { label: '道路运输从业资格证（正页）', file: driver.roadTransportPermitPhotoAttach },
      { label: '道路运输从业资格证（副页）', file: driver.roadTransportPermitSecondPhotoAttach },
    ],
    facts: [
      fact('道路运输从业资格证号：', driver.roadTransportNo),
      fact('从业资格证有效日期至：', dayText(driver.roadTransportEndTime), { blank: true }),
    ],
  },
]
