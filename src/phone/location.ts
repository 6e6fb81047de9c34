import { onPhone } from './platform'

interface Place {
  longitude: number
  latitude: number
}

/** Where the phone is, in the coordinates of the satellites (WGS 84); nothing when it may not or can't tell. */
export async function locate(): Promise<Place | undefined> {
  const { Geolocation } = await import('@capacitor/geolocation')
  try {
    const { coords } = await Geolocation.getCurrentPosition({ enableHighAccuracy: true, timeout: 15_000 })
    return { longitude: coords.longitude, latitude: coords.latitude }
  } catch {
    return
  }
}

/** Asks for the position where the phone wants that. Who has refused it for good must change the phone's settings. */
export async function mayLocate(): Promise<'granted' | 'refused' | 'blocked' | 'failed'> {
  if (!onPhone) return 'granted'
  const { Geolocation } = await import('@capacitor/geolocation')
  try {
    const { location } = await Geolocation.requestPermissions({ permissions: ['location'] })
    if (location === 'granted') return 'granted'
    return location === 'denied' ? 'blocked' : 'refused'
  } catch {
    return 'failed'
  }
}
