import type { Filter } from '@/components/filters/filter'
import { remindinfo } from '@/shared/config/texts'
import type { Endpoint } from '@/shared/endpoints'
import { unchosen } from '@/shared/input'
import { Paging, type Range } from '@/core/paging'
import { post, ReplyFailed, type Reply } from '@/core/request'
import { getuserinfo } from '@/core/session'
import { alert, toast } from '@/shell/feedback'
import { Page, type Query, type Unanswered } from '@/shell/page'

/** A page that lists rows of the server: searched, filtered and loaded as the user scrolls. */
export abstract class ListPage<Row = Record<string, unknown>> extends Page {
  abstract endpoint: Endpoint
  /** What the rows are; the title adds their count. */
  abstract name: string
  /** What the search looks at */
  hint = '搜索'
  /** The filters that stand above the list */
  tabs: Filter[] = []
  /** The filters of the drawer */
  filters: Filter[] = []
  /** The counterpart that a chooser fills for a filter */
  client: Record<string, unknown> = { khbm: unchosen }

  searchinfo = ''
  /** 1 after a chooser has written into this page: the next show doesn't reload. */
  isscreen = 0
  /** What a chooser has written counts at once, not with the next load that the user asks for. */
  reloadsOnChoice = false
  list = this.paged()

  /** The count is told once it is known. */
  get heading() { return this.list.isAnswered ? `${this.name}(${this.list.total})` : this.name }
  /** The body that the rows on the screen were asked for with: the filters may say something else by now. */
  get asked(): Record<string, unknown> { return this.list.asked }
  /** The search that they answer */
  get searched(): string { return String(this.asked.search ?? '').trim() }
  /** What was searched for in vain: a new record may begin with it. */
  protected get unfound(): string | undefined { return this.list.rows.length ? undefined : this.searched || undefined }

  get mayAdd() { return false }
  add(): unknown { return }

  /** Asks the server for some rows. */
  protected ask(range: Partial<Range>, asked: Record<string, unknown>): Promise<Reply<unknown>> { return post(this.endpoint, { ...asked, ...range }) }

  protected paged(limit = 10, idOf?: (row: Row) => unknown): Paging<Row> {
    return new Paging<Row>(this.ask, { question: this.body, read: this.read, limit, idOf })
  }

  /** For a list that comes whole, in one reply: `list = this.whole()` */
  protected whole(): Paging<Row> {
    return new Paging<Row>((_, asked) => this.ask({}, asked), { question: this.body, read: this.read, limit: Infinity })
  }

  /** Where the reply holds the rows and their count */
  protected read({ data, total }: Reply<unknown> & { ok: true }): { rows: Row[], total?: number } {
    const inside = data as { rows?: Row[], total?: number } | undefined
    return { rows: (Array.isArray(data) ? data : inside?.rows) ?? [], total: inside?.total ?? total }
  }

  /** What a load asks for, beside the range of rows */
  protected body(): Record<string, unknown> {
    const queries = [...this.tabs, ...this.filters].map((filter) => filter.query())
    return Object.assign({ search: this.searchinfo }, ...queries)
  }

  /** Whether a row that the server sent is shown */
  isShown(_row: Row): boolean { return true }

  /** What a row is filed under; nothing in a list without headings. */
  day(_row: Row): string { return '' }

  /** Rows in the order of arrival, each under its day wherever that stands. */
  get sections(): { time: string, rows: Row[] }[] {
    const sections = new Map<string, Row[]>()
    for (const row of this.list.rows.filter(this.isShown)) {
      const time = this.day(row)
      const known = sections.get(time)
      if (known) known.push(row)
      else sections.set(time, [row])
    }
    return [...sections].map(([time, rows]) => ({ time, rows }))
  }

  /** What the user asks for has changed since the rows were loaded. */
  protected get asksAnew() { return this.list.asksAnew }

  load({ search }: Query): unknown {
    if (search) this.searchinfo = search
    return
  }

  show() {
    const isChoosing = this.isscreen && !this.reloadsOnChoice
    this.isscreen = 0
    if (!isChoosing && getuserinfo()) this.reload(!this.asksAnew)
  }

  /** Loads the first rows; after a return to the same question, all that were there, so that the user keeps their place. */
  reload(keepPlace = false): Promise<void> {
    return keepPlace ? this.list.refresh() : this.list.restart()
  }

  /** Says in a dialog why the server has refused the last load. */
  protected async tellRefusal() {
    const { state, error, code } = this.list
    if (state === 'error' && code === ReplyFailed) await alert(remindinfo.titlerefer, error)
  }

  /** The search or a filter leaves something out. */
  get isNarrowed() {
    return Boolean(this.searched) || [...this.tabs, ...this.filters].some(({ isChanged, isOptional }) => isChanged && isOptional)
  }

  /** Lists everything again. */
  widen() {
    this.searchinfo = ''
    this.clearFilters()
    return this.reload()
  }

  /** Lets everything through again but for what is searched. */
  protected clearFilters() {
    for (const filter of [...this.tabs, ...this.filters]) filter.clear()
  }

  search() { return this.reload() }

  /** What has become of the rows stands in the list. */
  protected async unanswered(error: Unanswered) {
    await this.reload(true)
    toast(this.list.state === 'error' ? error.message : '网络不稳，已重新读取，请以当前内容为准。')
  }

  reachBottom() { return this.list.more() }
}
