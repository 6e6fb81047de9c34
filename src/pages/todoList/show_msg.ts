import type { SystemMessageRow } from '@/shared/endpoints/messages'
import { change, post } from '@/core/request'
import { remindinfo } from '@/shared/config/texts'
import { confirm, toast } from '@/shell/feedback'
import { Page, type Query } from '@/shell/page'

/** What a message asks, by its title: who asks, and what is said before what it is about */
const questions: Record<string, { who: string, time: string, asks: string }> = {
  申请加入联盟: { who: '申请人', time: '申请时间', asks: '申请加入' },
  邀请加入联盟: { who: '邀请人', time: '邀请时间', asks: '邀请加入' },
}

/** 系统消息: one of them. An application or an invitation is answered here. */
export default class ShowMessage extends Page {
  title = '系统消息'
  order: Pick<SystemMessageRow, 'messageId' | 'messageTitle' | 'pubTime' | 'messageBody'> = { messageId: '', messageTitle: '', pubTime: 0, messageBody: '' }
  /** 0 unsettled, 2 已同意, 3 已拒绝, as the list has it */
  type = ''
  from = ''
  error = ''
  private id = ''

  get question() { return questions[this.order.messageTitle] }
  get seal() { return { 2: '同意', 3: '拒绝' }[this.type] ?? '' }

  load({ id = '', type = '', from = '' }: Query) {
    Object.assign(this, { id, type, from })
    if (id) return this.initialize()
    return
  }

  async initialize() {
    const reply = await post('system_message_infobyid', { id: this.id })
    this.error = reply.ok ? '' : reply.error
    if (!reply.ok) return
    const { messageType, messageId, messageTitle, pubTime, messageBody } = reply.data.message
    this.title = messageType
    this.order = { messageId, messageTitle, pubTime, messageBody: messageBody ?? '' }
  }

  async dealMsg(type: 1 | 2) {
    if (!await confirm(remindinfo.title, `确认${type === 1 ? '同意' : '拒绝'}加入联盟吗？`)) return
    return this.act(async () => {
      const reply = await change('system_message_deal', { id: this.order.messageId, type })
      toast(reply.ok ? '操作成功' : reply.error)
    })
  }
}
