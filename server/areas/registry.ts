import { SMS_CODE_TYPE } from '../../src/commands/accountRecords'
import type { SimpleProxyUser, VehicleToSave } from '../../src/commands/registryRecords'
import { CERTIFIED, MEMBER } from '../../src/util/statuses'
import { companies, roleOf, type Member } from '../accounts'
import { Refusal, type Handlers } from '../handler'
import { enrol, findMember, members } from '../members'
import { isSubscribed } from '../monitoring'
import { has, nextId, pageOf } from '../records'
import { add, attachments, driverPhotos, drivers, findOwn, ownerOf, ownOf, partnerships, removeOwn, vehiclePhotos, vehicles, yards, type Partnership } from '../registry'
import { demandMenu } from '../rights'
import { checkCode } from '../smsCodes'

/** Why the number cannot be a driver's of this company; the empty text when it can. */
function driverFault(phone: string, user: Member): string {
  const member = findMember(phone)
  if (member && member.registerProveType !== MEMBER.driver) return '该手机号已注册为企业或个人用户，不能登记为司机'
  return ownOf(drivers, user).some((driver) => driver.phone === phone) ? '该司机已在贵公司登记' : ''
}

function demandNewPlate({ vehicleNo }: VehicleToSave, user: Member, id?: number): void {
  const double = ownOf(vehicles, user).find((vehicle) => vehicle.vehicleNo === vehicleNo && vehicle.id !== id)
  if (double) throw new Refusal(`车辆${vehicleNo}已存在`)
}

const isSupplier = (user: Member) => user.taxRate !== 13

function partnerRow({ id, status, supplier, customer }: Partnership): SimpleProxyUser {
  const [proxy, company] = [supplier, customer].map((side) => companies.find((one) => one.id === side.companyId)!) as [(typeof companies)[0], (typeof companies)[0]]
  const [proxyUser, user] = [supplier, customer].map((side) => members.find(({ userId }) => userId === side.userId))
  return {
    id,
    status,
    companyProxyName: proxy.name,
    roleType: roleOf(proxy),
    address: proxy.address,
    socialCreditCode: proxy.socialCreditCode,
    proxyUserName: proxyUser?.userName ?? '',
    proxyUserPhone: proxyUser?.mobile ?? '',
    companyName: company.name,
    userRoleType: roleOf(company),
    userAddress: company.address,
    userSocialCreditCode: company.socialCreditCode,
    userName: user?.userName ?? '',
    userPhone: user?.mobile ?? '',
  }
}

const partnersOf = (user: Member) => partnerships.filter((link) => link[isSupplier(user) ? 'supplier' : 'customer'].companyId === user.companyId)

export const handlers: Handlers = {
  page_warehouse_address({ name, province, city, area, ...page }, user) {
    const found = ownOf(yards, user).filter((yard) => has(yard.name, name) && has(yard.province, province) && has(yard.city, city) && has(yard.area, area))
    return pageOf(found, page)
  },

  query_warehouse_address: (asked, user) => yards.filter(({ owner }) => owner === (asked?.companyId ?? ownerOf(user))),

  save_warehouse_address(yard, user) {
    add(yards, { ...yard, openWrzs: 0, updateName: user.userName, createTime: Date.now() }, user)
  },

  update_warehouse_address({ id, name, province, city, area, addressCode, location, address }, user) {
    const yard = findOwn(yards, id, user)
    if (yard.openWrzs && name !== yard.name) throw new Refusal('仓库已对接无人值守系统，不支持修改名称')
    Object.assign(yard, { name, province, city, area, addressCode, location, address, updateName: user.userName })
  },

  deleteWarehouseAddress({ ids }, user) {
    if (ids.split(',').some((id) => findOwn(yards, Number(id), user).openWrzs)) throw new Refusal('仓库已对接无人值守系统，不支持删除')
    removeOwn(yards, ids, user)
  },

  /** Forms ask for all of them to choose from; the list that the company keeps is searched. */
  page_dlvy_vehicle_info({ vehicleNoLike, vehicleColorList, carTypeList, onlineFlag, subFlag, ...page }, user) {
    if (vehicleNoLike !== undefined) demandMenu(user, ['我的车辆'])
    const found = ownOf(vehicles, user).filter(
      (vehicle) =>
        has(vehicle.vehicleNo, vehicleNoLike) &&
        (!vehicleColorList || vehicle.vehicleColor === vehicleColorList) &&
        (!carTypeList || vehicle.carType === carTypeList) &&
        (onlineFlag === undefined || vehicle.onlineFlag === onlineFlag) &&
        (subFlag === undefined || isSubscribed(vehicle.id) === (subFlag === 1)),
    )
    const { list, isLastPage } = pageOf(found, page)
    return { list: list.map((vehicle) => ({ ...vehicle, ...attachments(vehicle, vehiclePhotos) })), isLastPage }
  },

  save_dlvy_vehicle_info(vehicle, user) {
    demandNewPlate(vehicle, user)
    add(vehicles, { ...vehicle, onlineFlag: 1 }, user)
  },

  modify_dlvy_vehicle_info({ type: _, ...vehicle }, user) {
    demandNewPlate(vehicle, user, vehicle.id)
    const stored = findOwn(vehicles, vehicle.id, user)
    Object.assign(stored, vehicle, { onlineFlag: stored.onlineFlag })
  },

  delete_dlvy_vehicle_info_batch({ idList }, user) {
    removeOwn(vehicles, idList, user)
  },

  page_dlvy_driver_info({ driverLike, phoneLike, ...page }, user) {
    if (driverLike !== undefined) demandMenu(user, ['我的司机'])
    const found = ownOf(drivers, user).filter(({ driver, phone }) => has(driver, driverLike) && has(phone, phoneLike))
    const { list, isLastPage } = pageOf(found, page)
    return { list: list.map((driver) => ({ ...driver, ...attachments(driver, driverPhotos) })), isLastPage }
  },

  driver_user_check({ phone }, user) {
    const errMsg = driverFault(phone, user)
    return { result: !errMsg, msgType: SMS_CODE_TYPE.driverMobile, errMsg }
  },

  save_dlvy_driver_info({ msgType, verifyCode, ...driver }, user) {
    const fault = driverFault(driver.phone, user)
    if (fault) throw new Refusal(fault)
    if (!checkCode(driver.phone, msgType, verifyCode)) throw new Refusal('验证码错误或已失效')
    add(drivers, driver, user)
    // He logs in with a code to see his tasks.
    if (!findMember(driver.phone)) {
      enrol({ mobile: driver.phone, name: driver.driver, registerProveType: MEMBER.driver, proveType: CERTIFIED.asPerson, proveTypeStr: '个人认证', companyId: null, is: '' })
    }
  },

  delete_dlvy_driver_info_batch({ idList }, user) {
    removeOwn(drivers, idList, user)
  },

  page_simple_proxy_user({ companyName, userName, mobile, ...page }, user) {
    const found = partnersOf(user)
      .map(partnerRow)
      .filter((row) =>
        isSupplier(user)
          ? has(row.companyName, companyName) && has(row.userName, userName) && has(row.userPhone, mobile)
          : has(row.companyProxyName, companyName) && has(row.proxyUserName, userName) && has(row.proxyUserPhone, mobile),
      )
    return pageOf(found, page)
  },

  add_simple_proxy_user({ companyId, userId }, user) {
    const own = { companyId: user.companyId ?? 0, userId: user.userId }
    const other = { companyId, userId }
    if (!members.some((member) => member.userId === userId && member.companyId === companyId)) throw new Refusal('联系人不属于所选企业')
    const [supplier, customer] = isSupplier(user) ? [own, other] : [other, own]
    const known = partnerships.some((link) => link.supplier.companyId === supplier.companyId && link.customer.companyId === customer.companyId && !link.status)
    if (known) throw new Refusal('该企业已添加，请勿重复添加')
    partnerships.unshift({ id: nextId(), status: 0, supplier, customer })
  },

  delete_simple_proxy_user({ idList }, user) {
    const link = partnersOf(user).find(({ id }) => id === Number(idList))
    if (!link) throw new Refusal('记录不存在或已被删除')
    partnerships.splice(partnerships.indexOf(link), 1)
  },
}
