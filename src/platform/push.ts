/** The id by which the server reaches this device; empty where there is no push service. */
export const getClientId = async (): Promise<string> => ''

/** The number on the app's icon. */
export function setBadge(count: number): void {
  if ('setAppBadge' in navigator) void navigator.setAppBadge(count).catch(() => {})
}
