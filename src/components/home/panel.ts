import { getttab, type DateRangeOption } from '@/shared/dates'
import type { Figure } from '@/shared/endpoints/home'
import { isBuilt } from '@/core/menu-tree'
import { jurisdiction } from '@/core/session'
import { formatNum } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { open } from '@/shell/stack'
import { untold, type Figure as ShownFigure } from '../figure'

/** What stands where no figure has arrived yet */
export const none = '' as Figure

/** A panel of the home tab: figures that load by themselves */
export abstract class Panel extends Model {
  /** The right that the lists behind its figures need, if it is one that not everyone has who sees the panel */
  protected right = ''
  private loads = 0

  /** Begins a load. The returned function takes what its replies bring, until a newer load has begun. */
  protected begin<T extends object>(figures: T): (found: Partial<T>) => void {
    const load = ++this.loads
    return (found) => void (load === this.loads && Object.assign(figures, found))
  }

  /** `list` is the page behind the figure. */
  protected shown(label: string, value: Figure, list: string, query: Record<string, unknown>, text: unknown = formatNum(value)): ShownFigure {
    return { label, value: value === none ? untold : text, open: Number(value) && isBuilt(list) && (!this.right || jurisdiction(this.right)) ? () => open(list, query) : undefined }
  }

  abstract load(): Promise<unknown>
}

/** A panel over a period that the user chooses */
export abstract class DatedPanel extends Panel {
  abstract title: string
  abstract figures: ShownFigure[]
  period: DateRangeOption = getttab(1)
  /** The amounts can be read; else they are masked. Counts hide nothing. */
  eyeid?: boolean

  get periodName() {
    const { optionid, optionname, startdate, enddate } = this.period
    return optionid === 3 ? `${startdate}至${enddate}` : optionname
  }

  /** What the figures were last asked for */
  private asked = ''

  /** Figures of another period don't stay under this one, also when no new ones arrive. */
  protected begin<T extends object>(figures: T) {
    const take = super.begin(figures)
    const { startdate, enddate } = this.period
    if (this.asked !== startdate + enddate) take(Object.fromEntries(Object.keys(figures).map((name) => [name, none])) as Partial<T>)
    this.asked = startdate + enddate
    return take
  }

  /** The days that figures of money are asked for: today goes by its first day alone. */
  protected get days() {
    const { startdate, enddate, optionid } = this.period
    return { startdate, enddate: optionid === 0 ? undefined : enddate }
  }

  /** Back to this month */
  restart() {
    this.period = getttab(1)
    return this.load()
  }

  /** Takes a period, or says what it lacks. */
  choose(period: DateRangeOption): boolean {
    const { startdate, enddate } = period
    const wrong = !startdate ? '开始时间不能为空！' : !enddate ? '结束时间不能为空！' : startdate > enddate ? '开始时间不能晚于结束时间！' : ''
    if (wrong) {
      toast(wrong)
      return false
    }
    this.period = { ...period }
    this.load()
    return true
  }
}
