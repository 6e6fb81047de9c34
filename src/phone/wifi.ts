import { onAndroid, onPhone } from './platform'

export interface WifiNetwork {
  ssid: string
  bssid: string
}

/** The network that the phone is connected to; nothing without one, without the right to know it, or in a browser. */
export async function connectedWifi(): Promise<WifiNetwork | undefined> {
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

/** What the app's own part on Android tells: the plugin leaves out the BSSIDs of the networks around. */
interface WifiScan { networks(): Promise<{ networks: WifiNetwork[] }> }

async function lastScan(): Promise<WifiNetwork[]> {
  const [{ registerPlugin }, { CapacitorWifi }] = await Promise.all([import('@capacitor/core'), import('@capgo/capacitor-wifi')])
  try {
    await CapacitorWifi.requestPermissions()
    const { networks } = await registerPlugin<WifiScan>('WifiScan').networks()
    // A hidden network has no name.
    return networks.map(({ ssid, bssid }) => ({ ssid: ssid || bssid, bssid }))
  } catch {
    return []
  }
}

/** The networks around the phone; elsewhere than on Android only the one that it is connected to. */
export async function nearbyWifi(): Promise<WifiNetwork[]> {
  if (onAndroid) return lastScan()
  const connected = await connectedWifi()
  return connected?.bssid ? [connected] : []
}
