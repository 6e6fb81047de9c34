import { nearbyWifi, type WifiNetwork } from '@/phone/wifi'
import { GroupPage } from './group-page'

/** 考勤WIFI: adds one of the networks around the phone to the group */
export default class AddAttendanceNetwork extends GroupPage {
  title = '考勤WIFI'
  /** Nothing until the phone has told them */
  wifilist?: WifiNetwork[] = undefined
  chosen?: WifiNetwork = undefined

  load() {
    super.load()
    return this.loadWifiInfo()
  }

  async loadWifiInfo() {
    this.wifilist = undefined
    this.wifilist = await nearbyWifi()
  }

  get entries() { return (this.wifilist ?? []).map((network) => ({ name: network.ssid, note: network.bssid, chosen: network === this.chosen })) }

  pitchon(index: number) {
    const network = this.wifilist![index]
    this.chosen = network === this.chosen ? undefined : network
  }

  save() {
    const { chosen, group } = this
    this.finish(() => {
      if (!chosen) return
      group.wifi.push(chosen.ssid)
      group.bssid.push(chosen.bssid)
    })
  }
}
