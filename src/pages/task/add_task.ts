import { remindinfo } from '@/shared/config/texts'
import { formatDate } from '@/shared/dates'
import type { SubTask, Task } from '@/shared/endpoints/office'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { officeKinds } from '@/shared/office-kinds'
import { change, done, Wish } from '@/core/request'
import { checkRecord } from '@/core/validator'
import { noOperations, type EditorAction, type Values } from '@/families/editor/editor'
import { OfficeEditor } from '@/families/office/office-editor'
import { confirm, toast } from '@/shell/feedback'

const sent = (values: object): Values => Object.fromEntries(Object.entries(values).map(([field, value]) => [field, value === unchosen ? '' : value]))

/** 新增、编辑任务交办 */
export default class AddTask extends OfficeEditor {
  kind = officeKinds.task
  task = blockOf<Task>()({
    taskId: '', wczt: '未完成', rwlx: unchosen, rwzt: '', rwxq: '', rwcy: unchosen, rwcyId: '', cs: unchosen, csId: '', glkh: unchosen, yxj: '一般',
    jhkssj: unchosen, jhgq: '', jzsj: unchosen, gqbs: '',
  })
  /** What the task says of its customer */
  client = { khmc: '', lxr: '', lxdh: '', shdz: '' }
  /** The sub-tasks, and the one in the sheet; the staff chooser writes there. */
  sub = { list: [] as SubTask[], rwxq: '', fzr: unchosen, jzsj: unchosen as string | number, czrecord: noOperations() }
  subShown = false
  /** The place of the sub-task in the sheet; -1 for a new one */
  dataindex = -1
  /** What the sheet held when it opened */
  private openedSub = ''
  /** What the user may do: 0 change the task, 1 finish it, else look at it */
  checkstate = 0
  /** The deadline as the server has it */
  private deadline = ''

  protected get blocks() { return [this.task, this.client, this.sub] }
  protected get isChangeable() { return this.task.wczt === '未完成' && this.checkstate === 0 }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.sub.list = data.upmsTaskSub as SubTask[] ?? []
    this.checkstate = Number(data.checkstate)
    this.deadline = this.task.jzsj === unchosen ? '' : String(formatDate(this.task.jzsj))
    const { khmc = '', lxr = '', lxdh = '', shdz = '' } = data.upmsCustomerFile as Partial<typeof this.client> | null ?? {}
    Object.assign(this.client, { khmc, lxr, lxdh, shdz })
  }

  body() { return { master: sent(this.task), slaves: { sub: { items: this.sub.list } } } }
  protected send(body: object) { return change('task_save', body, this.wish) }

  clearCustomer() {
    this.task.glkh = unchosen
    Object.assign(this.client, { khmc: '', lxr: '', lxdh: '', shdz: '' })
  }

  /** A deadline that is moved later is marked for good. */
  get jzsj() { return this.task.jzsj }
  set jzsj(time: string | number) {
    this.task.jzsj = time
    this.task.gqbs = time !== unchosen && this.deadline && String(time) > this.deadline ? '已过期' : ''
  }

  get subtitle() { return !this.editable ? '查看子任务' : this.dataindex < 0 ? '添加子任务' : '编辑子任务' }

  openSub(index = -1) {
    const { rwxq = '', fzr = unchosen, jzsj = unchosen, ...row } = this.sub.list[index] ?? {}
    Object.assign(this.sub, { rwxq, fzr, jzsj, czrecord: { ...noOperations(), ...row } })
    this.dataindex = index
    this.openedSub = this.typedSub
    this.subShown = true
  }

  private get typedSub() {
    const { rwxq, fzr, jzsj } = this.sub
    return JSON.stringify({ rwxq, fzr, jzsj })
  }

  get unsaved() { return this.subShown && this.typedSub !== this.openedSub ? '子任务还没有保存，离开后所填内容会丢失！' : super.unsaved }

  saveSub() {
    const { list, rwxq, fzr, jzsj } = this.sub
    if (!checkRecord({ required: 'rwxq 任务详情, fzr 负责人, jzsj 截止' }, this.sub, true)) return
    const known = list[this.dataindex]
    if (known) Object.assign(known, { rwxq, fzr, jzsj })
    else list.push({ mxid: '', taskId: '', rwxq, fzr, jzsj })
    this.subShown = false
  }

  /** A saved sub-task is deleted at once, whatever becomes of the rest. */
  async removeSub(row: SubTask) {
    if (!await confirm(remindinfo.title, remindinfo.del)) return
    const leave = () => { this.sub.list = this.sub.list.filter((one) => one !== row) }
    if (!row.mxid) return leave()
    return this.act(async () => {
      const reply = await change('task_delsub', { tasksubId: row.mxid })
      if (!reply.ok) return toast(reply.error)
      this.adjust(leave)
    })
  }

  complete() { return this.turn('task_commit', '任务已完成！') }
  reopen() { return this.turn('task_rollback', '已取消完成！') }

  private turn(endpoint: 'task_commit' | 'task_rollback', told: string) {
    return this.act(async () => {
      const reply = await change(endpoint, { ids: this.id }, new Wish())
      toast(done(reply) ? told : reply.error)
      await this.initialize(this.id)
    })
  }

  /** The buttons of a task are for those who can't change it, too. */
  get isCommenting() { return this.mayComment && this.thread.isWriting }

  get actions(): EditorAction[] {
    if (this.isCommenting) return []
    const isDone = this.task.wczt === '已完成'
    const finishes = this.checkstate === 1
    return [
      ...isDone && finishes && this.may('index:rollback') ? [{ label: '取消完成', run: this.reopen, apart: true }] : [],
      // Not where 保存 was: whoever gives a task to themselves can finish it at once.
      ...!isDone && finishes && this.may('index:commit') ? [{ label: '完成', run: this.complete, main: true }] : [],
      ...this.mayComment ? [{ label: '评论', run: this.thread.onclickpl, later: true }] : [],
      ...this.isChangeable ? this.saving : [],
    ]
  }
}
