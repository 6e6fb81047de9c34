import { fill, heldRows } from '../chooser/roles'
import { CounterpartChooser, withoutCustomers, type Counterpart } from '../record/counterpart-chooser'

/** Someone who does a job, be it another firm or an employee */
interface Worker extends Counterpart {
  code: string
  name: string
  phone: string
}

const captions: Record<string, string> = { 往来单位: '其他往来单位', 员工: '员工档案' }

/** 选择师傅: who has done a job. They are ticked in both tabs and kept as texts joined by commas, in which everyone has a place. */
export abstract class WorkerChooser extends CounterpartChooser {
  kinds = withoutCustomers.filter(({ caption }) => caption in captions).map((kind) => ({ ...kind, caption: captions[kind.caption] }))
  multiple = true
  unit = '个师傅'

  protected get wanted() { return captions.员工 }
  /** Whoever may open the bill may say who did the job. */
  get offered() { return this.kinds }
  get name() { return '选择师傅' }
  get heading() { return this.name }

  protected get held() { return heldRows(this.role?.fills, this.below) as Worker[] }

  body() { return { ...super.body(), qy: Boolean(this.given.qy) } }

  protected read(reply: Parameters<CounterpartChooser['read']>[0]) {
    const { rows, total } = super.read(reply)
    return { rows: rows.map((row): Worker => ({ ...row, ...this.partyOf(row) })), total }
  }

  /** A filter knows nothing but names. */
  idOf({ code, name }: Worker) { return this.type === '1' ? name : code }
  nameOf({ name }: Worker) { return name }

  writeAll(workers: Worker[]) {
    return fill(this.role?.fills, (field) => workers.map((worker) => worker[field]).join(','))
  }
}
