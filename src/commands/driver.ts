import { command, question } from './client'
import type { DriverAccountToSave, DriverCarrier, MissionsAsked, MissionToSend, TransportMission } from './driverRecords'
import type { RecordPage } from './records'
import type { DriverAccount } from './registryRecords'

/** Whoever asks with a driver's number gets his identity data: they are neither logged nor kept. */
export const driver_user_info = question<{ phone: string }, DriverAccount | null>('driver_user_info')
export const modify_driver_user_info = command<DriverAccountToSave>('modify_driver_user_info')
/** The page's rows themselves, without a list around them. */
export const my_company = question<{ pageSize: number; currentPage: number }, DriverCarrier[]>('my_company')
export const page_mission = question<MissionsAsked, RecordPage<TransportMission> | null>('page_mission')
export const mission_detail = question<{ id: number }, TransportMission | null>('mission_detail')
export const start_mission = command<MissionToSend>('start_mission')
export const finish_mission = command<MissionToSend>('finish_mission')
export const modify_mission = command<MissionToSend>('modify_mission')
