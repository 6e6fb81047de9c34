import type { Id } from '../id'

/** 待办: something that waits for the user's decision, or did */
export interface ToDo {
  id: Id
  /** The approval kind of the bill; 21 a plan, 22 a log */
  bType: number
  bId: Id
  /** 系统单号 */
  bXtdh: string
  /** Whose bill it is, and what it comes to; not every server tells it */
  khmc?: string
  zje?: number | string
  /** 经手人 */
  jsr: string
  bz: string
  /** 申请事由 */
  sqyy: string
  /** 审批意见 */
  spyj: string
  createTime: number
  /** Who has asked, and who decides: full name and user name */
  createName: string
  createUser: string
  approvalName: string
  approvalUser: string
  /** 收件人 and 抄送人 of a plan or a log */
  field5?: string
  field7?: string
}

/** Someone who has to do with a to-do */
interface ToDoPerson {
  /** 抄送: is told */
  czlx: string
  instanceId: Id
  realname: string
  ccUserName: string
}

/** 公告, 任务 or 提醒 */
export interface MessageCentreEntry {
  newtype: string
  /** The subject; that of a reminder is the name of a menu entry */
  newtheme: string
  /** The text, or of how many things a reminder tells */
  newcontent: string | number
  newsj: number
  newid: Id
}

export interface SystemMessageRow {
  messageId: Id
  messageType: string
  messageTitle: string
  messageFrom: string
  pubTime: number
  /** May be formatted */
  messageBody: string
  /** Empty until it is settled: 已读, 已同意 or 已拒绝 */
  action: string
}

declare module './index' {
  interface Endpoints {
    backlog_list: { instance: ToDo[], person: ToDoPerson[], total: number, pushNumer: number }
    backlog_del: null
    /** By `type`: 1 how many to-dos are open, 2 announcements, 3 tasks, 4 reminders */
    newsall: { info?: number | MessageCentreEntry[], pushNumer: number }
    system_message_total: number
    system_message_list: SystemMessageRow[]
    system_message_infobyid: { message: SystemMessageRow }
    system_message_deal: null
  }
}
