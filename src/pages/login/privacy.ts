import { browse } from '@/phone/outside'
import { settings } from '@/phone/settings'
import { Page, type Query } from '@/shell/page'

/** The outside pages, by the `type` of the address */
const pages: Record<string, string> = {
  1: settings.pushPrivacyURL,
  2: settings.mapPrivacyURL,
  3: settings.weixinPrivacyURL,
  11: settings.icpURL,
}

/** A page of another provider. Few of them let themselves be framed, so the phone's own browser view shows it. */
export default class OutsidePage extends Page {
  title = '用户隐私政策'
  url = ''

  load({ title, type = '' }: Query) {
    if (!title) return
    this.title = title
    this.url = pages[type] ?? ''
    return this.visit()
  }

  visit() { return browse(this.url) }
}
