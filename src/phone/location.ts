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
