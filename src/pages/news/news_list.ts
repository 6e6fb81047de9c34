/*
 * Declares what the list of announcements needs from the inherited office list: tabs, filters, and
 * how a row becomes an id, a day and a card. Nothing is fetched here.
 */
import { choice, dates, dictionary, lasting, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { Announcement } from '@/shared/endpoints/office'
import { officeKinds } from '@/shared/office-kinds'
import { managed, OfficeList } from '@/families/office/office-list'

/** 公告通知 */
export default class NewsList extends OfficeList<Announcement> {
  kind = officeKinds.news
  get name() { return '公告通知' }
  hint = '搜索主题、内容'
  unit = '张公告'
  tabs = [dates('startdate', 'enddate'), managed('收到公告', '我填报的'), choice('类型', 'gglb', dictionary('公告类型'))]
  /**
   * `lasting` gives a list of filters, hence the spread among the single ones.
   */
  filters = [text('发布人', 'fjr'), text('收件人', 'sjr'), text('抄送人', 'cs'), ...lasting(choice('状态', 'fbzt', ['未发布', '已发布']))]

  idOf({ announcementId }: Announcement) { return announcementId }
  day({ fjsj }: Announcement) { return formatDate(fjsj, 3) }
  /**
   * The subtitle takes the same `fjsj` as `day`, but in another format.
   */
  card({ ggzt: title, gglb, fbzt: state, fjsj }: Announcement): Card { return { title, subtitle: formatDate(fjsj, 6), tags: [gglb], state } }
}
