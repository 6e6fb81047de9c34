import { locate } from './location'
import { patience } from './patience'
import { settings } from './settings'

/** A point in the coordinates of the map service (GCJ-02) */
export interface MapPoint {
  longitude: number
  latitude: number
}

const { PI, sin, cos, sqrt } = Math
/** The ellipsoid on which the map's shift is defined: its longer half axis in metres, and its squared eccentricity */
const [axis, eccentricity] = [6_378_245, 0.006693421622965943]

const waves = (value: number) => (20 * sin(6 * value * PI) + 20 * sin(2 * value * PI)) * 2 / 3
const slowWaves = (value: number, height: number, greatest: number) =>
  (20 * sin(value * PI) + 40 * sin(value / 3 * PI) + height * sin(value / 12 * PI) + greatest * sin(value / 30 * PI)) * 2 / 3

/** Chinese maps are shifted by some hundred metres against the satellites' coordinates. */
export function toMapPoint({ longitude, latitude }: MapPoint): MapPoint {
  const isShifted = longitude > 72 && longitude < 138 && latitude > 0.8 && latitude < 55.9
  if (!isShifted) return { longitude, latitude }
  const [x, y] = [longitude - 105, latitude - 35]
  const root = sqrt(Math.abs(x))
  const north = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * root + waves(x) + slowWaves(y, 160, 320)
  const east = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * root + waves(x) + slowWaves(x, 150, 300)
  const angle = latitude / 180 * PI
  const bulge = 1 - eccentricity * sin(angle) ** 2
  return {
    longitude: longitude + east * 180 / (axis / sqrt(bulge) * cos(angle) * PI),
    latitude: latitude + north * 180 / (axis * (1 - eccentricity) / bulge ** 1.5 * PI),
  }
}

/** Where the phone is on the map; nothing when it may not or can't tell. */
export async function locateOnMap(): Promise<MapPoint | undefined> {
  const place = await locate()
  return place && toMapPoint(place)
}

/** Six decimals tell a place to a hand's breadth. */
const textOf = ({ longitude, latitude }: Record<keyof MapPoint, number | string>) =>
  [longitude, latitude].map((degrees) => Number(degrees).toFixed(6)).join()

/** Asks the map web service; nothing when it doesn't answer or refuses. */
async function ask<T>(path: string, query: Record<string, string>): Promise<T | undefined> {
  try {
    const asked = new URLSearchParams({ key: settings.mapwebkey, ...query })
    const response = await fetch(`${settings.mapURL}${path}?${asked}`, { signal: patience(15_000) })
    const reply = await response.json()
    return reply.status === '1' ? reply : undefined
  } catch {
    return
  }
}

/** The address of a point; empty when it can't be told. */
export async function addressAt(point: MapPoint): Promise<string> {
  const reply = await ask<{ regeocode: { formatted_address: string } }>('/v3/geocode/regeo', { location: textOf(point) })
  // A point without an address, such as one at sea, comes with an empty list in its place.
  return String(reply?.regeocode.formatted_address ?? '')
}

/** The metres from each of some places to a point, in their order; NaN where the service can't tell. */
export async function distancesTo(point: MapPoint, places: Record<keyof MapPoint, string>[]): Promise<number[]> {
  if (!places.length) return []
  const reply = await ask<{ results: { distance: string }[] }>('/v3/distance', {
    origins: places.map(textOf).join('|'), destination: textOf(point), type: '3',
  })
  return (reply?.results ?? []).map(({ distance }) => parseFloat(distance))
}

/** A place that the map service knows */
export interface MapPlace extends Record<keyof MapPoint, string> {
  name: string
  address: string
}

type Part = string | []

/** The places that the service finds; nothing when it can't be asked. */
async function findPlaces(path: string, query: Record<string, string>): Promise<MapPlace[] | undefined> {
  const reply = await ask<{ pois: { name: string, pname: Part, cityname: Part, adname: Part, address: Part, location: string }[] }>(path, query)
  return reply?.pois.map(({ name, pname, cityname, adname, address, location }) => {
    const [longitude = '', latitude = ''] = location.split(',')
    // A part that a place lacks comes as an empty list.
    return { name, address: [pname, cityname, adname, address].flat().join(''), longitude, latitude }
  })
}

export const placesAround = (point: MapPoint) => findPlaces('/v3/place/around', { location: textOf(point) })
export const placesNamed = (keywords: string) => findPlaces('/v3/place/text', { keywords })
