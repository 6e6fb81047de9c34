import type { Reply } from './request'

/** One word for where a list stands, so that no two flags can contradict each other. */
export type PagingState = 'idle' | 'loading' | 'done' | 'error'

/** Which rows of a list are meant */
export interface Range { offset: number, limit: number }
type Fetch<Question> = (range: Range, asked: Question) => Promise<Reply<unknown>>
type Read<Row> = (reply: Reply<unknown> & { ok: true }) => { rows: Row[], total?: number }

/**
 * The rows of a list, asked for page by page. Hold it as a field of a page: it is drawn as it grows.
 * What `restart` asks for holds for all that follows, whatever the user types meanwhile.
 */
export class Paging<Row, Question extends object = Record<string, unknown>> {
  rows: Row[] = []
  state: PagingState = 'idle'
  /** How many rows there are in all, as far as the server tells */
  total = 0
  /** Why the last load failed, and the code of its reply */
  error = ''
  code: number | undefined
  /** What the rows were asked for */
  asked = {} as Question
  private page = 0
  private loads = 0
  /** Asks again for what the last load failed to bring */
  private again?: () => Promise<void>
  /** The last load, which may be on its way */
  private loading?: Promise<void>
  private fetch: Fetch<Question>
  private question: () => Question
  private read: Read<Row>
  private limit: number
  private idOf?(row: Row): unknown

  constructor(
    fetch: Fetch<Question>,
    { question = () => ({}) as Question, limit = 10, read = (reply) => ({ rows: reply.data as Row[] ?? [], total: reply.total }), idOf }: {
      /** What the user asks for now: their search, filters and so on */
      question?: () => Question
      /** How many rows a page has; `Infinity` for a list that comes whole */
      limit?: number
      /** Finds the rows and their count in the reply, where they don't lie in `data` and `total` */
      read?: Read<Row>
      /** Tells rows apart, where others add some while the user scrolls: what that moves onto a later page isn't listed twice */
      idOf?: (row: Row) => unknown
    } = {},
  ) {
    this.fetch = fetch
    this.question = question
    this.read = read
    this.limit = limit
    this.idOf = idOf
  }

  /** An answer to what is asked for has come: until then nobody knows how many rows there are, or what they come to. */
  get isAnswered() { return this.rows.length > 0 || this.state === 'done' }

  /** Something else is asked for now than what the rows answer. */
  get asksAnew() { return JSON.stringify(this.question()) !== JSON.stringify(this.asked) }

  /** Asks anew: empties the list and loads its first page. */
  restart(): Promise<void> {
    this.asked = this.question()
    this.rows = []
    this.total = 0
    this.page = 0
    return this.request()
  }

  /** Loads again what is shown, so that the user keeps their place. */
  async refresh(): Promise<void> {
    if (!this.rows.length) return this.restart()
    const pages = Math.ceil(this.rows.length / this.limit) || 1
    await this.request({ offset: 0, limit: pages * this.limit }, () => {
      this.rows = []
      this.page = pages - 1
    })
  }

  /** The end is in view: loads the next page, unless one is on its way, was the last or has failed. */
  async more(): Promise<void> {
    if (this.state === 'idle' && this.page) await this.request()
  }

  /** Loads all that is still to come. */
  async rest(): Promise<void> {
    await this.loading
    while (this.state === 'idle' && this.rows.length < this.total) {
      const offset = this.page * this.limit
      const known = this.rows.length
      await this.request({ offset, limit: Math.max(this.limit, this.total - offset) })
      // A server may send less at once than it is asked for.
      this.page = Math.ceil(this.rows.length / this.limit)
      if (this.rows.length === known) return
    }
  }

  /** The user asks again for what has failed. */
  async retry(): Promise<void> {
    if (this.state === 'error') await this.again!()
  }

  private request(range: Range = { offset: this.page * this.limit, limit: this.limit }, arrived?: () => void): Promise<void> {
    return this.loading = this.load(range, arrived)
  }

  private async load(range: Range, arrived?: () => void) {
    const load = ++this.loads
    this.state = 'loading'
    const reply = await this.fetch(range, this.asked)
    if (load !== this.loads) return
    if (!reply.ok) {
      this.again = () => this.request(range, arrived)
      this.state = 'error'
      this.error = reply.error
      this.code = reply.code
      return
    }
    arrived?.()
    const { rows, total } = this.read(reply)
    if (!range.offset) this.total = total ?? rows.length
    this.rows.push(...this.unlisted(rows))
    this.page++
    // The first page never ends a list: only an empty later one does, or none at all.
    this.state = rows.length && this.limit !== Infinity ? 'idle' : 'done'
  }

  private unlisted(rows: Row[]): Row[] {
    const { idOf } = this
    if (!idOf) return rows
    const listed = new Set(this.rows.map(idOf))
    return rows.filter((row) => !listed.has(idOf(row)))
  }
}
