import { driver_user_info } from '@/commands/driver'
import type { DriverAccount } from '@/commands/registryRecords'
import { useRecord } from '@/composables/useRecord'
import { readUser } from '@/store/session'

/** The profile of the driver who is logged in; an empty one until he has entered it. */
export function useDriverAccount() {
  const ask = async (phone: string): Promise<{ data: Partial<DriverAccount> }> => ({
    data: (await driver_user_info({ phone })).data ?? { phone },
  })
  const { mobile } = readUser()
  return useRecord(mobile && (() => ask(mobile)))
}
