import { onPhone } from './platform'

/** The network that the phone is connected to; nothing without one, without the right to know it, or in a browser. */
export async function connectedWifi(): Promise<{ ssid: string, bssid: string } | undefined> {
  if (!onPhone) return
  const { CapacitorWifi } = await import('@capgo/capacitor-wifi')
  try {
    await CapacitorWifi.requestPermissions()
    const { ssid, bssid = '' } = await CapacitorWifi.getWifiInfo()
    return ssid ? { ssid, bssid } : undefined
  } catch {
    return
  }
}
