import type { Handlers } from '../handler'
import { attachments, driverAccounts, driverPhotos } from '../registry'

export const handlers: Handlers = {
  driver_user_info({ phone }) {
    const account = driverAccounts.find((driver) => driver.phone === phone)
    return account ? { ...account, ...attachments(account, driverPhotos) } : null
  },
}
