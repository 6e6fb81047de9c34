type Point = [longitude: number, latitude: number]

const pointOf = (text: string): Point => {
  const [longitude = NaN, latitude = NaN] = text.split(',').map(Number)
  return [longitude, latitude]
}

const radian = Math.PI / 180

/** The metres between two points */
function distance([longitude, latitude]: Point, [toLongitude, toLatitude]: Point): number {
  const height = (toLatitude - latitude) * radian
  const width = (toLongitude - longitude) * radian * Math.cos((latitude + toLatitude) / 2 * radian)
  return Math.round(Math.hypot(height, width) * 6_371_000)
}

/** How far around the company's places their addresses still tell where one is */
const neighbourhood = 20_000

interface Place {
  kqdd: string
  address: string
  longitude: number
  latitude: number
}

/** What the map knows */
export interface Surroundings {
  /** The places of the company: addresses are told after them. */
  own: Place[]
  others: Place[]
}

/** The places in the neighbourhood of a point, the nearest first */
const placesAround = (point: Point, places: Place[]) => places.map((place) => ({ ...place, metres: distance(point, [place.longitude, place.latitude]) }))
  .filter(({ metres }) => metres < neighbourhood).toSorted((a, b) => a.metres - b.metres)

function address(point: Point, places: Place[]): string {
  const [nearest] = placesAround(point, places)
  if (nearest) return nearest.address + (nearest.metres > 100 ? '附近' : '')
  return `东经${point[0].toFixed(4)}度，北纬${point[1].toFixed(4)}度`
}

/** A place as the service tells it: the parts of its address come one by one. */
function pointOfInterest({ kqdd, address, longitude, latitude }: Place) {
  const [, pname, cityname, adname, street] = /(.+?省)(.+?市)(.+?区)(.+)/.exec(address)!
  return { name: kqdd, pname, cityname, adname, address: street, location: `${longitude},${latitude}` }
}

/** A piece of an invented town, which fits to its neighbours */
const tile = `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256"><rect width="256" height="256" fill="#eceff0"/>
<g fill="#dfe5e3"><rect x="24" y="30" width="64" height="44" rx="4"/><rect x="160" y="28" width="70" height="58" rx="4"/><rect x="26" y="160" width="60" height="70" rx="4"/></g>
<rect x="156" y="156" width="76" height="76" rx="8" fill="#cfe8d4"/>
<path d="M0 118H256M124 0V256" stroke="#fff" stroke-width="18"/><path d="M0 8H256M8 0V256M124 190H256M60 0V118" stroke="#fff" stroke-width="6"/></svg>`

/** The map web service in small, for trying: it knows the neighbourhood of the company. */
export function mapService({ pathname, searchParams }: URL, { own, others }: Surroundings): Response {
  const asked = (name: string) => searchParams.get(name) ?? ''
  if (pathname.includes('/tile/')) return new Response(tile, { headers: { 'content-type': 'image/svg+xml' } })
  if (pathname.endsWith('/v3/geocode/regeo'))
    return Response.json({ status: '1', regeocode: { formatted_address: address(pointOf(asked('location')), own) } })
  if (pathname.endsWith('/v3/distance')) {
    const to = pointOf(asked('destination'))
    return Response.json({ status: '1', results: asked('origins').split('|').map((from) => ({ distance: String(distance(pointOf(from), to)) })) })
  }
  if (pathname.endsWith('/v3/place/around'))
    return Response.json({ status: '1', pois: placesAround(pointOf(asked('location')), [...own, ...others]).map(pointOfInterest) })
  if (pathname.endsWith('/v3/place/text'))
    return Response.json({ status: '1', pois: [...own, ...others].filter(({ kqdd, address }) => (address + kqdd).includes(asked('keywords'))).map(pointOfInterest) })
  return Response.json({ status: '0' })
}
