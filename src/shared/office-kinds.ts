import type { Requirements } from './requirements'

/** How the server names the comments of a record: their list in its reply, and their fields */
interface CommentNames {
  list: string
  id: string
  /** The full name of who wrote it, and their id */
  name: string
  userId: string
  time: string
  text: string
}

type Word = 'task' | 'news' | 'plan' | 'journal'

/** The constants of one kind of office record: what colleagues want of each other */
export interface OfficeKind extends Requirements {
  name: string
  /** The letters before its numbers */
  prefix: string
  editor: `/pages/${string}/${string}`
  /** The block of the editor that holds the record; choosers write there. */
  header: 'task' | 'teaminfo'
  id: string
  /** Its endpoints begin with this word */
  endpoint: Word
  /** What loads a record, and where it lies in the reply */
  load: 'task_infobyid' | 'news_oneannouncement' | 'plan_infobyid' | 'journal_idbyjournal'
  record: string
  /** What a load and a new comment call the id of the record, where that isn't its own name */
  loadedBy?: string
  commentedBy?: string
  /** The field that names whom it is for; their ids lie in a field of that name with "Id" behind it. */
  people: 'rwcy' | 'sjr'
  /** The resource of its permission codes, and the actions whose rights allow a save and a comment */
  rights: string
  saves: string
  comments?: string
  comment: CommentNames
  /** 点赞, or takes it back */
  likes?: 'plan_fabulous' | 'journal_fabulous'
  /** 附件: the kind of its attachments */
  billType?: number
}

const usual = { id: 'mxid', name: 'plr', userId: 'plrId', time: 'plsj', text: 'plnr' }

/** All kinds of office records by the directory of their pages; the app and the sample back end both read it. */
const kinds = {
  task: {
    name: '任务交办', prefix: 'RW', editor: '/pages/task/add_task', header: 'task', id: 'taskId',
    endpoint: 'task', load: 'task_infobyid', record: 'upmsTask', people: 'rwcy', rights: 'task', saves: 'index:save',
    comment: { list: 'upmsTaskComment', ...usual },
    required: 'rwlx 任务类型, rwzt 任务主题, rwxq 任务详情, rwcy 任务成员, jzsj 截止时间',
  },
  news: {
    name: '公告', prefix: 'GG', editor: '/pages/news/add_news', header: 'teaminfo', id: 'announcementId',
    endpoint: 'news', load: 'news_oneannouncement', record: 'upmsAnnouncement', loadedBy: 'id', commentedBy: 'zbId', people: 'sjr',
    rights: 'announcement', saves: 'create:save', comments: 'create:pl', billType: 250,
    comment: { list: 'upmsAnnouncementDetail', id: 'detailId', name: 'fbr', userId: 'fjrId', time: 'fjsj', text: 'fbnr' },
    required: 'gglb 公告类型, ggzt 公告主题, ggzw 公告正文, sjr 收件人',
  },
  plan: {
    name: '工作计划', prefix: 'JH', editor: '/pages/plan/add_plan', header: 'teaminfo', id: 'planId',
    endpoint: 'plan', load: 'plan_infobyid', record: 'upmsPlan', people: 'sjr', rights: 'plan', saves: 'index:save', comments: 'index:pl', billType: 250,
    comment: { list: 'upmsPlanComment', ...usual }, likes: 'plan_fabulous',
    required: 'gzjh 工作计划, ksrq 开始日期, jzrq 结束日期, sjr 收件人',
  },
  journal: {
    name: '工作日志', prefix: 'RZ', editor: '/pages/journal/add_journal', header: 'teaminfo', id: 'journalId',
    endpoint: 'journal', load: 'journal_idbyjournal', record: 'upmsJournal', people: 'sjr', rights: 'journal', saves: 'index:save', comments: 'index:pl',
    comment: { list: 'upmsJournalComment', ...usual }, likes: 'journal_fabulous',
    required: 'jrwcgz 已完成工作, sjr 收件人',
  },
} as const satisfies Record<Word, OfficeKind>

export type OfficeKinds = typeof kinds
export const officeKinds: Record<Word, OfficeKind> = kinds

export type OfficeDirectory = keyof OfficeKinds
type Operation = 'list' | 'save' | 'del' | 'savepl' | 'delpl'
/** The endpoints of the operations that every kind has */
export type OfficeEndpoint<Kind extends Word = Word> = Exclude<`${Kind}_${Operation}`, 'plan_savepl'> | (Kind extends 'plan' ? 'plane_savepl' : never)

export const officeEndpoint = ({ endpoint }: OfficeKind, operation: Operation): OfficeEndpoint => {
  const name = `${endpoint}_${operation}` as const
  return name === 'plan_savepl' ? 'plane_savepl' : name
}

/** The permission code of an action on a kind of record */
export const officeRight = (kind: OfficeKind, action: string) => `upms:${kind.rights}:${action}`

/** Whether a list of ids holds one, as a whole: 5 isn't in "15,25". */
export const holdsId = (ids: unknown, id: number) => String(ids ?? '').split(',').includes(String(id))
