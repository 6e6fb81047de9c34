import { menuinfo } from '../../src/shared/config/menus'
import { getCurrentMonthFirst, getCurrentMonthLast, getMonthAgo, getNowDay } from '../../src/shared/dates'
import type { MessageCentreEntry } from '../../src/shared/endpoints/messages'
import { wordsOf } from '../../src/shared/markup'
import { admits, everyone } from '../calls/access'
import type { Body, Call, Handler, Module } from '../calls/call'
import { isFor, recordsOf, type OfficeRecord } from '../kinds/office'
import { Refusal, Rows } from '../calls/reply'
import { found, page } from '../calls/select'
import { actionOf, answerMessage, messagesFor, unhandledMessages, type SystemMessage } from '../kinds/system-messages'
import { openToDos, pushNumber } from '../kinds/waiting'
import afterSales from './after-sales'
import customerReminders from './customer-reminders'
import debts from './debts'
import trips from './dispatch'
import fundReports from './fund-reports'
import leadReminders from './lead-reminders'
import payableReports from './payable-reports'
import purchaseSuggestions from './purchase-suggestions'
import purchaseTracking from './purchase-tracking'
import salesReports from './sales-reports'
import staff from './staff'
import stockReminders from './stock-reminders'

const untilToday = () => ({ rqd: getNowDay() })
const thisMonth = () => ({ rqc: getCurrentMonthFirst(), rqd: getCurrentMonthLast() })

/** What a reminder counts: the list of its page, with what that asks for first. The names are those of the menu entries. */
const reminders: [name: string, list: Handler, asked?: () => Body][] = [
  ['安全库存提醒', stockReminders.inventory_safetyStock, () => ({ qfck: true, qfsh: false })],
  ['仓库缺货提醒', stockReminders.inventory_outStock, () => ({ sfsc: 0 })],
  ['小色号预警提醒', stockReminders.inventory_warning],
  ['呆滞商品提醒', stockReminders.inventory_dullGoods, () => ({ qfsh: true })],
  ['保质到期提醒', stockReminders.inventory_expiredGoods],
  ['加工未调拨提醒', stockReminders.inventory_unAllot, () => ({ type: 1, ...thisMonth() })],
  ['订单送货提醒', salesReports.order_reminder, () => ({ type: 1, ...untilToday() })],
  ['未派车提醒', trips.not_dispatch, () => ({ type: 1, glzt: 'glzt', kdrqc: getMonthAgo(), kdrqd: getNowDay() })],
  ['库存占货超期提醒', salesReports.occupy_reminder],
  ['采购到货提醒', purchaseTracking.purchase_remind, untilToday],
  ['智能采购提醒', purchaseSuggestions.smart_purchase],
  ['应收欠款提醒', debts.reminder_list, () => ({ glye: '大于0', qfdz: true })],
  ['应付欠款提醒', payableReports.arrears_due, () => ({ glye: 1 })],
  ['收银交款提醒', fundReports.reminder_payment, () => ({ jkzt: '未交款', ...thisMonth() })],
  ['意向客户跟踪提醒', leadReminders.customer_track, untilToday],
  ['意向客户到期提醒', leadReminders.customer_due, untilToday],
  ['售后服务提醒', afterSales.aftersaleservice_servicewarn, () => ({ xcfwenddate: getNowDay() })],
  ['客户未下单提醒', customerReminders.clientrecord_order],
  ['客户生日提醒', customerReminders.clientrecord_birthday],
  ['员工生日提醒', staff.employee_birthday],
]

function countOf(call: Call, { run }: Handler, body: Body = {}): number {
  const reply = run({ ...call, body }) as Rows | { total?: number }
  return reply.total ?? 0
}

/** What there is to see to, for those who may open the page that lists it */
const remindersFor = (call: Call): MessageCentreEntry[] => reminders
  .filter(([name, list]) => call.session.can(`upms:${menuinfo.get(name)!.rights}:read`) && admits(list.right, call.session))
  .map(([newtheme, list, asked]) => ({ newtype: '提醒', newtheme, newcontent: countOf(call, list, asked?.()), newsj: Date.now(), newid: '' }))
  .filter(({ newcontent }) => newcontent)

const entryOf = ({ id, kind, created, fields }: OfficeRecord): MessageCentreEntry => kind === 'task'
  ? { newtype: '任务', newtheme: fields.rwzt, newcontent: fields.rwxq, newsj: created, newid: id }
  : { newtype: '公告', newtheme: fields.ggzt, newcontent: wordsOf(fields.ggzw), newsj: fields.fjsj, newid: id }

/** The announcements or the tasks that are for the user */
const addressed = ({ body, company, session: { user } }: Call, kind: 'news' | 'task') => page(recordsOf(company, kind)
  .filter((record) => isFor(user, record)).map(entryOf).filter((entry) => found(entry, body.search, ['newtheme', 'newcontent'])), body).data

/** 消息 by `type`; 5, or none, asks for the count on the app's icon alone. */
const contents: Record<number, (call: Call) => number | MessageCentreEntry[]> = {
  1: ({ company, session }) => openToDos(company, session.user), 2: (call) => addressed(call, 'news'), 3: (call) => addressed(call, 'task'), 4: remindersFor,
}

const shown = (message: SystemMessage, { session: { user } }: Call) => {
  const { messageId, messageType, messageTitle, messageFrom, pubTime, messageBody } = message
  return { messageId, messageType, messageTitle, messageFrom, pubTime, messageBody, action: actionOf(message, user) }
}

function messageOf({ body, company, session }: Call): SystemMessage {
  const message = messagesFor(company, session.user).find(({ messageId }) => messageId === Number(body.id))
  if (!message) throw new Refusal('消息不存在！')
  return message
}

export default {
  newsall: everyone((call) => ({ info: contents[Number(call.body.type)]?.(call), pushNumer: pushNumber(call.company, call.session.user) })),
  system_message_total: everyone(({ company, session }) => unhandledMessages(company, session.user).length),
  /** 1 未处理, 2 已处理, 3 全部 */
  system_message_list: everyone((call) => page(messagesFor(call.company, call.session.user).map((message) => shown(message, call))
    .filter((row) => (Number(call.body.type) === 3 || Boolean(row.action) === (Number(call.body.type) === 2))
      && found(row, call.body.search, ['messageTitle', 'messageBody', 'messageType'])), call.body)),
  system_message_infobyid: everyone((call) => {
    const message = messageOf(call)
    message.readers.add(call.session.user.userId)
    return { message: shown(message, call) }
  }),
  system_message_deal: everyone((call) => answerMessage(call, messageOf(call), Number(call.body.type) === 1)),
} satisfies Module
