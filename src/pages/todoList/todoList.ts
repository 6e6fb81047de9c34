import type { Card } from '@/components/list/card'
import { toDoKind } from '@/core/to-dos'
import { formatDate } from '@/shared/dates'
import type { ToDo } from '@/shared/endpoints/messages'
import type { Endpoints } from '@/shared/endpoints'
import type { Reply } from '@/core/request'
import { TickList, type BatchAction } from '@/families/list/tick-list'
import { setpushnumber } from '@/phone/badge'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/**
 * The position matters: index 0, 1 or 2 is sent as `approvalStatus` 1, 2 or 3.
 */
export const lists = ['待办', '已办', '驳回']

/** Plans and logs go to people who read them. */
const officeTypes = [21, 22]

interface ToDoRow extends ToDo {
  /** 抄送人 */
  csr: string
}

/**
 * An empty name gives an empty string, not `()`, so `card` drops the line.
 */
const person = (name: string, account: string) => name && `${name}(${account})`

/** 待办事项: what waits for the user's decision, what they have decided, and what was refused */
export default class ToDoList extends TickList<ToDoRow> {
  endpoint = 'backlog_list' as const
  hint = '搜索单号、备注'
  unit = '张单据'
  /** Which of the lists shows */
  current = 0

  get name() { return `${lists[this.current]}事项` }

  body() { return { approvalStatus: this.current + 1, ...super.body() } }

  protected read(reply: Reply<unknown> & { ok: true }) {
    const { instance, person: people, total, pushNumer } = reply.data as Endpoints['backlog_list']
    setpushnumber(pushNumer)
    // Rows of `officeTypes` bring the names ready in `field7`; for the others they are gathered
    // from the people in the reply whose `instanceId` is that of the row, each as in `李敏(limin)`.
    const copiesOf = ({ id, bType, field7 = '' }: ToDo) => officeTypes.includes(bType) ? field7
      : people.filter(({ czlx, instanceId }) => czlx === '抄送' && instanceId === id).map(({ realname, ccUserName }) => person(realname, ccUserName)).join(',')
    return { rows: instance.map((row) => ({ ...row, csr: copiesOf(row) })), total }
  }

  /** What waits can't be deleted, and isn't ticked. */
  choose(list: number) {
    // Set before the reload, because `body` reads it.
    this.current = list
    if (!list) this.bjindex = false
    return this.reload()
  }

  get actions(): BatchAction[] { return this.current ? [{ label: '删除', danger: true, run: this.del }] : [] }
  del() { return this.deleteTicked('backlog_del', 'ids', { approvalStatus: this.current + 1 }) }

  idOf({ id }: ToDoRow) { return id }

  card(row: ToDoRow): Card {
    const { bType, bXtdh, khmc, zje, jsr, bz, sqyy, spyj, createTime, createName, createUser, approvalName, approvalUser, field5, csr } = row
    const decides: [string, unknown] = officeTypes.includes(bType) ? ['收件人', field5] : ['审批人', person(approvalName, approvalUser)]
    const details: [string, unknown][] = [['发起人', person(createName, createUser)], decides, ['抄送人', csr], ['经手人', jsr], ['备注', bz]]
    // Without a customer the number moves up into the subtitle, and `contact` stays empty so that
    // it isn't shown twice.
    const number = `${bXtdh} ${formatDate(createTime, 3)}`
    return {
      title: toDoKind(bType)?.name ?? '其他事项', amount: zje, subtitle: khmc || number, contact: [khmc && number],
      details: details.filter(([, value]) => value), note: this.current ? spyj && `审批意见：${spyj}` : sqyy && `申请事由：${sqyy}`,
    }
  }

  edit({ bType, bId }: ToDoRow) {
    const kind = toDoKind(bType)
    return kind ? open(kind.url, { id: bId }) : toast('新功能即将上线')
  }
}
