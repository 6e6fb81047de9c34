/*
 * Writes notices, tasks, plans and journals for four users, with times counted back in hours from
 * now. announce, task, plan and log each fill in the fields of their kind and pass them to write,
 * which adds the record; say then comments on a record that one of them returned. System messages
 * go straight to leaveMessage. The order matters where one record refers to another, as a journal
 * does to a plan.
 */
import { dayAfter, formatDate, getNowDay } from '../../src/shared/dates'
import type { OfficeDirectory } from '../../src/shared/office-kinds'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { addRecord, type OfficeRecord } from '../kinds/office'
import { leaveMessage } from '../kinds/system-messages'
import type { User } from '../company/records'

const hour = 3_600_000

/** 任务、公告、工作计划 and 工作日志 among the people of the sample company, and what the server has told them */
export function sampleOffice(company: Company) {
  const { customers, newId, users } = company
  // All four accounts must exist: the ! only quiets the type check, and a missing one would fail
  // at its first use.
  const [owner, clerk, manager, keeper] = ['admin', 'limin', 'wangqiang', 'kaoqin'].map((name) => users.find(({ username }) => username === name)!)
  const day = (days: number) => dayAfter(getNowDay(), days)

  // Gives a pair of fields with names and ids in the same order, joined by commas; nobody gives
  // two empty texts. For sjr these are sjr and sjrId.
  const named = (field: string, people: User[]) =>
    ({ [field]: people.map(({ realname }) => realname).join(','), [`${field}Id`]: people.map(({ userId }) => userId).join(',') })

  /** A record of some hours ago, for some and as a copy for others */
  function write(kind: OfficeDirectory, author: User, ago: number, to: User[], copies: User[], fields: Row, rows?: Row[]): OfficeRecord {
    // Tasks keep their people under rwcy, the other kinds under sjr. The given fields are spread
    // last and win over the names.
    return addRecord(company, kind, author, { ...named(kind === 'task' ? 'rwcy' : 'sjr', to), ...named('cs', copies), ...fields }, { created: Date.now() - ago * hour, rows })
  }

  // after counts hours from the creation of the record, so it must stay below the record's own ago
  // to lie in the past: 3 hours after a task from 50 hours ago is 47 hours ago. Whoever comments
  // also counts as a reader.
  function say(record: OfficeRecord, user: User, after: number, text: string) {
    record.comments.push({ id: newId(), user, time: record.created + after * hour, text })
    record.readers.add(user)
  }

  const announce = (author: User, ago: number, to: User[], copies: User[], gglb: string, ggzt: string, ggzw: string, fbzt = '已发布') =>
    write('news', author, ago, to, copies, { gglb, ggzt, ggzw, fbzt, bz: '', fjsj: Date.now() - ago * hour })
  const holiday = announce(owner, 70, [clerk, manager, keeper], [], '通知', '节日值班安排',
    '<div>各门店节日期间照常营业，请店长安排好值班：</div><ul><li>每店至少两人在岗</li><li>仓库上午发货，下午盘点</li></ul><div><b>值班表周五前交到总经办。</b></div>')
  say(holiday, manager, 2, '门店值班表已经排好，明天交')
  announce(manager, 30, [clerk], [owner], '喜报', '红旗路店本月率先完成目标', '<div>祝贺<b>红旗路店</b>全体同事！</div>')
  announce(manager, 5, [owner], [], '通知', '样品更换申请', '<div>建材城店的样品已用三年，建议下月更换。</div>')
  // The only notice that overrides the default 已发布, so that a draft exists too.
  announce(owner, 1, [clerk, manager], [], '制度', '报销流程调整', '<div>草稿：五百元以下的费用由店长审批。</div>', '未发布')

  // more is spread after the defaults and replaces them; without it a task is due in three days at
  // 18:00 and not finished.
  const task = (author: User, ago: number, to: User[], copies: User[], rwlx: string, rwzt: string, rwxq: string, more: Row = {}, rows?: Row[]) => write('task', author, ago, to, copies, {
    rwlx, rwzt, rwxq, glkh: '', yxj: '一般', jhkssj: '', jhgq: '', jzsj: `${day(3)} 18:00:00`, gqbs: '', wczt: '未完成', ...more,
  }, rows)
  // Has a row for each of two steps, whose deadlines are no later than that of the task itself.
  const returned = task(manager, 50, [clerk], [owner], '客户跟进', '回访上月安装的客户', '了解铺贴效果，有问题的登记服务单。', { glkh: customers[0].khbm, yxj: '高级', jhgq: '3' }, [
    { mxid: newId(), rwxq: '先打电话约时间', fzr: clerk.realname, jzsj: `${day(1)} 18:00:00` }, { mxid: newId(), rwxq: '上门拍照存档', fzr: clerk.realname, jzsj: `${day(3)} 18:00:00` },
  ])
  say(returned, owner, 3, '顺便问问有没有邻居在装修')
  task(owner, 26, [manager], [], '门店事务', '整理三店样品清单', '列出要更换的样品和预算。')
  task(clerk, 8, [manager], [], '门店事务', '展厅射灯坏了两盏', '请安排人更换。')
  task(manager, 4, [keeper], [clerk], '仓库事务', '盘点地板尾货', '按批次统计不足十箱的地板。')
  // Written 120 hours ago and finished 60 hours ago, with a deadline three days back. Both members
  // are marked as readers by hand, since nobody comments on it.
  const done = task(owner, 120, [clerk, manager], [], '培训', '参加新品培训', '周三下午在总部会议室。', { wczt: '已完成', wcsj: Date.now() - 60 * hour, jzsj: `${day(-3)} 17:00:00` })
  for (const user of [clerk, manager]) done.readers.add(user)

  // The period runs from today to six days on, whatever ago says; only tbrq follows the time of
  // writing.
  const plan = (author: User, ago: number, to: User[], copies: User[], gzjh: string, xxtgz = '') => write('plan', author, ago, to, copies, {
    gzjh, xxtgz, bz: '', tbrq: formatDate(Date.now() - ago * hour, 3), ksrq: day(0), jzrq: day(6),
  })
  const week = plan(manager, 48, [owner], [clerk], '走访三个新交付小区，每店新增意向客户十名。', '需要采购部提前备好样板')
  say(week, owner, 4, '点赞')
  plan(owner, 20, [manager], [], '与两家工程客户谈年度框架。')

  const log = (author: User, ago: number, to: User[], copies: User[], jrwcgz: string, wwcgz = '', more: Row = {}) => write('journal', author, ago, to, copies, {
    jrwcgz, wwcgz, xxtgz: '', bz: '', planId: '', planXtdh: '', gzrq: formatDate(Date.now() - ago * hour, 3), ...more,
  })
  const shopDay = log(clerk, 24, [manager], [owner], '接待进店客户六组，签订一单。', '一位客户的补货还没有到。')
  say(shopDay, manager, 1, '补货明天上午到，记得通知客户')
  log(clerk, 3, [manager], [], '整理展厅，更新价签。')
  // Takes the id and xtdh of the plan stored above, so week has to be written before this journal.
  log(manager, 22, [owner], [], '走访翠湖花园，登记意向客户四名。', '', { planId: week.id, planXtdh: week.fields.xtdh })
  log(owner, 46, [manager], [], '与对公账户开户行谈好手续费。')

  // The keeper gets no messages. The older one is left first, at 90 and then 15 hours ago.
  for (const { userId } of [owner, clerk, manager]) {
    leaveMessage(company, userId, { messageType: '系统通知', messageTitle: '系统升级完成', messageFrom: '筑邦云账', messageBody: '<p>新增<b>工作日志</b>导入当天回访的功能。</p>' }, Date.now() - 90 * hour)
    leaveMessage(company, userId, { messageType: '安全提醒', messageTitle: '请定期修改登录密码', messageFrom: '筑邦云账', messageBody: '您的密码已使用超过三个月，建议在“我的”中修改。' }, Date.now() - 15 * hour)
  }
}
