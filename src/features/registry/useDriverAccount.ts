import { driver_user_info } from '@/commands/driver'
import type { DriverAccount } from '@/commands/registryRecords'
import { useRecord } from '@/composables/useRecord'
import { readUser } from '@/store/session'

/** The profile of the driver who is logged in; an empty one until he has entered it. */
export function useDriverAccount() {
  const { mobile: phone } = readUser()
  return useRecord<DriverAccount | null, Partial<DriverAccount>>(phone && (() => driver_user_info({ phone })), undefined, {
    none: { phone },
  })
}
