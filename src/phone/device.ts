import { onPhone } from './platform'

const plugin = () => import('@capacitor/device')

/** The maker of the phone, as the server notes it with a login. */
export async function brand(): Promise<string> {
  if (!onPhone) return 'browser'
  return (await (await plugin()).Device.getInfo()).manufacturer
}

/** A name that stays the same for this phone; recorded with each clock-in. */
export async function deviceId(): Promise<string> {
  return (await (await plugin()).Device.getId()).identifier
}
