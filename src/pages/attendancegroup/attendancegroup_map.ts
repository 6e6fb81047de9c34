import { locateOnMap, placesAround, placesNamed, type MapPlace, type MapPoint } from '@/phone/map'
import { toast } from '@/shell/feedback'
import { GroupPage } from './group-page'

interface Found {
  middle: Record<keyof MapPoint, string | number>
  places: MapPlace[]
}

/** 考勤地点: finds a place around the phone or by its name, and adds it to the group */
export default class AddAttendancePlace extends GroupPage {
  title = '考勤地点'
  /** The middle of the map */
  longitude = 116.39742
  latitude = 39.909
  dkfwArr = ['100', '200', '300', '400', '500', '600', '700', '800']
  /** 打卡范围, in metres */
  dkfw = '100'
  locationlist: MapPlace[] = []
  chosen?: MapPlace = undefined
  searchinfo = ''
  /** What was searched for last */
  searched = ''
  isSearching = false
  private searches = 0

  load() {
    super.load()
    return this.map_around()
  }

  get entries() { return this.locationlist.map((place) => ({ name: place.name, note: place.address, chosen: place === this.chosen })) }

  private moveTo({ longitude, latitude }: Found['middle']) {
    Object.assign(this, { longitude: Number(longitude), latitude: Number(latitude) })
  }

  /** Shows what was asked for last, or why there is nothing: to find the phone can take longer than the search that follows. */
  private async offer(find: () => Promise<Found | string>) {
    const search = ++this.searches
    this.isSearching = true
    const found = await find()
    if (search !== this.searches) return
    this.isSearching = false
    if (typeof found === 'string') return toast(found)
    this.moveTo(found.middle)
    this.locationlist = found.places
    this.chosen = undefined
  }

  /** The places around the phone */
  map_around() {
    return this.offer(async () => {
      const middle = await locateOnMap()
      if (!middle) return '定位失败，请搜索地名！'
      const places = await placesAround(middle)
      return places ? { middle, places } : '请求失败！'
    })
  }

  search() {
    const name = this.searched = this.searchinfo.trim()
    if (!name) return this.map_around()
    return this.offer(async () => {
      const places = await placesNamed(name)
      if (!places) return '请求失败！'
      return places[0] ? { middle: places[0], places } : '没有找到此地点！'
    })
  }

  pitchon(index: number) {
    const place = this.locationlist[index]
    const isChosen = place !== this.chosen
    this.chosen = isChosen ? place : undefined
    if (isChosen) this.moveTo(place)
    else this.dkfw = '100'
  }

  save() {
    const { chosen, group } = this
    if (!chosen) return toast('请选择考勤地点！')
    this.finish(() => {
      group.kqdd.push({ kqdd: chosen.name, address: chosen.address })
      group.dkfw.push(this.dkfw)
      group.longitude.push(chosen.longitude)
      group.latitude.push(chosen.latitude)
    })
  }
}
