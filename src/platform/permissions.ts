/** `denied`: for now, and it can be asked again. `never`: only the phone's settings can change it. */
export type PermissionAnswer = 'granted' | 'denied' | 'never'

/** Browsers ask by themselves, when a picker opens. */
export const requestPermission = async (_: 'camera' | 'album'): Promise<PermissionAnswer> => 'granted'
