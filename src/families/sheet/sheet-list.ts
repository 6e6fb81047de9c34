import { remindinfo } from '@/shared/config/texts'
import { isEmpty } from '@/shared/field-maps'
import { sent } from '@/shared/input'
import { numberOf } from '@/shared/numbers'
import { change, isOutdated, seenOf, Wish, type Seen } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { sheetRight, type SheetKind } from '@/shared/sheet-kinds'
import { toast } from '@/shell/feedback'
import type { Query, Unanswered } from '@/shell/page'
import { unansweredSave, type EditorAction, type Values } from '../editor/editor'
import { putOn, wantsNewer } from '../editor/newer'
import { TickList, type BatchAction } from '../list/tick-list'

/**
 * A list of small records, each of which is entered in a sheet over it. A page names its `kind`, an empty record as
 * `param` and the `card` of a row; its template puts the rows of the sheet into `SheetListView`.
 */
export abstract class SheetList<Row extends object> extends TickList<Row> {
  abstract kind: SheetKind
  /** The record in the sheet. Choosers write into it. */
  abstract param: { bz: string }
  /** What a copy takes over; a kind that names nothing has no copies. */
  protected copied: string[] = []
  unit = '张单据'
  isOpen = false
  /** The sheet stays open after a save: there is more to do with the record. */
  protected staysOpen = false

  private blank: Values = {}
  /** The record as the sheet was opened with it, as text */
  private opened = ''
  /** The version of the record in the sheet */
  protected version?: Seen
  private wish = new Wish()

  get name() { return this.kind.name }
  get endpoint() { return this.kind.list }
  get sheetTitle() { return `${this.values[this.kind.id] ? '编辑' : '新增'}${this.name}` }
  private get values() { return this.param as Values }

  get mayAdd() { return jurisdiction(sheetRight(this.kind, 'create')) }
  get mayEdit() { return jurisdiction(sheetRight(this.kind, 'edit')) }
  get maySave() { return jurisdiction(sheetRight(this.kind, 'save')) }

  idOf(row: Row): string | number { return (row as Record<string, string | number>)[this.kind.id] }

  /** A row as the sheet has it */
  protected recordOf(row: Row): Values { return row as Values }

  /** With a `type` the sheet for a new record is open from the start. */
  load(query: Query) {
    this.blank = { ...this.values }
    if (query.type && this.maySave) this.add()
    return super.load(query)
  }

  protected openSheet(record: Values) {
    for (const [field, empty] of Object.entries(this.blank)) this.values[field] = isEmpty(record[field]) ? empty : record[field]
    this.opened = JSON.stringify(this.param)
    this.version = seenOf([[record[this.kind.id], record.xgsj]])
    this.wish = new Wish({ seen: this.version })
    this.isOpen = true
  }

  /** What was searched for in vain is the name of a new record. */
  add() { this.openSheet({ mc: this.unfound, jgmc: this.unfound }) }

  edit(row: Row) {
    if (this.mayEdit) this.openSheet(this.recordOf(row))
  }

  copy() {
    const [row, ...others] = this.selection.chosen
    if (!row || others.length) return toast('请选择一条记录！')
    const record = this.recordOf(row)
    this.openSheet(Object.fromEntries(this.copied.map((field) => [field, record[field]])))
  }

  get unsaved() {
    return this.isOpen && this.maySave && JSON.stringify(this.param) !== this.opened ? `${this.name}还没有保存，离开后所填内容会丢失！` : ''
  }

  /** A figure was typed. What is no number is taken away again, so that a save asks for it. */
  checkNumber(field: string) {
    if (!Number.isNaN(numberOf(this.values[field]))) return
    toast('请输入数字！')
    this.values[field] = ''
  }

  save() {
    const master = Object.fromEntries(Object.entries(this.param).map(([field, value]) => [field, typeof value === 'string' ? sent(value) : value]))
    const missing = Object.entries(this.kind.required).find(([field]) => isEmpty(master[field]))
    if (missing) return toast(missing[1])
    return this.act(async () => {
      const reply = await change(this.kind.save, { master }, this.wish)
      if (!reply.ok) return isOutdated(reply) ? this.outdated(reply.error) : toast(reply.error)
      toast(remindinfo.savesucceed)
      if (this.staysOpen) this.openSheet({ ...this.values, ...reply.data })
      else this.isOpen = false
      this.selection.clear()
      await this.reload(true)
      this.follow()
    })
  }

  /** The row of the record in the sheet */
  private get row() { return this.tickable.find((one) => this.idOf(one) === this.values[this.kind.id]) }

  /** An open sheet shows what has become of its record, unless the user has changed it. */
  protected follow() {
    if (this.isOpen && this.row && !this.unsaved) this.openSheet(this.recordOf(this.row))
  }

  /** Somebody else has changed the record in the sheet. */
  private async outdated(error: string) {
    if (!await wantsNewer(this.name, error)) return
    const [typed, before] = [{ ...this.values }, JSON.parse(this.opened)]
    await this.reload(true)
    if (!this.row) return toast(`${this.name}不存在或已被删除！`)
    this.openSheet(this.recordOf(this.row))
    if (this.isLocked) toast(`${this.name}的状态已改变，您填写的内容没有保存！`)
    else putOn(this.values, typed, before)
  }

  /** The sheet stays open: the next save takes the place of the one that got no answer. */
  protected async unanswered(error: Unanswered) {
    if (!this.isOpen) return super.unanswered(error)
    await this.reload(true)
    toast(unansweredSave(this.name, error))
  }

  /** The record in the sheet can only be looked at. */
  get isLocked() { return false }
  /** The buttons of the sheet */
  get sheetActions(): EditorAction[] { return this.maySave && !this.isLocked ? [{ label: '保存', run: this.save, main: true }] : [] }

  get actions(): BatchAction[] {
    return [
      { label: '删除', right: sheetRight(this.kind, 'delete'), danger: true, run: this.del },
      ...this.copied.length ? [{ label: '复制', run: this.copy }] : [],
    ]
  }

  del() { return this.deleteTicked(this.kind.delete) }
}
