// What companies keep: yards, vehicles, drivers and simple-levy partners. The newest stands first.
import type { AttachmentRecord } from '../src/commands/records'
import type { CompanyDriver, CompanyVehicle, DriverPhoto, VehiclePhoto, WarehouseAddress } from '../src/commands/registryRecords'
import type { Member } from './accounts'
import { filesOf, noPhoto } from './files'
import { Refusal } from './handler'
import type { Paper } from './paperArt'
import { paperPhoto } from './papers'
import { nextId } from './records'

/** A record with the company that keeps it, or the person without one. */
export type Kept<Record> = Record & { id: number; owner: number }

/**
 * A person without a company is kept under the negated userId: user 7 becomes -7, so he can't be
 * mixed up with a company 7.
 */
export const ownerOf = ({ companyId, userId }: Member): number => companyId ?? -userId

export const ownOf = <Record>(records: Kept<Record>[], user: Member): Kept<Record>[] => records.filter(({ owner }) => owner === ownerOf(user))

/**
 * Searches only what the user's side keeps, so the id of another company's record is refused just
 * like one that doesn't exist.
 */
export function findOwn<Record>(records: Kept<Record>[], id: number, user: Member): Kept<Record> {
  const record = ownOf(records, user).find((record) => record.id === id)
  if (!record) throw new Refusal('记录不存在或已被删除')
  return record
}

/**
 * Changes the given array in place. id and owner come after the spread, so values carried in by
 * the record can't replace them. nextId starts at 9001, above the ids seeded in this module.
 */
export const add = <Record>(records: Kept<Record>[], record: Omit<Record, 'id' | 'owner'>, user: Member): void =>
  void records.unshift({ ...record, id: nextId(), owner: ownerOf(user) } as Kept<Record>)

/** Several ids are joined by ",". All or none. */
export function removeOwn<Record>(records: Kept<Record>[], idList: string | number, user: Member): void {
  // The whole list of ids is looked up before the first splice. If one of them isn't the user's,
  // findOwn throws while all records are still there.
  for (const record of String(idList)
    .split(',')
    .map((id) => findOwn(records, Number(id), user)))
    records.splice(records.indexOf(record), 1)
}

/**
 * Adds the ending to each photo name: carHeadPhoto becomes carHeadPhotoAttach.
 */
type Attachments<Photo extends string> = { [Field in `${Photo}Attach`]: AttachmentRecord }

/** The stored files behind a record's photo ids, as replies carry them. */
export const attachments = <Photo extends string>(record: Record<Photo, string>, photos: readonly Photo[]): Attachments<Photo> =>
  Object.fromEntries(photos.map((photo) => [`${photo}Attach`, filesOf(record[photo])[0] ?? noPhoto])) as Attachments<Photo>

/** A photo that stands in the registry from the start. */
const photoId = (paper: Paper, seed: number): string => String(paperPhoto(paper, seed).id)

/**
 * Months run from 01 to 12 and days from 10 to 27, so each result exists in any month and the day
 * needs no padding. day(2027, 5) is 2027-06-15.
 */
const day = (year: number, serial: number) => `${year}-${String(1 + (serial % 12)).padStart(2, '0')}-${String(10 + (serial % 18))}`

// Yards

const yardSeeds: [owner: number, name: string, region: [province: string, city: string, area: string], code: string, street: string, by: string][] = [
  [101, '恒澄熔炼车间', ['江苏省', '苏州市', '吴中区'], '320506', '临澄路8号', '周建国'],
  [101, '恒澄胥口堆场', ['江苏省', '苏州市', '吴中区'], '320506', '胥口镇茅澄路215号3号门', '钱小敏'],
  [101, '恒澄太仓码头', ['江苏省', '苏州市', '太仓市'], '320585', '浮桥镇沿江澄港路1号', '周建国'],
  [102, '瑞丰汾湖料场', ['江苏省', '苏州市', '吴江区'], '320509', '汾湖大道188号', '沈丽华'],
  [102, '瑞丰武进料场', ['江苏省', '常州市', '武进区'], '320412', '湖塘镇鸣澄路9号', '沈丽华'],
  [103, '老周料场', ['江苏省', '常州市', '金坛区'], '320413', '尧塘镇兴澄街51号', '周长根'],
]

/**
 * location is the region alone, address the region with the street. Only the first yard has
 * openWrzs 1. The creation dates lie a month apart, from January 2025 on.
 */
export const yards: Kept<WarehouseAddress>[] = yardSeeds.map(([owner, name, region, addressCode, street, updateName], index) => ({
  id: 701 + index,
  owner,
  name,
  province: region[0],
  city: region[1],
  area: region[2],
  addressCode,
  location: region.join(''),
  address: region.join('') + street,
  openWrzs: index === 0 ? 1 : 0,
  updateName,
  createTime: Date.UTC(2025, index, 12, 1),
}))

// Vehicles

export const vehiclePhotos: VehiclePhoto[] = ['drivingLicensePhoto', 'drivingLicenseSecondPhoto', 'roadTransport', 'roadTransportSecond', 'carHeadPhoto']

/**
 * Read by carType - 1. vehicle makes types 1 to 5, so there must be a row for each of them.
 */
const truckSizes = [
  [6800, 2400, 2600],
  [9600, 2400, 2800],
  [13000, 2550, 1600],
  [13000, 2550, 2900],
  [7200, 2500, 1800],
] as const

/** By company. The second truck of each cannot be monitored, the third has no photos yet. */
const plates: Record<number, string> = {
  101: '苏E8K356 苏E7M920 苏E5P118 苏E9J207 苏EDF3561 苏E2L663 苏E6T085 苏E3W714 苏E1H492 苏EDA7728 苏E4R339 苏E8Q150 苏E5V871 苏E7B226',
  102: '苏D6N418 苏D3C705 苏D9F262',
  104: '苏B8Y173 苏B2G946 苏B7X530 苏BDD6619 苏B4K287 苏B9M051 苏B1T864 苏B6P392 苏B3J725 苏B5H418 苏BDF2093 苏B7L656',
  116: '苏E6C318 苏E9X452 苏E3N807 苏E8D165',
}

/**
 * All fields follow from owner, plate and position in the list, so moving a plate changes its id,
 * type, dates and papers.
 */
function vehicle(owner: number, vehicleNo: string, index: number): Kept<CompanyVehicle> {
  // Electric plates have eight characters, as in 苏EDF3561, the others seven.
  const isElectric = vehicleNo.length > 7
  // Steps of 3 in a round of 5 visit every type before one comes again: positions 0 to 4 give 1,
  // 4, 2, 5, 3.
  const carType = isElectric ? 1 : 1 + ((index * 3) % 5)
  const [carLength, carWidth, carHeight] = truckSizes[carType - 1]!.map(String) as [string, string, string]
  // Each company has a block of a hundred: 101 starts at 2100, 102 at 2200. A hundred and first
  // truck would run into the next block.
  const id = (owner - 80) * 100 + index
  // missing leaves out a second page alone, while position 2 has no photo of any kind.
  const photo = (paper: Paper, missing = false) => (index === 2 || missing ? '' : photoId(paper, id))
  return {
    id,
    owner,
    vehicleNo,
    vehicleColor: isElectric ? '3' : carType === 1 ? '1' : '2',
    carType,
    carLength,
    carWidth,
    carHeight,
    energyType: isElectric ? 2 : index % 4 === 3 ? 3 : 0,
    emissionStandard: index % 3 ? 'Ⅵ' : 'Ⅴ',
    roadOperationLicenseNo: index % 5 ? `32050${owner}${1000 + index}` : '',
    roadTransportCertNo: `苏交运管字3205${owner}${3000 + index}`,
    driverCardEndTime: index % 4 ? day(2027 + (index % 3), index) : '',
    roadTransportCertEndTime: day(2027, index + 5),
    onlineFlag: index === 1 ? 0 : 1,
    drivingLicensePhoto: photo('vehicle-licence'),
    drivingLicenseSecondPhoto: photo('vehicle-licence-2', index % 4 === 1),
    roadTransport: photo('road-cert'),
    roadTransportSecond: photo('road-cert-2', index % 3 === 1),
    carHeadPhoto: photo('truck'),
  }
}

/**
 * Object.entries gives the company ids as text. They must become numbers again, since ownOf
 * compares with ===.
 */
export const vehicles: Kept<CompanyVehicle>[] = Object.entries(plates).flatMap(([owner, list]) => list.split(' ').map((plate, index) => vehicle(Number(owner), plate, index)))

/** Whoever sends trucks chooses them from his own company's. */
export function ownVehicles<Sent extends { vehicleId: number | null }>(sent: Sent[], user: Member): Sent[] {
  // findOwn is called for its refusal only. A truck without a vehicleId passes unchecked, and the
  // list comes back unchanged.
  for (const { vehicleId } of sent) if (vehicleId) findOwn(vehicles, vehicleId, user)
  return sent
}

// Drivers

export const driverPhotos: DriverPhoto[] = [
  'idCardEmblemPhoto',
  'idCardPersonPhoto',
  'driverLicensePhoto',
  'driverLicenseSecondPhoto',
  'roadTransportPermitPhoto',
  'roadTransportPermitSecondPhoto',
]

type DriverRecord = CompanyDriver & Record<DriverPhoto, string>

const homes = [
  '江苏省苏州市吴中区胥口镇香澄村8组17号',
  '江苏省泰州市兴化市戴澄镇河东路62号',
  '安徽省阜阳市颍上县迪澄镇刘庄5号',
  '河南省周口市沈丘县北澄乡李营村3组',
  '江苏省盐城市滨海县东澄镇振兴街90号',
]

/**
 * The serial decides everything but name and phone, the id included, so two drivers in one list
 * must not share it.
 */
function driver(name: string, phone: string, serial: number): DriverRecord {
  // Serials divisible by 3 get six years, the others ten. Serial 12 runs from 2021-01-22 to
  // 2027-01-22.
  const years = serial % 3 ? 10 : 6
  // Serials 2, 6, 10 and so on have no second pages, neither of the licence nor of the
  // qualification.
  const isPlain = serial % 4 === 2
  return {
    id: 2800 + serial,
    driver: name,
    phone,
    idCard: `3205${10 + (serial % 80)}19${70 + (serial % 28)}0${1 + (serial % 9)}1${serial % 10}${String(100 + serial * 7).slice(-3)}${serial % 11 === 10 ? 'X' : serial % 10}`,
    identityCardAddress: homes[serial % homes.length]!,
    prospectiveDrivingModels: serial % 3 ? 'A2' : 'B2',
    driveLicenseStartTime: day(2021, serial),
    driveLicenseEndTime: day(2021 + years, serial),
    roadTransportNo: `320500${String(19_700_000 + serial * 1373)}`,
    roadTransportEndTime: day(2027 + (serial % 2), serial + 3),
    idCardEmblemPhoto: photoId('id-emblem', serial),
    idCardPersonPhoto: photoId('id-person', serial),
    driverLicensePhoto: photoId('driver-licence', serial),
    driverLicenseSecondPhoto: isPlain ? '' : photoId('driver-licence-2', serial),
    roadTransportPermitPhoto: photoId('qualification', serial),
    roadTransportPermitSecondPhoto: isPlain ? '' : photoId('qualification-2', serial),
  }
}

/** By company. Two are called 张伟; 李大勇 drives for three. */
const staff: Record<number, string[]> = {
  101: ['陈志强', '张伟', '朱建平', '张伟', '孙卫国'],
  102: ['马德福'],
  104: ['李大勇', '顾明', '张伟', '曹学军', '张伟', '沈阿四', '丁永康', '许国庆', '胡金宝', '严立新', '陆根生', '阿不都热合曼·买买提'],
  106: ['李大勇'],
  116: ['李大勇', '蒋小龙', '范建中', '姚四海'],
}

/** The profiles that drivers keep themselves. The first is the driver among the accounts; the others have never logged in. */
export const driverAccounts: DriverRecord[] = [driver('李大勇', '13800000009', 0), driver('黄志远', '13912345678', 1), driver('薛冬生', '13912345679', 2)]

export const drivers: Kept<DriverRecord>[] = Object.entries(staff).flatMap(([owner, names]) =>
  names.map((name, index) => {
    // Company 101 counts 11, 18, 25, and 116 counts 26, 33, 40. The serials in use all differ, but
    // a third driver for 102 would get 26, which 116 has already.
    const serial = 10 + Number(owner) - 100 + index * 7
    // One name has the same fixed phone at each company, the one in driverAccounts. Others end in
    // 5000 plus the serial, which tells namesakes apart.
    return { ...driver(name, name === '李大勇' ? '13800000009' : `1371234${5000 + serial}`, serial), owner: Number(owner) }
  }),
)

// Simple-levy partners

/** Suppliers at the tax rate 3 and their customers at 13, each with the person to talk to. */
export interface Partnership {
  id: number
  /** 0 valid. */
  status: number
  supplier: { companyId: number; userId: number }
  customer: { companyId: number; userId: number }
}

const partnershipSeeds: [status: number, supplier: [companyId: number, userId: number], customer: [companyId: number, userId: number]][] = [
  [0, [103, 3], [101, 1]],
  [0, [113, 1130], [101, 1]],
  [1, [110, 1101], [101, 6]],
  [0, [103, 3], [106, 1060]],
  [1, [103, 3], [102, 2]],
]

/**
 * These have no owner, as each one stands between two companies. ownOf, findOwn and removeOwn
 * therefore don't fit them; supplier and customer have to be compared instead.
 */
export const partnerships: Partnership[] = partnershipSeeds.map(([status, supplier, customer], index) => ({
  id: 2960 + index,
  status,
  supplier: { companyId: supplier[0], userId: supplier[1] },
  customer: { companyId: customer[0], userId: customer[1] },
}))
