import { browse, dial } from '@/phone/outside'
import { settings } from '@/phone/settings'
import { Page } from '@/shell/page'

export default class Contact extends Page {
  title = '联系筑邦'
  hotline = settings.hotline

  call() { dial(this.hotline) }
  visit() { return browse(settings.website) }
}
