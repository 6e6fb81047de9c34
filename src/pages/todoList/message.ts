import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { SystemMessageRow } from '@/shared/endpoints/messages'
import { wordsOf } from '@/shared/markup'
import { TickList } from '@/families/list/tick-list'
import { open } from '@/shell/stack'

export const lists = ['未处理', '已处理', '全部']
/** What has become of a message, by the number that its page is opened with */
const actions = ['', '已读', '已同意', '已拒绝']

const longest = 45
const brief = (text: string) => text.length > longest ? `${text.slice(0, longest)}...` : text

/** 系统消息 */
export default class SystemMessages extends TickList<SystemMessageRow> {
  endpoint = 'system_message_list' as const
  name = '系统消息'
  hint = '搜索标题、内容、类型'
  /** Which of the lists shows */
  current = 0

  body() { return { type: this.current + 1, ...super.body() } }

  /** The list stays as it was when the user comes back from a message. */
  show() { if (!this.list.rows.length) super.show() }

  choose(list: number) {
    this.current = list
    return this.reload()
  }

  idOf({ messageId }: SystemMessageRow) { return messageId }

  card({ messageType, messageTitle, messageFrom, pubTime, messageBody, action }: SystemMessageRow): Card {
    return {
      title: `${messageType} ${messageTitle}`, subtitle: `${messageFrom} ${formatDate(pubTime, 3)}`, state: action ? '已处理' : '未处理',
      address: brief(wordsOf(messageBody ?? '')),
    }
  }

  edit({ messageId: id, messageFrom: from, action }: SystemMessageRow) {
    const type = actions.indexOf(action ?? '')
    return open('/pages/todoList/show_msg', { id, from, type: type < 0 ? undefined : type })
  }
}
