import { getNowDay, getttab, type DateRangeOption } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import { unchosen } from '@/shared/input'
import { numberOf, withoutCommas } from '@/shared/numbers'
import { post, type Reply } from '@/core/request'
import type { Address } from '@/shell/address'
import { toast } from '@/shell/feedback'
import { open as openPage } from '@/shell/stack'

type Query = Record<string, unknown>

/** One thing by which a list can be narrowed: a tab above it or a row of its drawer. */
export abstract class Filter {
  label: string
  /** Whether 重置 in the drawer clears it; unless it says so, it clears all rows of the drawer and no tab. */
  resets?: boolean | (() => boolean)
  /** Whether the drawer shows its row at the moment */
  offered: () => boolean = () => true

  constructor(label: string) {
    this.label = label
  }

  /** What is chosen; empty while the filter lets everything through. */
  abstract readonly shown: string
  /** Something else is chosen than what the page begins with. */
  get isChanged(): boolean { return Boolean(this.shown) }
  /** Nothing chosen is a choice as well. */
  get isOptional(): boolean { return true }
  /** What goes out with each load. */
  abstract query(): Query
  abstract clear(): void
}

/** Typed text. */
export class TextFilter extends Filter {
  value: string | null = null
  key: string
  /** The keypad: digits for phone numbers, decimal for quantities */
  keys?: 'numeric' | 'decimal'

  constructor(label: string, key: string, keys?: TextFilter['keys']) {
    super(label)
    this.key = key
    this.keys = keys
  }

  get shown() { return this.value ?? '' }
  query(): Query { return { [this.key]: this.value?.trim() ?? this.value } }
  clear() { this.value = null }
}

/** A typed number; left empty it is no bound. */
export class NumberFilter extends TextFilter {
  constructor(label: string, key: string) {
    super(label, key, 'decimal')
  }

  protected get figure() { return withoutCommas(this.value) }
  /** Something else was typed: the list would show all, as if nothing had been asked for. */
  get isWrong() { return Number.isNaN(numberOf(this.figure)) }

  query(): Query { return { [this.key]: this.figure || null } }
}

export interface Option {
  title: string
  /** A second text behind the first */
  mc?: string
  /** What is sent instead of the title */
  id?: string | number
}

type Source = readonly (string | Option)[] | (() => Promise<readonly (string | Option)[]>)

/** One of some choices; a second tap on the chosen one takes it back. */
export class OptionsFilter extends Filter {
  chosen: Option | undefined
  options: Option[] = []
  key: string
  /** The caption doesn't change with the choice. */
  fixed: boolean
  /** A page that offers more choices than these */
  more?: Address
  /** What is sent while nothing is chosen */
  none: unknown
  isLoading = false
  /** The filter on whose choice these choices depend */
  within?: Filter
  private source: Source
  private loads = 0
  /** The choice of `within` for which they were fetched */
  private fetchedFor = ''

  constructor(label: string, key: string, source: Source,
    { fixed = false, more, within, none = '' }: { fixed?: boolean, more?: Address, within?: Filter, none?: unknown } = {}) {
    super(label)
    this.key = key
    this.source = source
    this.fixed = fixed
    this.more = more
    this.none = none
    this.within = within
  }

  get shown() { return this.chosen?.title ?? '' }
  /** What is sent for the choice */
  get value() { return this.chosen?.id ?? this.chosen?.title }
  query(): Query { return { [this.key]: this.value ?? this.none } }
  clear() { this.chosen = undefined }

  /** Fetches the choices the first time; a failure is made good at the next opening. */
  async open() {
    const { shown = '' } = this.within ?? {}
    if (this.fetchedFor !== shown) this.options = []
    if (this.options.length) return
    this.fetchedFor = shown
    const load = ++this.loads
    this.isLoading = true
    const found = typeof this.source === 'function' ? await this.source() : this.source
    if (load !== this.loads) return
    this.isLoading = false
    this.options = found.map((option) => typeof option === 'string' ? { title: option } : option)
  }

  toggle(option: Option) {
    this.chosen = this.chosen?.title === option.title ? undefined : option
  }
}

/** A range of days: today, this month, this year or the user's own. */
export class DatesFilter extends Filter {
  range: DateRangeOption | undefined
  private from: string
  private to: string
  /** The own range is chosen in a calendar, or with wheels that reach back for years. */
  control: 'calendar' | 'wheels'
  /** The caption of the range that the page begins with */
  protected first: string

  /** `preset` is the range that the page begins with, as in `getttab`. */
  constructor(from: string, to: string, { label = '日期', control = 'calendar', preset }: { label?: string, control?: 'calendar' | 'wheels', preset?: number } = {}) {
    super(label)
    this.from = from
    this.to = to
    this.control = control
    if (preset !== undefined) this.preset(preset)
    this.first = this.shown
  }

  get shown() { return this.range?.optionname ?? '' }
  get isChanged() { return this.shown !== this.first }
  query() { return { [this.from]: this.range?.startdate ?? '', [this.to]: this.range?.enddate ?? '' } }
  clear() { this.range = undefined }

  preset(option: number) {
    this.range = this.range?.optionid === option ? undefined : getttab(option)
  }

  /** An own range, named by its days, with their years unless they are of this one. */
  set(startdate: string, enddate: string) {
    const from = [startdate, enddate].every((day) => day.startsWith(getNowDay().slice(0, 4))) ? 5 : 2
    this.range = { startdate, enddate, optionid: 3, optionname: `${startdate.slice(from)}至${enddate.slice(from)}` }
  }
}

/** One day, which is never left open; today until the user says otherwise. */
export class DayFilter extends Filter {
  day: string
  key: string
  private start: string

  constructor(label: string, key: string) {
    super(label)
    this.key = key
    this.day = this.start = getNowDay()
  }

  get shown() { return this.day }
  get isChanged() { return this.day !== this.start }
  get isOptional() { return false }
  query() { return { [this.key]: this.day } }
  clear() { this.day = this.start }
}

export interface TreeNode {
  id: string | number
  name: string
  /** 编号, where the nodes have numbers */
  bh?: string
  children?: TreeNode[] | null
}

/** A node of a tree, such as a category or a department. */
export class TreeFilter extends Filter {
  chosen: { id: string | number, name: string } | undefined
  nodes: TreeNode[] = []
  key: string
  /** Opening a node closes its neighbours. */
  accordion: boolean
  isLoading = false
  private source: () => Promise<TreeNode[]>

  constructor(label: string, key: string, source: () => Promise<TreeNode[]>, accordion = false) {
    super(label)
    this.key = key
    this.source = source
    this.accordion = accordion
  }

  get shown() { return this.chosen?.name ?? '' }
  query(): Query { return { [this.key]: this.shown } }
  clear() { this.chosen = undefined }

  async open() {
    if (this.nodes.length) return
    this.isLoading = true
    this.nodes = await this.source()
    this.isLoading = false
  }
}

export interface PickRow {
  id: string | number
  title: string
  mc: string
  note: string
}

/** A record from a long list that the server searches: a district or an employee. */
export class RecordFilter extends Filter {
  chosen: PickRow | undefined
  key: string
  title: string
  /** What the search looks at; a list without it is short and comes whole. */
  hint: string
  load: (search: string | null, range: { offset: number, limit: number }) => Promise<Reply<unknown>>
  row: (record: Record<string, string>) => PickRow

  constructor(label: string, key: string, options: Pick<RecordFilter, 'title' | 'hint' | 'load' | 'row'>) {
    super(label)
    this.key = key
    this.title = options.title
    this.hint = options.hint
    this.load = options.load
    this.row = options.row
  }

  get shown() { return this.chosen?.title ?? '' }
  query() { return { [this.key]: this.shown } }
  clear() { this.chosen = undefined }
}

/** Where choosers leave the name that belongs to a code */
const names: Record<string, string[]> = {
  khbm: ['khmc'], gysbm: ['gysmc'], spbm: ['spmc'], ysbm: ['ysgs'], bybm: ['bygs'], qtbm: ['qtdw', 'qtgs'], zhbm: ['zhmc'], dcbh: ['dczh'], drbh: ['drzh'], glkh: ['khmc'],
}

/** A value that a chooser page writes into the list's page. */
export class ChooserFilter extends Filter {
  key: string
  /** Opens the chooser */
  open: () => unknown
  protected holder: Record<string, unknown>
  protected field: string
  private names: string[]

  /** `holder` is the page or the block of it that the chooser writes to, `field` the field that is sent. */
  constructor(label: string, key: string, chooser: string | (() => unknown), holder: object, field = key) {
    super(label)
    this.key = key
    this.open = typeof chooser === 'string' ? () => openPage(chooser) : chooser
    this.holder = holder as Record<string, unknown>
    this.field = field
    this.names = names[field] ?? []
    // Choosers fill what a page declares.
    for (const name of this.names) this.holder[name] ??= ''
  }

  protected get value() {
    const value = this.holder[this.field]
    return value === unchosen ? '' : String(value ?? '')
  }

  /** A code is shown by the name that it stands for. */
  get shown() { return this.value && String(this.names.map((name) => this.holder[name]).find(Boolean) ?? this.value) }

  query(): Query { return { [this.key]: this.value } }
  clear() { this.holder[this.field] = unchosen }
}

/** The same, where the value can be typed as well. */
export class TypedChooserFilter extends ChooserFilter {
  get value() { return super.value }
  set value(text: string) { this.holder[this.field] = text }
  get shown() { return this.value }
  query() { return { [this.key]: this.value.trim() } }
}

/** On or off; sends whatever the server expects for the two. */
export class SwitchFilter extends Filter {
  /** Nothing yet where off is a choice too, and nobody has made one */
  on: boolean | undefined
  key: string
  private start: boolean | undefined
  private values: [off: unknown, on: unknown]
  private none: unknown

  /** `none` is what is sent until the switch is touched; without it that is off. */
  constructor(label: string, key: string, { start = false, values = [false, true], none }: { start?: boolean, values?: [unknown, unknown], none?: unknown } = {}) {
    super(label)
    this.key = key
    this.on = this.start = none === undefined ? start : undefined
    this.values = values
    this.none = none
  }

  get shown() { return this.on === this.start ? '' : this.label }
  query() { return { [this.key]: this.on === undefined ? this.none : this.values[this.on ? 1 : 0] } }
  clear() { this.on = this.start }
}

/** The data of a reply, or an empty list after saying why there is none. */
export async function fetchRows<T>(endpoint: Endpoint, body: object = {}, read: (data: never) => T[] = (data) => data): Promise<T[]> {
  const reply = await post(endpoint, body)
  if (reply.ok) return read(reply.data as never) ?? []
  toast(reply.error)
  return []
}
