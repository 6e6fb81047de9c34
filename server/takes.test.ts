/*
 * Lets three people, each with a page of their own, work at random on the same few goods, and
 * checks the company after each step. Office.step picks one of them, who changes a page or acts on
 * a stored bill; send puts that to the server, and faults then looks straight into the company for
 * what can't be. faults also keeps the records that undo and orphans need, so it must be read once
 * after each step. The test plays, settles, notes the figures, plays on, undoes the rest and
 * expects the same figures.
 */
import { expect, test } from 'vitest'
import { billEndpoint, billKinds, billReference, lineBlock, reviewsOf, type BillDirectory } from '../src/shared/bill-kinds'
import { completed } from '../src/shared/completion'
import { getNowDay } from '../src/shared/dates'
import { numberOf, sumOf } from '../src/shared/numbers'
import { upToWholeBox } from '../src/shared/lines'
import { deliveries, orders, returns, storages } from '../src/shared/sales'
import { followers, takings, type Taking } from '../src/shared/takes'
import { stopFor } from '../src/shared/trips'
import { createBackend } from './backend'
import { pick } from './calls/select'
import { idOf, isEffective, linesOf, type Bill, type Row } from './company/bill-store'
import type { Company } from './company/company'
import { customerOf } from './company/customers'
import { copyCompany } from './company-copy'
import { Random } from './data/random'
import { installedOf } from './goods/installations'
import { deliveryState } from './goods/order-progress'
import { keyOf } from './goods/places'
import { purchasing } from './goods/purchasing'
import { keptGoods, stockLevels } from './goods/stock'
import { tripState } from './goods/trips'
import { isReserved } from './kinds/takes'
import { payables } from './money/payables'
import { receivables } from './money/receivables'
import { settlementState } from './money/settlements'
import { password } from './testing'

/** What is entered by hand */
const entered: BillDirectory[] = [
  ...orders, ...deliveries, ...returns, 'requisition', 'purchase', ...storages, 'purchasereturn', 'allotment',
  'installation', 'processing', 'dispatch', 'finish', 'scrap', 'invent', 'amountinvent',
]
/** These, and what is made of them */
const kinds: BillDirectory[] = [...entered, 'receivables', 'advancereceived', 'payment', 'prepayment']
/** Kinds that take on others as a whole, each of which is on one alone */
const wholes = [['dispatch', 'ydid'], ['finish', 'ydid'], ['processing', 'dbjgmxid']] as const

/** Where pages find the lines that they take, what they ask for, and which figure is open of a line */
const pickers: { by: readonly BillDirectory[], taking: Taking, endpoint: string, open: string, type?: number }[] = [
  { by: deliveries, taking: takings.delivering, endpoint: 'delivery_chooseordermx', open: 'ckwglsl', type: billKinds.delivery.lines.type },
  { by: returns, taking: takings.returning, endpoint: 'returndetail_choosedeliverymx', open: 'thwglsl' },
  { by: ['installation'], taking: takings.installing, endpoint: 'installation_choosedeliverymx', open: 'azwglsl' },
  { by: ['requisition'], taking: takings.buying, endpoint: 'requisition_chooseOrderDetail', open: 'qgwglsl' },
  { by: ['purchase'], taking: takings.buying, endpoint: 'delivery_chooseordermx', open: 'cgwglsl', type: billKinds.purchase.lines.type },
  { by: ['purchase'], taking: takings.buyingRequested, endpoint: 'purchase_chooseRequisitionDetail', open: 'cgwglsl' },
  { by: storages, taking: takings.receiving, endpoint: 'entrepot_choosepurchasemx', open: 'rkwglsl', type: billKinds.entrybank.lines.type },
  { by: ['allotment'], taking: takings.transferring, endpoint: 'allotment_chooseOrderDetail', open: 'dbwglsl' },
]

/** What can be made of effective bills, and how the call names these */
const generations: [kinds: readonly BillDirectory[], by: string, endpoints: string[]][] = [
  [orders, 'orderId', ['dihou_generatePurchase', 'dihou_generateDelivery', 'dihou_generateRequisition', 'dihou_generateAllot', 'dihou_generatePaymentForm']],
  [['purchase'], 'purchaseId', ['purchase_generateStorage', 'purchase_generateOrder', 'purchase_generatePrepayment']],
  [storages, 'id', ['entrepot_generatePayment', 'entrepot_generateScrap']],
  [['purchasereturn'], 'id', ['purchase_return_generatePayment']],
  [['allotment'], 'id', ['allot_generateProcess']],
  [deliveries, 'id', ['delivery_generateReceivables', 'delivery_generateDispatch']],
  [returns, 'id', ['returndetail_generateReceivables', 'returndetail_generateDispatch']],
]

/** From where pages get the lines that can be cancelled, and where they send them */
const cancellings: [kinds: readonly BillDirectory[], by: string, offers: string, type: number, endpoint: string, block: string][] = [
  [orders, 'orderId', 'delivery_chooseordermx', billKinds.dinhuo.lines.type, 'dihou_cancel', 'orderDets'],
  [['purchase'], 'orderId', 'entrepot_choosepurchasemx', billKinds.purchase.lines.type, 'purchase_cancel', 'purchaseDets'],
  [['requisition'], 'id', 'requisition_chooseCancelDetail', 0, 'requisition_cancel', 'dets'],
]

/**
 * Kinds name the id of a line differently; a line that was never stored has none and gives an
 * empty value.
 */
const idIn = ({ mxid, detailId, detailsId }: Row) => mxid || detailId || detailsId
const isOneOf = (some: readonly BillDirectory[], { kind }: { kind: BillDirectory }) => some.includes(kind)
const doubles = (values: unknown[]) => values.filter((value, index) => value && values.indexOf(value) !== index)

/** A bill on somebody's phone: as it was opened, with what they have changed since */
interface Page { kind: BillDirectory, header: Row, lines: Row[], removed: number[] }

/** Some people who deal with the same few goods of the same customer, each at their own pace */
class Office {
  /**
   * Every choice draws from this one sequence, so a seed plays the same run again. A draw added or
   * moved changes what comes after it.
   */
  readonly random: Random
  readonly backend = createBackend(copyCompany(password))
  readonly company = this.backend.company
  /** What they have asked for, and why it was refused */
  readonly log: string[] = []
  private goods: Row[]
  private people: { session: { token: string, user: { username: string } }, page?: Page }[]
  /** Who does something now */
  private who!: Office['people'][number]
  /** The bills that nobody changes any more */
  private settled = new Set<Bill>()
  /** Those that have taken effect since, in the order in which they did */
  private effective = new Set<Bill>()
  /** Those that were stored or took effect in the last step */
  private takers: Bill[] = []
  /** How much is set aside that isn't there */
  private missing = 0
  /** All that there ever were, by their ids and numbers and those of their lines */
  private known = new Map<string, Bill>()

  constructor(seed: number) {
    this.random = new Random(seed)
    const { company: { bills, stock, users, goods }, backend: { sessions } } = this
    for (const bill of bills.of(...Object.keys(billKinds) as BillDirectory[])) bills.remove(bill)
    const tile = goods.find(({ spbm }) => spbm === stock[0]!.spbm)!
    // With six at each place, lines of up to 12 can ask for more than there is, which the server
    // must refuse.
    for (const place of stock) place.opening = place.spbm === tile.spbm ? 6 : 0
    // The tile stands twice and so is picked two times in three.
    this.goods = [tile, tile, goods.find(({ xnsp }) => xnsp)!]
    this.people = users.slice(0, 3).map((user) => ({ session: sessions.begin(Object.assign(user, { rights: users[0]!.rights }), {}) }))
  }

  /** From now on all bills stay as they are. */
  settle() {
    // bills leaves out what is settled already, so this holds everything only while settled is
    // still empty, as it is on the test's single call.
    this.settled = new Set(this.bills)
    this.effective.clear()
    // An open page may hold a draft that is settled now; saving it would change what must stay.
    for (const one of this.people) one.page = undefined
  }

  get bills() { return this.company.bills.of(...kinds).filter((bill) => !this.settled.has(bill)) }

  /** What a refusal must leave alone */
  private get states() { return this.bills.map(({ id, header }) => [id, header.lczt, header.zhzt]).join() }

  /** What the server answers; nothing where it refuses */
  async send(endpoint: string, data: Row): Promise<Row | undefined> {
    const { token, user: { username: userName } } = this.who.session
    // Ids and states in one string show whether a refused call still made, removed or moved a
    // bill.
    const before = this.states
    const reply = await (await this.backend.fetch(`/api/${endpoint}/10001`, {
      method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify({ token, userName, data }),
    })).json()
    this.log.push(`${userName} ${endpoint} ${JSON.stringify(data).slice(0, 300)}: ${reply.code === 1 ? '' : reply.data}`)
    // Callers test the answer for truth, so a success without data gives an empty object.
    if (reply.code === 1) return reply.data ?? {}
    // A refusal has to come with a reason and change nothing: the general server error ends the
    // run, and so does a bill that moved in spite of it.
    if (reply.data === '服务器出错了！' || this.states !== before) throw new Error(`Not refused as a whole: ${this.log.at(-1)}`)
  }

  /** One thing that somebody does */
  async step() {
    const { random } = this
    // overtaken judges the quantities of bills from the current step alone, so those of the last
    // one are dropped first.
    this.takers = []
    this.who = random.pick(this.people)
    const { page } = this.who
    if (!page) return random.chance(0.4) ? this.open() : this.act()
    const { add, take, change, remove, save, leave } = this
    // Repeats weigh the choice: with lines on the page, three of eight steps save. An empty page
    // is never changed or saved, and change, remove and save rely on that. call is needed because
    // the methods were taken off this.
    return random.pick(page.lines.length ? [add, take, take, change, remove, save, save, save] : [add, take, take, leave]).call(this, page)
  }

  /** A new bill, or one that can still be changed */
  private open() {
    const { random } = this
    const drafts = this.bills.filter((bill) => isOneOf(entered, bill) && bill.header.lczt === '制订')
    const draft = random.chance(0.4) && drafts.length ? random.pick(drafts) : undefined
    // Only filled fields of the draft replace those made up for a new bill, so a blank one still
    // gets a value.
    const given = Object.entries(draft?.header ?? {}).filter(([, value]) => value)
    // The lines are cloned, so the page keeps what it showed while others change the stored bill.
    this.who.page = {
      kind: draft?.kind ?? random.pick(entered), header: { ...this.header, ...Object.fromEntries(given) }, lines: draft ? structuredClone(linesOf(draft)) : [], removed: [],
    }
  }

  private leave() { this.who.page = undefined }

  /** What any kind asks for in its header */
  private get header(): Row {
    const { random, company } = this
    const [from, to] = random.chance(0.5) ? company.warehouses : company.warehouses.toReversed()
    return {
      ...customerOf(company.customers[0]!), ...pick(company.suppliers.at(-1)!, ['gysbm', 'gysmc']), kdrq: getNowDay(),
      dhyj: '手工录入', ckyj: '订货出库', thyj: '手工录入', cgyj: '手工录入', rkyj: '手工录入', pcyj: random.pick(['依据出库退货', '依据调拨']),
      yyrq: getNowDay(), sjbm: 'S1', zrbm: '仓库', sqbm: '仓库', dwbm: 'W1', dcbm: from!.ckbm, drbm: to!.ckbm,
    }
  }

  /** Quantities and money as any kind calls them */
  private amounts(sl: number): Row {
    const je = sl * 10
    return { sl, bcazsl: sl, jhdj: 10, jhje: je, dj: 10, je, cgdj: 10, cgje: je }
  }

  /** Goods from the chooser; who doesn't say where they lie leaves that to the server. */
  private add({ kind, lines }: Page) {
    const { random, company: { stock } } = this
    if (wholes.some(([whole]) => whole === kind)) return
    const item = random.pick(this.goods)
    const place = random.pick(stock.filter(({ spbm }) => spbm === this.goods[0]!.spbm))
    lines.push({
      ...pick(item, ['spbm', 'spmc', 'dw', 'bzgg', 'fzgg']), ...pick(place, ['ckbm', 'ckmc', ...random.chance(0.5) ? ['spdj', 'pc', 'cwmc'] : []]),
      ...this.amounts(random.whole(1, 8)), zmsl: 4, spsl: random.whole(0, 8), cbdj: 5, drcw: random.pick(stock).cwmc,
    })
  }

  /** A line of another bill, or a whole one. What stands first is taken by most. */
  private async take({ kind, header, lines }: Page) {
    const { random } = this
    const offered = wholes.some(([whole]) => whole === kind) ? await this.wholesFor(kind, header) : await this.linesFor(kind, header)
    // The line stays as it was offered however long the page is open, so others may have taken it
    // by the time it is saved.
    if (offered.length) lines.push(random.chance(0.5) ? offered[0]! : random.pick(offered))
  }

  private async wholesFor(kind: BillDirectory, { khbm, dwbm, pcyj, id, dispatchId }: Row): Promise<Row[]> {
    const type = this.random.whole(1, 2)
    const ask = async (endpoint: string, data: Row) => await this.send(endpoint, { ...data, limit: 1000 }) as never[]
    if (kind === 'dispatch') return (await ask('dispatch_chooseOrder', { type: pcyj === '依据调拨' ? 3 : type, dispatchId })).map((row) => ({ ...stopFor(row, [], 1) }))
    if (kind === 'finish') return (await ask('finish_bill_list', { type, khbm, id })).map((row) => completed(row, 1))
    return (await ask('process_allot_list', { dwbm })).map(({ mxid: dbjgmxid, allotId: dbdhId, xtdh: dbdh, jgje: yfje }) => ({ dbjgmxid, dbdhId, dbdh, yfje }))
  }

  private async linesFor(kind: BillDirectory, { khbm, gysbm }: Row): Promise<Row[]> {
    const { random, company } = this
    const own = pickers.filter(({ by }) => by.includes(kind))
    if (!own.length) return []
    const { endpoint, open, type, taking: { link } } = random.pick(own)
    const xtdh = company.bills.effective('requisition')[0]?.header.xtdh
    const { detail = [] } = await this.send(endpoint, { khbm, gysbm, xtdh, ordertype: type, limit: 1000 }) ?? {}
    return detail.filter((row: Row) => row[open] > 0).map((row: Row) => ({
      ...row, ...this.amounts(random.chance(0.5) ? row[open] : random.whole(1, row[open])), mxid: '', detailId: '', qxsl: '', [link]: row.detail_id ?? row.mxid,
    }))
  }

  /**
   * Up to 12, whatever is open, while the link stays: asking for too much is part of the game.
   */
  private change({ lines }: Page) { Object.assign(this.random.pick(lines), this.amounts(this.random.whole(1, 12))) }

  private remove({ lines, removed }: Page) {
    const [line] = lines.splice(this.random.whole(0, lines.length - 1), 1)
    // Only a stored line has an id for the server to delete; one that was just added simply goes.
    if (idIn(line!)) removed.push(idIn(line!))
  }

  private async save({ kind, header, lines, removed }: Page) {
    const { saved: block } = lineBlock(billKinds[kind])
    const content = { items: lines.map((line, index) => ({ ...line, rowno: index + 1 })), deleteIds: removed }
    // Only a new transfer brings work along, tied by detailRowno to its first line, which is there
    // because step saves no empty page. Otherwise this is false, which spreads to nothing.
    const work = kind === 'allotment' && !header.allotId && { machines: { items: [{ jczbm: lines[0]!.spbm, detailRowno: 1, jjsl: 1, jgdj: 3, jgje: 3 }] } }
    // The page is closed before the answer comes, so a refused bill is given up and not tried
    // again.
    this.leave()
    await this.store(billEndpoint(billKinds[kind], 'save'), {
      master: header, slaves: block === 'items' ? content : { [block]: content, ...work }, type: kind === 'amountinvent' ? 1 : '',
    })
  }

  /** Has the server save a bill, or make one. */
  private async store(endpoint: string, data: Row) {
    // newId uses up an id, so bills made by the call have higher ones. A bill that is saved again
    // keeps its id and is found by the one in its header.
    const last = this.company.newId()
    if (await this.send(endpoint, data)) this.takers = this.bills.filter(({ id, kind }) => id > last || id === data.master?.[billKinds[kind].id])
  }

  /** Something done with a saved bill, or with several */
  private async act() {
    const { random, bills } = this
    if (!bills.length) return
    const bill = random.pick(bills)
    const { id, header: { lczt } } = bill
    // Of 100 picks of an effective bill about 48 generate and 12 cancel; the rest go on to be
    // taken back.
    if (isEffective(bill) && random.chance(0.6)) return random.chance(0.8) ? this.generate(bill) : this.cancel(bill)
    if (lczt === '制订' && isOneOf([...orders, ...deliveries], bill) && random.chance(0.3)) {
      if (await this.reserve(bill, !isReserved(bill)) && isReserved(bill)) this.takers = [bill]
      return
    }
    if (lczt === '制订' && random.chance(0.1)) return this.send(billEndpoint(billKinds[bill.kind], 'del'), { ids: id })
    const alike = bills.filter((other) => other !== bill && isOneOf(storages, other) && other.header.lczt === lczt)
    // A draft can only go forward and an effective bill only back; one between reviews goes
    // forward 60 times in 100. A storage takes along the others in its state, except for the first
    // none, one or two.
    const [isOn, others] = [lczt === '制订' || (!isEffective(bill) && random.chance(0.6)), isOneOf(storages, bill) ? alike.slice(random.whole(0, 2)) : []]
    if (await this.move(bill, isOn, ...others) && isOn) this.takers = [bill, ...others]
  }

  /**
   * Orders of all kinds share one pair of calls, while those for deliveries carry the kind, as in
   * delivery_occupy.
   */
  private reserve(bill: Bill, isAside: boolean) {
    const [aside, free] = isOneOf(orders, bill) ? ['dihuo_reserve', 'dihuo_cancelreserve'] : [`${bill.kind}_occupy`, `${bill.kind}_canceloccupy`]
    return this.send(isAside ? aside! : free!, { orderId: bill.id, deliveryId: bill.id })
  }

  /** 提交 or a review, or one of them back; some are ticked together. */
  private move({ kind, id, header: { lczt } }: Bill, isOn: boolean, ...others: Bill[]) {
    if (!reviewsOf(billKinds[kind]).length) return this.send(billEndpoint(billKinds[kind], isOn ? 'commit' : 'rollback'), billReference(billKinds[kind], id))
    // A step fits when it starts from the present state and its takesBack is the opposite of isOn.
    // Where none fits the result is undefined, which callers treat like a refusal. Bills 12 and 15
    // are sent as 12-15.
    const step = reviewsOf(billKinds.entrybank).find(({ from, takesBack = false }) => from === lczt && takesBack !== isOn)
    return step && this.send(`entrepot_${step.operation}`, { ids: [id, ...others.map((other) => other.id)].join('-') })
  }

  private async generate({ kind, id }: Bill) {
    const [, by, endpoints] = generations.find(([of]) => of.includes(kind)) ?? []
    if (by) await this.store(this.random.pick(endpoints!), { [by]: id })
  }

  private async cancel({ kind, id }: Bill) {
    const known = cancellings.find(([of]) => of.includes(kind))
    if (!known) return
    const [, by, offers, type, endpoint, block] = known
    const { detail = [] } = await this.send(offers, { [by]: id, ordertype: type, limit: 1000 }) ?? {}
    if (detail.length) await this.send(endpoint, { slaves: { [block]: { items: [{ ...detail[0], bcqxsl: this.random.whole(1, detail[0].bcqxsl) }] } } })
  }

  /** Undoes all that isn't settled: what has taken effect last can always be taken back, as long as nobody lacks goods that went to and fro. */
  async undo() {
    // A copy, so that both fills reach the same places even if undoing adds some to stock or drops
    // them.
    const places = [...this.company.stock]
    const fill = (sl: number) => { for (const place of places) place.opening += sl }
    // With 1000 more everywhere, taking back a storage or a transfer isn't refused for goods that
    // have moved on since.
    fill(1000)
    // Drafts and half reviewed bills go first, as they may name lines of effective ones and stand
    // in the way of taking these back.
    for (const bill of this.bills.filter((one) => !this.effective.has(one))) await this.discard(bill)
    for (const bill of [...this.effective].toReversed()) await this.discard(bill)
    fill(-1000)
  }

  private async discard(bill: Bill) {
    if (isReserved(bill)) await this.reserve(bill, false)
    // Some kinds need several steps back, so lczt is read again each time. No answer means that
    // the bill is stuck, and throwing also keeps the loop from running for ever.
    while (bill.header.lczt !== '制订') if (!await this.move(bill, false)) throw new Error(this.log.at(-1))
    if (!await this.send(billEndpoint(billKinds[bill.kind], 'del'), { ids: bill.id })) throw new Error(this.log.at(-1))
  }

  /** What can't be */
  get faults(): string[] {
    const { company, company: { bills, stock } } = this
    // A Set keeps the order of insertion. A bill taken back leaves it and joins at the end when it
    // is effective again, which gives undo its order.
    for (const bill of this.bills) this.effective[isEffective(bill) ? 'add' : 'delete'](bill)
    // Entries are never removed, so orphans still recognises the names of deleted bills.
    for (const bill of this.bills) for (const name of [bill.id, bill.header.xtdh, ...linesOf(bill).map(idOf)]) this.known.set(String(name), bill)
    const [kept, levels, before] = [keptGoods(company), stockLevels(company), this.missing]
    // With 4 there and 6 set aside, 2 are missing. A place with enough adds 0, so plenty in one
    // doesn't hide a lack in another.
    this.missing = sumOf(levels, ({ balance, occupied }) => Math.max(0, occupied - balance))
    return [
      ...levels.filter(({ balance }) => balance < 0).map((level) => `${level.balance} in ${keyOf(level)}`),
      // Only a count may find that something is missing which was set aside.
      ...this.missing > before && !this.log.at(-1)!.includes('invent') ? [`${this.missing} are gone that were set aside`] : [],
      ...[...doubles(stock.map(keyOf)), ...stock.filter(({ spbm }) => !kept.has(spbm)).map(keyOf)].map((place) => `no place of its own: ${place}`),
      ...wholes.flatMap(([kind, link]) => doubles(bills.of(kind).flatMap(linesOf).map((row) => row[link])).map((id) => `${id} is on two ${kind}`)),
      ...Object.entries(takings).flatMap(this.overtaken, this), ...this.orphans(),
    ]
  }

  /** What those take too much that were just stored or took effect. Who was first is asked again when bills take effect: drafts count no more then. */
  private overtaken([name, taking]: [string, Taking]): string[] {
    const { bills } = this.company
    const { by, of, boxes, drafts } = taking
    // Settled bills are looked at too, as new ones go on taking from them.
    const sources = new Map(bills.of(...of).flatMap((bill) => linesOf(bill).map((line) => [idOf(line), { bill, line }])))
    const takers = bills.of(...by).flatMap((bill) => linesOf(bill).map((line) => ({ bill, ...this.taken(taking, line) }))).filter(({ source }) => source)
    const isHolding = (bill: Bill) => isEffective(bill) || isReserved(bill)
    return takers.flatMap(({ bill, source: id }) => {
      const source = sources.get(id)
      // This is checked for each taker, not just the latest, since a source may be taken back long
      // after.
      if (!source || !isEffective(source.bill)) return [`${name}: ${bill.header.xtdh} takes from what was taken back`]
      // Older drafts may by now ask for more than is left; they are judged when they are stored
      // again or take effect.
      if (!this.takers.includes(bill)) return []
      // The bill's own lines count, and so do those of bills that hold the goods. Other drafts
      // count only where the taking says so and this bill holds nothing yet: with a draft of 6 out
      // of 10, another draft of 5 is too much, but a bill of 5 that takes effect is not.
      const sum = sumOf(takers.filter((one) => one.source === id && (one.bill === bill || isHolding(one.bill) || (drafts && !isHolding(bill)))), ({ quantity }) => quantity)
      const most = numberOf(source.line.sl) - numberOf(source.line.qxsl)
      // Where boxes count, the sum may go beyond what is left by less than one box: with 10 left
      // and 4 to the box, 13 pass and 14 don't.
      return (boxes ? sum < most + upToWholeBox(source.line, 1) : sum <= most) ? [] : [`${name}: ${sum} of ${most} of ${source.bill.header.xtdh} with ${bill.header.xtdh}`]
    })
  }

  private taken({ link, passedOn, quantity = 'sl' }: Taking, line: Row) {
    // A line with passedOn filled doesn't count for this taking and gets source 0; overtaken drops
    // that, and the NaN of a missing link. Number also lets a link kept as text match the ids in
    // sources. A quantity of 8 with 3 cancelled counts as 5.
    return { source: passedOn && Number(line[passedOn]) ? 0 : Number(line[link]), quantity: numberOf(line[quantity]) - numberOf(line.qxsl) }
  }

  /** Bills that name others which are gone, or drafts again */
  private orphans(): string[] {
    const { bills } = this.company
    return (Object.keys(followers) as BillDirectory[]).flatMap((of) => Object.entries(followers[of]!).flatMap(([by, fields]) =>
      bills.of(by as BillDirectory).flatMap((bill) => [bill.header, ...Object.values(bill.blocks).flat()].flatMap((row) => fields.flatMap((field) => {
        const named = this.known.get(String(row[field] ?? ''))
        // An empty or unknown name, the bill's own and that of another kind don't matter here.
        // Otherwise the named bill must be effective and also still in the store, because known
        // keeps deleted ones as they last were.
        const stands = !named || named === bill || named.kind !== of || (isEffective(named) && bills.find(of, named.id))
        return stands ? [] : [`${bill.header.xtdh} is left without ${named.header.xtdh}`]
      })))))
  }
}

/** All that the bills of a company come to */
function figures(company: Company) {
  // Settled or not, all bills count, so the figures can match again only once undo has deleted the
  // later ones.
  const { bills } = company
  const progress = purchasing(company)
  const [delivered, installed, rides, settled] = [deliveryState(company), installedOf(company), tripState(company), settlementState(company)]
  return {
    // Where nothing lies or is awaited, a place may have come to be.
    stock: stockLevels(company).filter(({ balance, reserved, occupied, estimated, ordered, scrapping }) => balance || reserved || occupied || estimated || ordered || scrapping),
    owed: [receivables(company), payables(company)].map((documents) => documents.map(({ xtdh, wglje }) => [xtdh, wglje])),
    orders: bills.of(...orders).map((order) => [order.header.xtdh, delivered(order), linesOf(order).map(progress.order)]),
    requisitions: bills.of('requisition').map((one) => linesOf(one).map(progress.requisition)),
    purchases: bills.of('purchase').map((one) => linesOf(one).map(progress.purchase)),
    deliveries: bills.of(...deliveries).map((one) => [one.header.xtdh, rides(one), one.header.wgzt || 0, linesOf(one).map(installed)]),
    transfers: bills.of('allotment').map((one) => [one.header.xtdh, rides(one), settled(one)]),
  }
}

test.each([2, 5, 9, 17])('whatever several people do with the same goods, nothing is taken twice, and all of it can be undone (seed %i)', async (seed) => {
  const office = new Office(seed)
  const play = async (steps: number) => {
    for (let step = 0; step < steps; step++) {
      await office.step()
      // faults is read just once here: a second reading would compare missing with itself and find
      // no loss.
      const { faults, log } = office
      if (faults.length) throw new Error([`Seed ${seed}, step ${step}:`, ...faults, ...log.slice(-4)].join('\n'))
    }
  }
  await play(400)
  office.settle()
  const before = figures(office.company)
  await play(800)
  await office.undo()
  expect(figures(office.company)).toEqual(before)
})
