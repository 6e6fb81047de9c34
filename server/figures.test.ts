/*
 * Lets a dealer do random business for ten days and checks that money, profit and reports agree.
 * Dealer draws each step from what the company holds at that moment and sends it through the
 * endpoints. After each day, unexplained compares the growth in wealth with the earnings, while
 * figures and debts collect numbers of the same name from different reports. At the end the
 * reports are opened as pages, and explain follows their figures down to the rows behind them. The
 * tests share the running backend, its login, the clock and the page stack, so the order of these
 * steps matters.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { billEndpoint, billKinds, billReference, lineBlock, reviewsOf, type BillDirectory } from '../src/shared/bill-kinds'
import { dayAfter, getNowDay } from '../src/shared/dates'
import type { Endpoint } from '../src/shared/endpoints'
import { clean, numberOf, rounded, sumOf } from '../src/shared/numbers'
import { takenRow } from '../src/shared/related-bills'
import { deliveries, orders, returns, storages } from '../src/shared/sales'
import { post } from '../src/core/request'
import { open, stack } from '../src/shell/stack'
import { groupBy, pick } from './calls/select'
import { isEffective, linesOf, type Bill, type Row } from './company/bill-store'
import type { Company } from './company/company'
import { customerOf } from './company/customers'
import { Random } from './data/random'
import { goodsCosts } from './goods/costs'
import { stockLevels } from './goods/stock'
import { payables } from './money/payables'
import { advances, receivables } from './money/receivables'
import { relatedAmounts } from './money/related-amounts'
import { logInAs, startBackend } from './testing'

/**
 * The lines of these bills name documents to be settled, and enter sends them as writeoffDets
 * instead of the block of the kind.
 */
const settling = ['charge', 'writeoff', 'receivables', 'payment'] as const
/** Kinds whose goods are found or thrown away, or go from one place to another */
const moving = (Object.keys(billKinds) as BillDirectory[]).filter((kind) => billKinds[kind].lines?.stock === 'moves')
/** What the dealer enters with rows */
const entered: BillDirectory[] = [...orders, ...deliveries, ...returns, ...storages, 'purchasereturn', 'allotment', 'invent', 'amountinvent', 'scrap', ...settling, 'expend', 'income', 'prepaid']

/**
 * Takes away the bills only. Opening stock and opening balances stay, and they are the wealth a
 * company begins with.
 */
function emptyBooks({ bills }: Company) {
  for (const bill of bills.of(...Object.keys(billKinds) as BillDirectory[])) bills.remove(bill)
}

/** A small dealer who begins the books anew and does whatever comes up, as the pages would send it */
class Dealer {
  readonly random: Random
  /**
   * Set up before the body of the constructor runs, which then cuts this company down. A login has
   * to wait until the dealer exists.
   */
  readonly company = startBackend().company
  /** All that has been done at least once */
  readonly done = new Set<string>()

  constructor(seed: number) {
    this.random = new Random(seed)
    const { customers, goods, stock } = this.company
    emptyBooks(this.company)
    // Replaced within the same array, so that whoever holds it sees the change. Several addresses
    // for each customer give the reports that split by address something to split, and three
    // customers make documents meet often.
    customers.splice(0, Infinity, ...customers.filter(({ addresses }) => addresses.length > 1).slice(0, 3))
    stock.splice(5)
    // Five places with twelve pieces each run low within days, so shortages come up as well.
    for (const place of stock) place.opening = 12
    // Services are kept although they lie nowhere, because sold lines now and then ask for one.
    goods.splice(0, Infinity, ...goods.filter(({ spbm, xnsp }) => xnsp || stock.some((place) => place.spbm === spbm)))
    // The first customer begins with 300 paid in advance, the second with 300 owed. The day is
    // that of the first day of the run and has to move along with it.
    this.company.openings = customers.slice(0, 2).map(({ khbm }, id) => ({ id: id + 1, khbm, kdrq: '2026-10-28', djlx: id ? '期初应收' : '期初预收', amount: 300 }))
  }

  /**
   * A refusal gives undefined and is part of the game, since random steps often ask for what isn't
   * allowed. Only the general server error fails the test. A success without data gives an empty
   * object, which callers can tell from a refusal.
   */
  async send(endpoint: Endpoint, data: Row): Promise<Row | undefined> {
    const reply = await post(endpoint, data)
    if (reply.ok) return reply.data as Row ?? {}
    if (reply.error === '服务器出错了！') throw new Error(endpoint)
  }

  private cents(most: number) { return this.random.whole(1, most * 100) / 100 }
  /**
   * The account is drawn when the property is read, the amount comes with the call. Nothing to pay
   * gives no line at all instead of one with zero.
   */
  private get account() {
    const { zhbm: zhbh, zhmc } = this.random.pick(this.company.accounts)
    return (jsje: number) => jsje ? [{ zhbh, zhmc, jsje }] : []
  }

  /** Saves a bill, and has it take effect. */
  private async enter(kind: BillDirectory, header: Row, lines: Row[], { slaves, ...more }: Row = {}) {
    // Kinds outside entered, such as advances, have no lines; false then spreads to nothing.
    const block = entered.includes(kind) && { [settling.some((one) => one === kind) ? 'writeoffDets' : lineBlock(billKinds[kind]).saved]: lines }
    const saved = await this.send(billEndpoint(billKinds[kind], 'save'), { master: { kdrq: getNowDay(), ...header }, slaves: { ...block, ...slaves }, ...more })
    // The highest id is the bill just saved. After a refusal there is no bill, so an older one
    // isn't moved by mistake.
    const bill = saved && this.company.bills.of(kind).toSorted((one, other) => other.id - one.id)[0]
    if (bill) await this.move(bill)
    return bill
  }

  /** 提交 or the reviews of a bill, or one of them back */
  private async move({ kind, id, header }: Bill, isOn = true) {
    // Kept before the calls, because the header is looked at again afterwards to see whether
    // anything happened.
    const { lczt } = header
    const steps = reviewsOf(billKinds.entrybank).filter(({ takesBack = false }) => takesBack !== isOn)
    // Most kinds take one call. Storages pass their reviews one after the other, and go back
    // through them in reverse order.
    if (!storages.some((one) => one === kind)) await this.send(billEndpoint(billKinds[kind], isOn ? 'commit' : 'rollback'), billReference(billKinds[kind], id))
    else for (const { operation } of isOn ? steps : steps.toReversed()) await this.send(`entrepot_${operation}` as Endpoint, { ids: id })
    // A refused step leaves the state as it was and doesn't count as done.
    if (isOn && header.lczt !== lczt) this.done.add(kind)
  }

  /**
   * Every read draws another customer and seller, so a method that needs the same ones twice must
   * keep the result in a variable.
   */
  private get party(): Row {
    const { random, company: { customers, staff } } = this
    const [customer, sellers] = [random.pick(customers), staff.filter(({ xs }) => xs).slice(1, 5)]
    const seller = random.pick(sellers)
    // About three in ten bills have two sellers, joined by a comma in ywy. The report by
    // salesperson must split such a bill and still come to the whole.
    const partner = random.chance(0.3) ? sellers.find((one) => one !== seller) : undefined
    return { ...customerOf(customer, random.pick(customer.addresses)), xsbm: seller.rzbm, ywy: [seller, ...partner ? [partner] : []].map(({ xm }) => xm).join(), dgy: random.chance(0.5) ? random.pick(sellers).xm : '' }
  }

  /** Goods that lie somewhere, or a service */
  private goods(most = 6, service = 0): Row {
    const { random, company: { goods, stock } } = this
    // A service gets no warehouse, batch or place, since the fields of the place are added for
    // real goods alone.
    const item = random.chance(service) ? goods.find(({ xnsp }) => xnsp)! : undefined
    const place = random.pick(stock)
    const sl = random.whole(1, most)
    return { ...pick(item ?? goods.find(({ spbm }) => spbm === place.spbm)!, ['spbm', 'spmc', 'ppmc', 'dw', 'xnsp']), ...!item && pick(place, ['spdj', 'pc', 'ckbm', 'ckmc', 'cwmc']), sl }
  }

  private sold(): Row {
    const line = this.goods(6, 0.1)
    // One line in ten is given away for nothing, so costs without any income occur too.
    const jhdj = this.random.chance(0.1) ? 0 : this.cents(300)
    return { ...line, bzdj: 100, jhdj, jhje: rounded(jhdj * line.sl, 2), jyj: true, pf: line.sl }
  }

  /**
   * Reading it gives a function that makes one to three things, calling make anew for each.
   */
  private get several() { return <T>(make: () => T) => Array.from({ length: this.random.whole(1, 3) }, make) }

  async buy() {
    const { random, company: { suppliers } } = this
    const [maker, carrier] = [suppliers[0]!, suppliers.find(({ wlxz }) => wlxz === '运输')!]
    const zyf = random.chance(0.6) ? this.cents(80) : 0
    const lines = this.several((): Row => {
      const [line, cgdj] = [this.goods(20), this.cents(200)]
      return { ...line, cgdj, cgje: rounded(cgdj * line.sl, 3), yf: 0 }
    })
    // The whole freight goes on the first line, so that the lines add up to the zyf of the header.
    lines[0]!.yf = zyf
    await this.enter(random.pick(storages), { rkyj: '手工录入', ...pick(maker, ['gysbm', 'gysmc']), ...zyf && { zyf, ysbm: carrier.gysbm, ysgs: carrier.gysmc } }, lines)
  }

  async sendBack() {
    // More than ten must be left, which keeps the three pieces sent back from emptying a place.
    const level = this.random.pick(stockLevels(this.company).filter(({ balance }) => balance > 10))
    const dj = this.cents(60)
    if (level) await this.enter('purchasereturn', pick(this.company.suppliers[0]!, ['gysbm', 'gysmc']), [{ ...pick(level, ['spbm', 'spdj', 'pc', 'ckbm', 'ckmc', 'cwmc']), sl: 3, dj, je: dj * 3 }])
  }

  async order() {
    const { random } = this
    const ysje = random.chance(0.4) ? this.cents(200) : 0
    await this.enter(random.pick(orders), { ...this.party, dhyj: '手工录入', ddlx: random.pick(['新订', '补货']) }, this.several(() => this.sold()), { slaves: { dets: this.account(ysje) } })
  }

  async cancel() {
    const { random, company } = this
    const order = random.pick(company.bills.effective(...orders))
    // Without an order the empty object leaves mxid undefined, and nothing is sent.
    const [{ mxid, sl }] = order ? linesOf(order) as [Row] : [{}]
    if (mxid && await this.send('dihou_cancel', { slaves: { orderDets: { items: [{ orderId: order!.id, mxid, bcqxsl: random.whole(1, sl) }] } } })) this.done.add('cancel')
  }

  async deliver() {
    const { random, company } = this
    const order = random.chance(0.6) && random.pick(company.bills.effective(...orders))
    // Lines of an order lose their own id and point back to the order by dhmxid and dhdid;
    // otherwise new lines are made up.
    const lines = order ? linesOf(order).map((line) => ({ ...line, mxid: '', dhmxid: line.mxid, dhdid: order.id })) : this.several(() => this.sold())
    // The header of the order is reused, but its state, delivery id and day are reset so that a
    // new bill comes of it.
    await this.enter(random.pick(deliveries), { ...order ? { ...order.header, lczt: '', deliveryId: '', kdrq: getNowDay() } : this.party, ckyj: order ? '订货出库' : '手工录入' }, lines)
  }

  async takeBack() {
    const { random, company } = this
    const delivery = random.chance(0.7) && random.pick(company.bills.effective(...deliveries))
    // One piece of the first line goes back, so the amount is simply the price of one.
    const lines = delivery ? linesOf(delivery).slice(0, 1).map((line) => ({ ...line, mxid: '', ckmxid: line.mxid, sl: 1, jhje: line.jhdj })) : [this.sold()]
    await this.enter(random.pick(returns), { ...delivery ? { ...delivery.header, lczt: '', kdrq: getNowDay() } : this.party, thyj: delivery ? '出库单号' : '手工录入' }, lines)
  }

  /** Money for some documents of a customer, with what they have paid in advance, and something let off */
  async receive() {
    const { random, company, party } = this
    const own = <T extends Row>(rows: T[]) => rows.filter((row) => row.khbm === party.khbm)
    // Up to three documents, possibly none; then the receipt may still bring money that belongs to
    // no document.
    const open = own(receivables(company)).filter(({ wglje }) => wglje).slice(0, random.whole(0, 3))
    const rows = open.map(({ ybid: ydId, wglje }) => {
      // Now and then the odd cents are let off: of 123.45 owed, 0.45 goes and 123 is left to pay.
      const cxje = random.chance(0.2) ? rounded(wglje % 1, 2) : 0
      return { ydId, cxje, bcskje: random.chance(0.3) ? rounded((wglje - cxje) / 2, 2) : clean(wglje - cxje) }
    })
    const due = sumOf(rows, ({ bcskje }) => bcskje)
    const advance = own(advances(company)).find(({ hxwglje }) => hxwglje > 0)
    // No more of the advance is used than it still holds or than is due. With 50 left and 80 due
    // it covers 50.
    const bchxje = advance && due > 0 && random.chance(0.5) ? Math.min(advance.hxwglje, due) : 0
    // The remaining 30 then comes as money, sometimes with up to 100 on top. Where returns
    // outweigh the rest, due is negative and nothing is added.
    const money = this.account(clean(due - bchxje + (due >= 0 && random.chance(0.3) ? this.cents(100) : 0)))
    await this.enter('receivables', party, rows, { slaves: { accountDets: money, ...bchxje && { prepaidDets: [{ ysdh: advance!.xtdh, bchxje }] } } })
  }

  async receiveAhead() { await this.enter('advancereceived', { ...this.party, skyj: '手工录入' }, [], { slaves: { dets: this.account(this.cents(400)) } }) }

  /** Whoever has brought in money agrees on whose it is. */
  async shareOut() {
    // Only bills that brought in money have something to share.
    const bill = this.random.pick(this.company.bills.effective('receivables', 'advancereceived', ...orders).filter(({ header }) => header.skje || header.ysje))
    // Without a bill or after a refusal rows is undefined, and the saving is skipped.
    const { rows } = bill && await this.send('list_performance_id', { orderId: bill.id, djlx: billKinds[bill.kind].name }) || {}
    if (rows && await this.send('performance_save', { slaves: { dets: (rows as Row[]).map((row) => ({ ...row, yjje: rounded(row.yjje * 0.3, 2) })) } })) this.done.add('share')
  }

  async letOff() {
    const open = receivables(this.company).filter(({ wglje }) => wglje > 1).slice(0, 2)
    await this.enter('charge', {}, open.map(({ ybid: ydId, ...document }) => ({ ydId, ...pick(document, ['khbm', 'khmc', 'shdz', 'xsbm', 'ywy', 'dgy']), cxje: rounded(document.wglje / 10, 2) })))
  }

  async pay() {
    const { random } = this
    const { ybid: ydId, gysbm, wglje } = random.pick(payables(this.company).filter((one) => one.wglje)) ?? {}
    if (!ydId) return
    // Half a yuan is let off only where more than one is owed, so the payment stays above zero. A
    // negative balance is settled in full, as money coming back.
    const cxje = wglje! > 1 && random.chance(0.3) ? 0.5 : 0
    await this.enter('payment', { gysbm }, [{ ydId, cxje, bcfkje: clean(wglje! - cxje) }], { slaves: { accountDets: this.account(clean(wglje! - cxje)) } })
  }

  async letUsOff() {
    const { ybid: ydId, gysbm, wglje } = this.random.pick(payables(this.company).filter((one) => one.wglje > 1)) ?? {}
    if (ydId) await this.enter('writeoff', {}, [{ ydId, gysbm, cxje: rounded(wglje! / 20, 2) }])
  }

  async payAhead() { await this.enter('prepayment', pick(this.company.suppliers[0]!, ['gysbm', 'gysmc']), [], { slaves: { dets: this.account(this.cents(300)) } }) }

  private async settle(kind: 'expend' | 'income', rows: Row[]) {
    // The money is the sum of the rows, so an expense or income is settled at once.
    await this.enter(kind, {}, rows, { jsslaves: { dets: this.account(sumOf(rows, ({ je }) => je)) } })
  }

  /** Running costs, rebates, and what other bills have left to pay; borne by somebody, or by nobody in particular */
  async spend() {
    const { random, company, party } = this
    // The two types keep what is still open in different fields, zfwglje for 1 and wglfy for 6.
    const type = random.pick(['1', '6'])
    const owed = random.chance(0.5) ? relatedAmounts(company, type).filter((row) => row[type === '1' ? 'zfwglje' : 'wglfy'] > 0).slice(0, 2) : []
    if (owed.length) return this.settle('expend', owed.map((row) => takenRow(type, row)))
    // Either nobody bears the cost, or a salesperson, the shop, or a customer together with a shop
    // assistant and a brand. Each way has to come to the same total in every split of the profit.
    const share = random.pick([{}, { ftbm: party.xsbm, ftywy: party.ywy }, { shdz: '门店' }, { ...pick(party, ['khbm', 'khmc', 'shdz']), ftdgy: party.dgy, ftpp: company.goods[0]!.ppmc }])
    await this.settle('expend', this.several(() => ({ zclb: random.pick(['办公费', '销售返点', '汽油费']), je: this.cents(90), ...share })))
  }

  async earn() { await this.settle('income', [{ srlb: this.random.pick(['废品收入', '利息收入']), je: this.cents(90) }]) }

  /** A cost of three weeks, paid whenever it is */
  async defer() {
    const txje = this.cents(90)
    // A cost entered on 2026-10-28 falls due that day, on 11-04 and on 11-11, the last after the
    // end of the run. So the parts reach the profit on other days than the payment.
    await this.enter('prepaid', { fymc: '房租' }, [0, 7, 14].map((days) => ({ dtrq: dayAfter(getNowDay(), days), txje, ftbm: '红旗路店' })))
  }

  async shift() {
    // Money moves between two accounts of the company, which must leave its wealth unchanged.
    const [from, to] = this.company.accounts as Row[] as [Row, Row]
    await this.enter('allocation', { dcbh: from.zhbm, drbh: to.zhbm, doje: this.cents(500) }, [])
  }

  async transfer() {
    const [line, { warehouses }] = [this.goods(4), this.company]
    await this.enter('allotment', { dbyj: '手工录入', dcbm: line.ckbm, drbm: warehouses.find(({ ckbm }) => ckbm !== line.ckbm)!.ckbm }, [line])
  }

  async count() {
    const level = this.random.pick(stockLevels(this.company))
    // The count is up to two pieces off the balance in either direction, but not below zero: with
    // 1 in the books, -2 gives 0.
    const line = { ...pick(level, ['spbm', 'spmc', 'spdj', 'pc', 'ckbm', 'ckmc', 'cwmc']), zmsl: level.balance, spsl: Math.max(0, level.balance + this.random.whole(-2, 2)), cbdj: 9 }
    const kind = this.random.pick(['invent', 'amountinvent'] as const)
    await this.enter(kind, { zrbm: '仓库' }, [line], { type: kind === 'invent' ? '' : 1 })
  }

  async scrap() { await this.enter('scrap', { sqbm: '仓库' }, [this.goods(2)]) }

  /** Takes something back, of any kind and age; some of it is done anew. */
  async undo() {
    const bill = this.random.pick(this.company.bills.effective(...entered, 'advancereceived', 'prepayment', 'allocation'))
    if (!bill) return
    await this.move(bill, false)
    // Taking back may be refused because other bills build on this one; it is then still effective
    // and must not be entered again.
    if (!isEffective(bill) && this.random.chance(0.5)) await this.move(bill)
  }

  /** A day has some of everything, in any order. */
  async work() {
    // What stands here twice or three times is done that often each day.
    const tasks = [
      this.buy, this.buy, this.sendBack, this.order, this.order, this.cancel, this.cancel, this.deliver, this.deliver, this.deliver, this.takeBack, this.takeBack, this.receive, this.receive, this.receiveAhead, this.shareOut, this.letOff,
      this.pay, this.pay, this.letUsOff, this.payAhead, this.spend, this.earn, this.defer, this.shift, this.transfer, this.count, this.scrap, this.undo, this.undo,
    ]
    // Draws without putting back until none is left. The methods come out of the list without
    // their object, hence the call with this.
    while (tasks.length) await tasks.splice(this.random.whole(0, tasks.length - 1), 1)[0]!.call(this)
  }
}

/**
 * Ten days across the end of a month, so that ranges of days and months both matter.
 */
const [first, last] = ['2026-10-28', '2026-11-06']

/**
 * Unlike the dealer's send, a refusal is an error here. The high limit gets all rows at once,
 * since sums over a single page would fall short.
 */
async function ask(endpoint: Endpoint, body: Row = {}): Promise<Row> {
  const reply = await post(endpoint, { limit: 10_000, ...body })
  if (!reply.ok) throw new Error(`${endpoint}: ${reply.error}`)
  return reply.data as Row
}
const sum = (rows: Row, field: string) => sumOf(rows as Row[], (row) => row[field])

/** What no column of the profit tells: what was found and thrown away, what suppliers let off or credit beyond what goods had cost, and deferred costs that weren't paid on their day */
function untold(company: Company): number {
  const { bills } = company
  // Where a bill has its own list of moved goods that counts, otherwise its lines do.
  const moved = bills.effective(...moving, 'purchasereturn').flatMap((bill) => bill.moved ?? linesOf(bill))
  const credited = bills.effective('purchasereturn').map(({ header }) => header)
  const paid = bills.effective('expend').flatMap(linesOf).filter(({ fylb }) => fylb === '待摊费用')
  const due = bills.effective('prepaid').flatMap(linesOf).filter(({ dtrq }) => dtrq <= getNowDay())
  const letOff = bills.effective('payment', 'writeoff').flatMap(({ blocks: { writeoff = [] } }) => writeoff)
  // Rent of 90 that is due but unpaid lowers the profit and not the wealth, so it is added. Paying
  // it later lowers the wealth and not the profit, so payments are taken off.
  return clean(sumOf(moved, goodsCosts(company).moved) + sum(credited, 'zje') - sum(paid, 'je') + sum(due, 'txje') + sum(letOff, 'cxje'))
}

/** What a company has beyond what it began with, what it has earned since, and what no report tells */
async function unexplained(company: Company, begun: number): Promise<number> {
  // An open start takes in everything up to today. Type 1 is the actual profit, which goes by
  // deliveries and not by orders.
  const earned = sum(await ask('operate_list', { type: 1, rqc: '', rqd: getNowDay() }), 'jlr')
  return rounded((await ask('boss_chart')).ze - begun - earned - untold(company), 2)
}

/** What a report says. Figures of the same name mean the same. */
type Told = [name: string, report: string, figure: number]

async function figures(rqc: string, rqd: string): Promise<Told[]> {
  // The same range under three pairs of names, as the reports call their days differently.
  const days = { rqc, rqd, kdrqc: rqc, kdrqd: rqd, startdate: rqc, enddate: rqd, glye: true }
  const [expected, actual, [daily], performance, balances] = await Promise.all([
    ask('operate_list', { ...days, type: 2 }), ask('operate_list', { ...days, type: 1 }), ask('daily_list', days), ask('performance_list', { ...days, type: '按部门分析' }), ask('clientrecord_balance', days),
  ]) as [Row, Row, [Row], Row, Row]
  const ranking = (yj: string) => ask('sales_ranking', { ...days, yj }).then((rows) => sum(rows, 'je'))
  // What all people have comes to the whole.
  const people = ['按业务员分析', '按导购员分析'].map(async (type): Promise<Told[]> => {
    const { rows } = await ask('performance_list', { ...days, type })
    return [['出库', type, sum(rows, 'ckje')], ['退货', type, sum(rows, 'thje')], ['收款', type, sum(rows, 'skje')]]
  })
  const amounts = [['dhje', '订货'], ['ckje', '出库'], ['thje', '退货'], ['skje', '收款']] as const
  const told = amounts.map(async ([field, name]): Promise<Told[]> => {
    const panel = await ask(`salesKanban_${field}`, days)
    const list = await ask('daily_order_list', { ...days, type: `${name}日报`, qxdh: true })
    // Some panels answer with an object that has the field, others with the bare number.
    return [[name, '销售看板', numberOf(panel[field] ?? panel)], [name, '日报', list.zje], [name, '日报的单据', sum(list.rows, field)], [name, '销售日报', sum(daily, field)]]
  })
  // Types 7, 9 and 11 tell the gross profit, the rest the net one. Both the stated total and the
  // sum of the rows are kept, so a total that its rows don't bear out shows up.
  const profits = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11].map(async (type): Promise<Told[]> => {
    const [name, { rows, zje }] = [[7, 9, 11].includes(type) ? '毛利润' : '净利润', await ask('profit_list', { ...days, type, qfdz: true })]
    return [[name, `销售利润 ${type}`, zje], [name, `销售利润 ${type}, 各行`, sum(rows, 'xslr')]]
  })
  // Orders come from the expected profit, deliveries and returns from the actual one.
  const all: Told[] = [
    ['订货', '经营利润', sum(expected, 'dhje')], ['出库', '经营利润', sum(actual, 'ckje')], ['退货', '经营利润', sum(actual, 'thje')],
    ['出库', '业绩', sum(performance.rows, 'ckje')], ['退货', '业绩', sum(performance.rows, 'thje')], ['收款', '业绩', sum(performance.rows, 'skje')],
    ['订货', '客户余额', sum(balances.rows, 'dhje')], ['退货', '客户余额', sum(balances.rows, 'thje')], ['收款', '客户余额', sum(balances.rows, 'skje')],
    ['订货', '排行榜', await ranking('依据订货')], ['出库', '排行榜', await ranking('依据出库')],
    ['收款', '对账', (await ask('reconciliation_list', days)).bqyshj],
    ['毛利润', '经营利润', sum(actual, 'mlr')], ['净利润', '经营利润', sum(actual, 'jlr')],
  ]
  return [...all, ...(await Promise.all([...told, ...people, ...profits])).flat()]
}

/** What customers owe, as each report says it */
async function debts(): Promise<Told[]> {
  const days = { rqc: first, rqd: getNowDay(), glye: true }
  return [
    ['欠款', '老板看板', (await ask('boss_chart')).ysje], ['欠款', '欠款提醒', (await ask('reminder_list')).zje], ['欠款', '欠款提醒 区分地址', (await ask('reminder_list', { qfdz: true })).zje],
    ['欠款', '对账', (await ask('reconciliation_list', days)).yehj], ['欠款', '对账 区分地址', (await ask('reconciliation_list', { ...days, qfdz: true })).yehj],
    ['余额', '客户余额', (await ask('clientrecord_balance')).ye], ['余额', '客户余额 区分地址', (await ask('clientrecord_balance', { qfdz: 'qfdz' })).ye],
  ]
}

/** A report as the app shows it */
interface Shown {
  list: { state: string, rows: Row[], more: () => Promise<void> }
  given?: Row
  tabs: Row[]
  filters: Row[]
  reload: () => Promise<void>
  card: (row: Row) => { title: string, amount?: unknown } | undefined
  /**
   * Without open, or with null, a figure can't be tapped and is passed over.
   */
  figures: (row: Row, inPieces: boolean) => { label: string, value: unknown, open?: (() => unknown) | null }[]
  /** What a row opens, or by what the next level is split */
  next?: ((row: Row) => unknown) | Row
  split?: Row | number
  open?: (row: Row) => unknown
}

/** All rows of a page. Looking every few milliseconds whether they are there would take longer than they do. */
async function rowsOf({ list }: Shown): Promise<Row[]> {
  // Asks for more while the list is idle and otherwise gives way to the running request. This
  // needs real timers, which is why the test fakes the date alone.
  while (['idle', 'loading'].includes(list.state)) await (list.state === 'idle' ? list.more() : new Promise((resolve) => setTimeout(resolve)))
  return list.rows
}

/**
 * Turns ￥1,234.50 into 1234.5.
 */
const numberIn = (text: unknown) => numberOf(String(text).replace(/[￥,]/g, ''))
/** What the goods of a bill show, by the figure that was tapped */
const lineAmounts = ['xslr', 'zhje', 'cbje', 'zhje', 'cbje']
/**
 * The order of the tapped figure counts from 1: order 3 reads cbje. Without an order the amount on
 * the card is taken.
 */
const shownIn = (page: Shown, row: Row) => numberIn(page.given?.order ? row[lineAmounts[page.given.order - 1]!] : page.card(row)!.amount)

/** Taps a figure: it is what the rows there come to, and so is the first of these where it leads on to goods or postings. */
async function lookBehind(look: () => unknown, figure: number, trail: string) {
  const depth = stack.length
  const page = await look() as Shown
  const rows = await rowsOf(page)
  // The trail is compared along with the sum so that a failure names the path of taps that led
  // there.
  expect([trail, sumOf(rows, (row) => shownIn(page, row))]).toEqual([trail, figure])
  // The path on top of the stack is that of the page just opened. Following its first row alone
  // keeps the number of pages within bounds.
  if (/profit_detail|operate_summary/.test(stack.at(-1)!.path) && page.open) await lookBehind(() => page.open!(rows[0]!), shownIn(page, rows[0]!), `${trail} > ${page.card(rows[0]!)!.title}`)
  stack.splice(depth)
}

/** Taps every figure of a report, and of the reports that its rows open. */
async function explain(page: Shown, trail: string) {
  for (const [index, row] of (await rowsOf(page)).entries()) {
    const [title, depth] = [`${trail} > ${page.card(row)?.title}`, stack.length]
    for (const { label, value, open: look } of page.figures(row, false)) if (look && numberIn(value)) await lookBehind(look, numberIn(value), `${title} ${label}`)
    // A debt or a profit of a row as a whole is made of what the row opens.
    const whole = row.qkye ?? row.ye ?? (row.id && row.xslr)
    if (whole && page.open) await lookBehind(() => page.open!(row), whole, title)
    // A total of zero isn't looked behind, but it ends the way down as well; only a row without
    // such a total leads to another level.
    if (whole !== undefined) continue
    // Rows take turns with the ways to split, the first row the first way and so on, instead of
    // each row trying them all.
    for (const choice of [page.split, page.next]) if (typeof choice === 'object') choice.chosen = choice.source[index % choice.source.length]
    const next = await (typeof page.next === 'function' ? page.next : page.open)?.(row) as Shown | undefined
    if (next) await explain(next, title)
    // Closes what this row has opened, so that the next row starts from the same page.
    stack.splice(depth)
  }
}

/**
 * Starts after the first days of the run, so that balances from before the range come into play.
 */
const days = ['2026-11-02', last]
/** The reports, and what their filters say */
const reports: [address: string, settings?: Row, query?: Row][] = [
  ['xsstatement/sales'],
  ...[['按机构', '按出库'], ['按部门', '按收款'], ['按业务员', '按出库'], ['按导购员', '按收款']].map(([分析维度, 分析类型]): [string, Row] => ['xsstatement/performance', { 分析维度, 分析类型, 开单日期: days }]),
  ...['实际利润', '预期利润'].map((分析维度): [string, Row] => ['xsstatement/operate', { 分析维度, 分析日期: days }]),
  ...['按机构', '按部门', '按业务员', '按导购员', '按渠道', '按客户', '按品牌', '按品牌+部门', '按单汇总'].map((分析维度): [string, Row] => ['xsstatement/profit', { 分析维度, 分析日期: days }]),
  ['xsstatement/profit', { 分析维度: '按客户', 区分地址: false }], ['xsstatement/profit', { 分析维度: '按单汇总', 分析类型: '按订货', 分析日期: [last, last] }],
  ['clientrecord/balance'], ['clientrecord/balance', { 区分地址: true, 开单日期: days }],
  ['xhstatement/reconciliation', { 开单日期: days }], ['xhstatement/reconciliation', { 开单日期: days, 区分地址: false }],
  ['xhstatement/reminder_receivables'], ['xhstatement/reminder_receivables', {}, { type: 1 }],
]

async function openReport([address, settings = {}, query]: typeof reports[number]): Promise<Shown> {
  const page = await open(`/pages/${address}`, query) as unknown as Shown
  await rowsOf(page)
  for (const [name, value] of Object.entries(settings)) {
    // Looks among tabs and filters for one that is offered at this moment. Settings are applied in
    // order, so one that another brings up has to come after it.
    const filter = [...page.tabs, ...page.filters].find(({ label, offered }) => label === name && offered())!
    if (Array.isArray(value)) filter.set(...value)
    else if (typeof value === 'boolean') filter.on = value
    else filter.chosen = filter.source.find(({ title }: Row) => title === value)
  }
  // The rows loaded at first don't know the settings yet.
  await page.reload()
  return page
}

// Runs after a failure too, so that the faked date doesn't reach the next test.
afterEach(() => void vi.useRealTimers())

test('whatever a dealer does, the company grows by what it earns, all reports agree, and each figure is what opens under it', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${first}T10:00`) })
  // Another SEED gives another course of business; the same one repeats a failure.
  const dealer = new Dealer(Number(process.env.SEED ?? 1))
  await logInAs('admin')
  // Taken before any work, as everything later is measured against it.
  const begun = (await ask('boss_chart')).ze
  for (let day = first; day <= last; day = dayAfter(day, 1)) {
    vi.setSystemTime(new Date(`${day}T10:00`))
    await dealer.work()
    expect(await unexplained(dealer.company, begun), day).toBeCloseTo(0)
    // Each day is checked alone, together with all days before it, and by its debts. Within a
    // name, the first report sets the figure that the others must repeat.
    for (const told of [await figures(day, day), await figures(first, day), await debts()])
      for (const [[name, , figure], ...others] of groupBy(told, ([name]) => name) as [Told, ...Told[]][]) expect([day, ...others]).toEqual([day, ...others.map(([, report]) => [name, report, figure])])
  }
  // Agreement would mean little if some kind of bill had been refused every time, so each must
  // have taken effect at least once.
  expect([...dealer.done]).toEqual(expect.arrayContaining([...entered, 'cancel', 'share']))

  for (const report of reports) {
    await explain(await openReport(report), `${report[0]} ${Object.values(report[1] ?? {})}`)
    stack.splice(0)
  }
}, 60_000)

test('the sample company has grown by what it earned since its first day', async () => {
  const { company } = startBackend()
  await logInAs('admin')
  emptyBooks(company)
  // Measured on the emptied company before the next backend starts, because the questions go to
  // the running one. The second start brings the sample bills back and needs a login of its own.
  const begun = (await ask('boss_chart')).ze
  const now = startBackend().company
  await logInAs('admin')
  expect(await unexplained(now, begun)).toBeCloseTo(0)
})
