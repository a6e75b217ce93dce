/*
 * Lets drivers see and carry out their transport missions and keep their own details. A mission
 * moves from waiting to under way to done, and the handlers check its stage before moving it on.
 * Missions and driver accounts are the shared stored objects and are changed in place, since
 * freight vehicles point at the same missions. Drivers are known by mobile number throughout.
 */
import type { MissionToSend, TransportMission } from '../../src/commands/driverRecords'
import { MEMBER, MISSION } from '../../src/util/statuses'
import { companies, roleOf, type Member } from '../accounts'
import { filesOf } from '../files'
import { transports } from '../freight'
import { Refusal, type Handlers } from '../handler'
import { members } from '../members'
import { missions, move, type Mission } from '../missions'
import { nextId, pageOf } from '../records'
import { attachments, driverAccounts, driverPhotos, drivers } from '../registry'

/**
 * Stage and phone serve only to sort and find missions here, so they are stripped before one is
 * sent out.
 */
const toTask = ({ stage: _, phone: _phone, ...mission }: Mission): TransportMission => mission

/** A driver's own, and nobody else's. */
function findMission(id: number, { mobile }: Member): Mission {
  // The phone is part of the search, so another driver's mission gets the same refusal as one that
  // does not exist.
  const mission = missions.find((mission) => mission.id === id && mission.phone === mobile)
  if (!mission) throw new Refusal('运输任务不存在')
  return mission
}

/** What stands on the tickets, as the driver read it. What was not loaded, or was turned away, weighs nothing. */
function weighed({ deliveryWeight, attachmentId }: MissionToSend) {
  const sysAttachment = filesOf(attachmentId)
  if (!sysAttachment.length) throw new Refusal('请上传磅单')
  // Written as a negation so that text that is no number is refused too, since NaN fails every
  // comparison. Zero passes, and so does an empty text, which reads as 0.
  if (!(Number(deliveryWeight) >= 0)) throw new Refusal('净重不能小于0')
  return { deliveryWeight, sysAttachment }
}

/**
 * Gathers what a finished trip holds: the unloading figures and, through `weighed`, the loading
 * weight and tickets. Both `finish_mission` and `modify_mission` use it, so a correction must meet
 * the same demands as the first entry.
 */
function delivered(task: MissionToSend) {
  const { startTime, endTime, transportWeight, transportCinderWeight } = task
  if (!(Number(transportWeight) >= 0)) throw new Refusal('净重不能小于0')
  return { ...weighed(task), startTime, endTime, transportWeight, transportCinderWeight }
}

export const handlers: Handlers = {
  page_mission({ type, billCode, quoteCompanyName, ...page }, { mobile }) {
    // `type` is the stage asked for. Code and company name match on any part, and empty ones match
    // everything.
    const found = missions.filter(
      (mission) => mission.phone === mobile && mission.stage === type && mission.billCode.includes(billCode.trim()) && mission.quoteCompanyName.includes(quoteCompanyName.trim()),
    )
    const { list, isLastPage } = pageOf(found, page)
    return { list: list.map(toTask), isLastPage }
  },

  mission_detail: ({ id }, user) => toTask(findMission(id, user)),

  start_mission(task, user) {
    const mission = findMission(task.id, user)
    if (mission.stage !== MISSION.waiting) throw new Refusal('该运单已开始运输')
    // The figures are checked while the arguments are built, so a bad ticket stops the move before
    // it begins.
    move(mission, MISSION.underWay, { ...weighed(task), startTime: task.startTime })
  },

  finish_mission(task, user) {
    const mission = findMission(task.id, user)
    // A stage of 0 reads as not yet started, any other wrong stage as already done. The choice of
    // message depends on the waiting stage being 0.
    if (mission.stage !== MISSION.underWay) throw new Refusal(mission.stage ? '该运单已运输完成' : '该运单还未开始运输')
    move(mission, MISSION.done, delivered(task))
  },

  modify_mission(task, user) {
    const mission = findMission(task.id, user)
    // Any other value of `showUpdate` closes the mission to changes, whatever its stage.
    if (mission.showUpdate !== 'Y') throw new Refusal('该运单已结算，不能修改')
    // Writing into the stored mission keeps it the same object. The loop below needs that, because
    // it finds the vehicles by comparing identity, not ids.
    Object.assign(mission, delivered(task))
    // What the shipper has sent back is mended.
    for (const vehicle of transports.flatMap(({ vehicles }) => vehicles)) if (vehicle.mission === mission) vehicle.isReject = 0
  },

  /** Carriers ask for it when they register a driver; drivers have nothing to do with one another. */
  driver_user_info({ phone }, { mobile, registerProveType }) {
    // A driver may ask only for the number they are signed in with; other kinds of member may ask
    // for any.
    if (registerProveType === MEMBER.driver && phone !== mobile) throw new Refusal('司机资料不存在')
    const account = driverAccounts.find((driver) => driver.phone === phone)
    return account ? { ...account, ...attachments(account, driverPhotos) } : null
  },

  // The account is found by the signed-in mobile, and the id sent must agree with it. The phone is
  // written last, so one sent in the profile cannot replace the member's own. Without an account a
  // new one is made under a fresh id, and the id sent is dropped.
  modify_driver_user_info({ id, driveLicenseTime: _, ...profile }, { mobile }) {
    const account = driverAccounts.find((driver) => driver.phone === mobile)
    if (account && account.id !== Number(id)) throw new Refusal('司机资料不存在')
    if (account) Object.assign(account, profile, { phone: mobile })
    else driverAccounts.push({ ...profile, id: nextId(), phone: mobile })
  },

  my_company(page, { mobile }) {
    // Several carriers can register the same driver, so one phone may lead to several owners.
    const owners = drivers.filter(({ phone }) => phone === mobile).map(({ owner }) => owner)
    const carriers = companies.filter(({ id }) => owners.includes(id))
    // Only the page's list is returned, without word of whether more follow. A company with no
    // manager among the members shows an empty name.
    return pageOf(carriers, page).list.map((company) => ({
      name: company.name,
      socialCreditCode: company.socialCreditCode,
      juridicalPerson: members.find(({ companyId, registerProveType }) => companyId === company.id && registerProveType === MEMBER.manager)?.userName ?? '',
      roleType: roleOf(company),
    }))
  },
}
