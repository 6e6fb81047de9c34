/*
 * Shows the installed version and, when asked, fetches the version list for the platform. A newer
 * version is put into info for the page to offer; otherwise a toast says that the present one is
 * current.
 */
import type { UpgradeInfo } from '@/shared/endpoints/account'
import { post, versions } from '@/core/request'
import { onIos } from '@/phone/platform'
import { settings } from '@/phone/settings'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'

/** Compares part by part: 1.10.0 is newer than 1.9.0. */
const isNewer = (offered: string, present: string) => offered.localeCompare(present, 'en', { numeric: true }) > 0

/** 关于筑邦 */
export default class About extends Page {
  title = '关于筑邦'
  present = versions
  icp = settings.icp
  /** The newer version that is offered */
  info: UpgradeInfo | undefined

  checkVersion() {
    return this.act(async () => {
      const reply = await post('version_list', { versionName: onIos ? 'ios_version' : 'android_version' })
      if (!reply.ok) return toast(reply.error)
      // An empty list leaves newest undefined and ends in the same toast as an equal version.
      const [newest] = reply.data
      if (newest && isNewer(newest.versionNumber, versions)) this.info = newest
      else toast('当前已是最新版本！')
    })
  }
}
