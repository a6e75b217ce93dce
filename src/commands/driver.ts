import { command } from './client'
import type { DriverAccount } from './registryRecords'

/** Whoever asks with a driver's number gets his identity data: they are neither logged nor kept. */
export const driver_user_info = command<{ phone: string }, DriverAccount | null>('driver_user_info')
export const modify_driver_user_info = command('modify_driver_user_info')
export const my_company = command('my_company')
export const finish_mission = command('finish_mission')
export const mission_detail = command('mission_detail')
export const modify_mission = command('modify_mission')
export const page_mission = command('page_mission')
export const start_mission = command('start_mission')
