import { menuinfo } from '@/shared/config/menus'
import { formatDate } from '@/shared/dates'
import type { MessageCentreEntry } from '@/shared/endpoints/messages'
import { officeKinds } from '@/shared/office-kinds'
import type { Range } from '@/core/paging'
import { countToDos, messageCentre } from '@/core/push-number'
import { post } from '@/core/request'
import { ListPage } from '@/families/list/list-page'
import { toast } from '@/shell/feedback'
import { open, waiting } from '@/shell/stack'

export const tabs = ['全部', '公告', '任务', '提醒']
/** What the server calls the contents of the other tabs, in their order */
const [announcements, tasks, reminders] = [2, 3, 4]

/** With what some reminders open their pages, so that these show just what was counted */
const narrowed: Record<string, Record<string, unknown>> = { 安全库存提醒: { qfsh: false }, 收银交款提醒: { rq: 1 }, 应收欠款提醒: { type: 2 } }
/** There is no page for it. */
const unwanted = '预约安装提醒'

const longest = 27

/** 消息: all that waits for the user */
export default class MessageCentre extends ListPage<MessageCentreEntry> {
  static tab = true
  endpoint = 'newsall' as const
  name = '消息'
  hint = '搜索消息内容'
  /** Which of the tabs shows */
  current = 0
  /** How many system messages aren't settled; unknown until the server has said it */
  systemMessage?: number = undefined

  get heading() { return this.name }
  /** How many to-dos are open, as far as the server has said it */
  get dealnumber() { return waiting.get(messageCentre) }
  body() { return { current: this.current, search: this.searchinfo } }

  /** All kinds beside each other, in one order; reminders come at once, with the first page. */
  protected async ask(range: Range, { current, search }: Record<string, unknown>) {
    const kinds = current ? [Number(current) + 1] : [announcements, tasks, reminders]
    const replies = await Promise.all(kinds.filter((type) => type !== reminders || !range.offset)
      .map((type) => post('newsall', type === reminders ? { type } : { type, search, ...range })))
    const entries: MessageCentreEntry[] = []
    for (const reply of replies) {
      if (!reply.ok) return reply
      entries.push(...(reply.data.info as MessageCentreEntry[]).filter(({ newtheme }) => newtheme !== unwanted))
    }
    return { ok: true as const, code: 1, data: entries, total: entries.length }
  }

  private async count() {
    const [messages] = await Promise.all([post('system_message_total', { type: 1 }), countToDos()])
    if (messages.ok) this.systemMessage = messages.data
  }

  /** Whoever comes back finds everything. */
  show() {
    this.current = 0
    super.show()
  }

  async reload(keepPlace = false) {
    await Promise.all([super.reload(keepPlace), this.current || this.count()])
  }

  choose(tab: number) {
    this.current = tab
    return this.reload()
  }

  /** The time of an entry, and what it says */
  showinfo({ newtype, newcontent, newsj }: MessageCentreEntry): [time: unknown, content: unknown] {
    const text = String(newcontent)
    if (newtype === '公告') return [formatDate(newsj, 4), text.length > longest ? `${text.slice(0, longest)}……` : text]
    if (newtype === '任务') return [formatDate(newsj, 3), text]
    return newtype === '提醒' ? [formatDate(newsj, 3), `您有${text}条提醒消息，请及时处理`] : ['', '']
  }

  onnews({ newtype, newtheme, newid: id }: MessageCentreEntry) {
    if (newtype === '公告') return open(officeKinds.news.editor, { id })
    if (newtype === '任务') return open(officeKinds.task.editor, { id })
    if (newtype !== '提醒') return
    const menu = menuinfo.get(newtheme)
    return menu ? open(menu.url, narrowed[newtheme]) : toast('新功能即将上线')
  }
}
