import type { Id } from '../id'
import type { OfficeEndpoint } from '../office-kinds'

/** What the server tells of an office record: the record itself and its comments, each under the name that its kind says */
interface OfficeReply {
  /** 1 for whoever may change it */
  isEdit?: number
  pushNumer?: number
}

/** 关联计划: a plan that a log can be linked to */
export interface PlanRow {
  plan_id: Id
  /** 系统单号 */
  xtdh: string
  /** 姓名, and the number and the department of who wrote it */
  cjr: string
  rel_code: string
  szbm: string
  /** 工作计划 */
  gzjh: string
  /** 需协调工作 */
  xxtgz: string
  /** 填报日期 */
  tbrq: string | number
  /** 开始日期 and 结束日期 */
  ksrq: string | number
  jzrq: string | number
}

/** 工作明细: what was done for a customer that day */
export interface WorkLine {
  /** Missing until the log is saved */
  workId?: Id
  /** The record that the line comes from; each kind of record counts its own. */
  detailId: Id
  /** 工作项目: what kind of work it is */
  gzxm: string
  /** 业务单号 */
  ywdh: string
  khmc: string
  khbm: string
  lxr: string
  lxdh: string
  shdz: string
  /** 工作内容 */
  gznr: string
}

declare module './index' {
  interface Endpoints extends Record<OfficeEndpoint, unknown> {
    task_infobyid: OfficeReply
    news_oneannouncement: OfficeReply
    plan_infobyid: OfficeReply
    journal_idbyjournal: OfficeReply
    /** 完成 and 取消完成 */
    task_commit: unknown
    task_rollback: unknown
    task_delsub: unknown
    /** A comment with photos */
    task_saveplimage: unknown
    /** 发布 and 撤回 */
    news_postsubmit: unknown
    news_cancelsubmit: unknown
    /** 点赞, or takes it back */
    plan_fabulous: unknown
    journal_fabulous: unknown
    /** What the user did on a day: 1 for leads, 2 on visits, 3 as a service */
    journal_importlist: WorkLine[]
    journal_relevanceplan: PlanRow[]
  }
}
