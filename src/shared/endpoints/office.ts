import type { OperationRecord } from '../header'
import type { Id } from '../id'
import type { OfficeEndpoint } from '../office-kinds'
import type { CustomerFacts } from '../parties'
import type { AttachmentFile } from './blocks'

/** 收件人 and 抄送人: their names, and their ids, joined by commas */
interface Audience {
  sjr: string
  sjrId: string
  cs: string
  csId: string
}

/** Who has written a plan or a log: 姓名, 工号 and 部门 */
interface Author {
  cjr: string
  rel_code: string
  szbm: string
}

/** 任务交办 */
export interface Task extends Pick<Audience, 'cs' | 'csId'> {
  taskId: Id
  /** 完成状态 */
  wczt: string
  /** 任务类型, 任务主题 and 任务详情 */
  rwlx: string
  rwzt: string
  rwxq: string
  /** 任务成员: their names and ids */
  rwcy: string
  rwcyId: string
  /** 关联客户, by their code */
  glkh: string
  /** 优先级 */
  yxj: string
  /** 开始时间 */
  jhkssj: string | number
  /** 计划工期, in days */
  jhgq: string
  /** 截止时间, and 已过期 when it was moved later */
  jzsj: string | number
  gqbs: string
}

export interface TaskRow extends Task {
  /** When it was given */
  cjsj: string | number
  /** The name of 关联客户, where the server tells it */
  khmc?: string
}

/** 子任务: a part of a task, who sees to it and until when */
export interface SubTask extends Partial<OperationRecord> {
  /** Empty until the server has it */
  mxid: Id
  taskId: Id
  /** 任务详情 */
  rwxq: string
  /** 负责人, by their names alone */
  fzr: string
  /** 截止时间 */
  jzsj: string | number
}

/** 公告 */
export interface Announcement extends Audience {
  announcementId: Id
  /** 发布状态, and when it was sent */
  fbzt: string
  fjsj: string | number
  /** 公告类型, 公告主题 and 公告正文, which is formatted */
  gglb: string
  ggzt: string
  ggzw: string
  bz: string
}

/** 工作计划 */
export interface Plan extends Audience, Author {
  planId: Id
  /** 系统单号 */
  xtdh: string
  /** 工作计划 */
  gzjh: string
  /** 需协调工作 */
  xxtgz: string
  /** 填报日期 */
  tbrq: string | number
  /** 开始日期 and 结束日期 */
  ksrq: string
  jzrq: string
  bz: string
}

export interface PlanRow extends Plan {
  plan_id: Id
}

/** 工作日志 */
export interface Journal extends Audience, Author {
  journalId: Id
  /** 系统单号 */
  xtdh: string
  /** 工作日期 */
  gzrq: string | number
  /** 关联计划 */
  planId: Id
  planXtdh: string
  /** 已完成工作, 未完成工作 and 需协调工作 */
  jrwcgz: string
  wwcgz: string
  xxtgz: string
  bz: string
}

export interface JournalRow extends Journal {
  journal_id: Id
}

/** 工作明细: what was done for a customer that day */
export interface WorkLine extends Pick<CustomerFacts, 'khmc' | 'khbm' | 'lxr' | 'lxdh' | 'shdz'> {
  /** Missing until the log is saved */
  workId?: Id
  /** The record that the line comes from; each kind of record counts its own. */
  detailId: Id
  /** 工作项目: what kind of work it is */
  gzxm: string
  /** 业务单号 */
  ywdh: string
  /** 工作内容 */
  gznr: string
}

/** 评论: who has said it, when, and what */
interface Comment {
  mxid: Id
  plr: string
  plrId: Id
  plsj: string | number
  plnr: string
}

/** The same under an announcement */
interface AnnouncementComment {
  detailId: Id
  fbr: string
  fjrId: Id
  fjsj: string | number
  fbnr: string
}

/** What every record brings beside itself */
interface OfficeReply {
  /** 1 for whoever may change it */
  isEdit?: number
  pushNumer?: number
}

declare module './index' {
  interface Endpoints extends Record<Exclude<OfficeEndpoint, `${string}_${'list' | 'save'}`>, null> {
    task_list: TaskRow[]
    task_save: Pick<Task, 'taskId'>
    task_infobyid: OfficeReply & {
      upmsTask: Task
      upmsTaskSub: SubTask[]
      upmsTaskComment: Comment[]
      /** What the user may do with it: 0 change it, 1 finish it, 2 only look at it */
      checkstate: number
      /** 关联客户 */
      upmsCustomerFile?: Pick<CustomerFacts, 'khmc' | 'lxr' | 'lxdh' | 'shdz'> | null
      /** The photos of the comments, whose ids are their `billId`, and the address before them */
      plimage: (AttachmentFile & { billId: Id })[]
      domain: string
    }
    news_list: Announcement[]
    news_save: Pick<Announcement, 'announcementId'>
    news_oneannouncement: OfficeReply & { upmsAnnouncement: Announcement, upmsAnnouncementDetail: AnnouncementComment[] }
    plan_list: PlanRow[]
    plan_save: Pick<Plan, 'planId'>
    plan_infobyid: OfficeReply & { upmsPlan: Plan, upmsPlanComment: Comment[] }
    journal_list: JournalRow[]
    journal_save: Pick<Journal, 'journalId'>
    journal_idbyjournal: OfficeReply & { upmsJournal: Journal, upmsJournalComment: Comment[], upmsJournalWork: WorkLine[], upmsPlan?: { gzjh: string | null } | null }
    /** 完成 and 取消完成 */
    task_commit: null
    task_rollback: null
    task_delsub: null
    /** A comment with photos */
    task_saveplimage: null
    /** 发布 and 撤回 */
    news_postsubmit: null
    news_cancelsubmit: null
    /** 点赞, or takes it back */
    plan_fabulous: null
    journal_fabulous: null
    /** What the user did on a day: 1 for leads, 2 on visits, 3 as a service */
    journal_importlist: WorkLine[]
    /** 关联计划: the plans that a log can be linked to */
    journal_relevanceplan: PlanRow[]
  }
}
