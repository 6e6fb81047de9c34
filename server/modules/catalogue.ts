/*
 * Answers the choosers of goods, batches and packages with rows that a new bill line can start
 * from. For goods, the request is turned into a buyer, the buyer into prices, and each goods item
 * into one row per priced grade or batch; homes then supply the place and batch, for which the
 * final price is asked. Packages go through the same lineOf, but their prices are worked out
 * without a buyer.
 */
import type { GoodsRow, PackageLine, StockRow } from '../../src/shared/endpoints/catalogue'
import { goodsReaders, readersOf } from '../calls/access'
import { emptied, isOrderMoney, seesOrderMoney } from '../calls/amounts'
import type { Body, Call, Module } from '../calls/call'
import type { Goods } from '../company/records'
import { openToDistributors } from '../goods/places'
import { pricesFor, type Buyer, type GoodsPrices } from '../money/prices'
import { isSuppliedBy } from '../goods/purchasing'
import { found, isTrue, matches, page, pageInside, pick } from '../calls/select'
import { stockLevels } from '../goods/stock'
import { goodsOf } from '../goods/asked'
import { homesOf, type Home } from '../goods/homes'
import { packagesFor, packagesOf } from '../money/packages'
import { domain } from '../company/file-store'

/** Distributors buy for themselves, whomever they name. What a bill doesn't say of its customer, their record does. */
function buyerOf({ body, company, session }: Call): Buyer {
  const { khbm, fhdd } = body
  const known = session.user.distributor ?? company.customers.find((customer) => customer.khbm === khbm)
  // For a distributor nothing sent counts towards grade, region or department. For others, || lets
  // an empty field fall back to the customer's record.
  const sent = session.user.distributor ? {} : body
  return { khbm: known?.khbm, khdj: sent.khdj || known?.khdj, xsqd: sent.xsqd || known?.xsqd, xsbm: sent.xsbm || known?.xsbm, fhdd }
}

/** The goods that a chooser is asked for */
function chosen({ body, company, session }: Call): Goods[] {
  const isSupplied = isSuppliedBy(company, body.gysbm)
  // goodsOf gives the goods this session may ask for; supplier, flags and text fields can only
  // narrow them further. A flag that isn't set doesn't filter.
  return [...goodsOf({ company, session, body, typed: ['spbm'] }).values()]
    .filter((item) => isSupplied(item) && (!isTrue(body.qy) || item.qy) && (!isTrue(body.xnsp) || item.xnsp)
      && matches(item, pick(body, ['zjm', 'spsx', 'dw', 'bz'])))
}

/** A goods item as a new line begins with it */
const lineOf = (item: Goods, prices: GoodsPrices, home: Home): GoodsRow => ({ ...item, ...prices, czdj: 0, imgurl: domain, ...home })

/** Goods stand there once for each grade, and each batch, that has a price of its own. */
function offer(call: Call) {
  const { body, company, session: { user: { distributor } } } = call
  const { of, kinds } = pricesFor(company, buyerOf(call))
  // A filter of a report means the goods, whatever their grade.
  const isFilter = Number(body.type) === 1
  // An item with three priced kinds gives three rows, and one without any still gives a single row
  // with an empty kind.
  const rows = chosen(call).flatMap((item) => {
    const own = isFilter ? [] : kinds(item.spbm)
    return own.length ? own.map((kind) => ({ item, kind, own })) : [{ item, kind: {}, own }]
  })
  // Paging comes after that split, so total counts rows and not goods, and homes and prices are
  // worked out for the shown page only.
  const { data, total } = page(rows, body)
  const homeOf = homesOf(company)
  return {
    total,
    data: data.map(({ item, kind, own }) => {
      if (isFilter) return { ...item, imgurl: domain, spdj: '', shhkj: '' }
      // Tells homeOf which batches have a price of their own, because those stand in rows of their
      // own.
      const home = homeOf(item, { ...kind, others: own.map(({ pc }) => pc).filter(Boolean) })
      // Asks with the grade and batch that homeOf settled on, so that the price fits the stock the
      // row names.
      const prices = of({ spbm: item.spbm, spdj: home.spdj, pc: home.shhkj })
      // Distributors see what they pay, promotions included.
      return lineOf(item, distributor ? { ...prices, fxdj: prices.bzdj } : prices, home)
    }),
  }
}

const orders: [field: 'kskc' | 'sskc', direction: 1 | -1][] = [['kskc', 1], ['kskc', -1], ['sskc', 1], ['sskc', -1]]

/** The stock of one goods item, by batch and place */
function batches({ body, company, session }: Call): StockRow[] {
  // The empty body leaves out the request's filters: only whether this session may see the goods
  // item counts. If not, the list is empty.
  if (!goodsOf({ company, session, body: {} }).has(body.spbm)) return []
  const isForDistributor = session.user.distributor || isTrue(body.fxkc)
  const levels = stockLevels(company).filter(isForDistributor ? openToDistributors(company) : () => true)
    .filter((level) => level.spbm === body.spbm && (level.balance || isTrue(body.glkc)) && found(level, body.search, ['spbm', 'pc', 'ckbm', 'ckmc', 'cwmc']))
    .map(({ spbm, spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc, balance, reserved, occupied, free }) => (
      { spbm, spdj, pc, warehouseId, ckbm, ckmc, cwid, cwmc, sskc: balance, ylsl: reserved, zhsl: occupied, kskc: free }))
  // Some who order for a distributor choose without seeing how much there is.
  if (isForDistributor && session.can('upms:distributionOrder:info')) return levels.map((level) => ({ ...level, sskc: '', ylsl: '', zhsl: '', kskc: '' }))
  // sort counts from 1: 2 picks orders[1], kskc descending. A missing or unknown number finds no
  // entry and leaves the order as it is. Blanked quantities have returned before this, so they are
  // never sorted by.
  const [field, direction] = orders[Number(body.sort) - 1] ?? []
  return field ? levels.toSorted((one, other) => (one[field] - other[field]) * direction) : levels
}

const packages = ({ body, company }: Call) =>
  packagesFor(company, body).filter((one) => found(one, body.search, ['tcmc', 'bz'])).map(({ lines: _lines, ...one }) => one)

function packageLines({ groupId }: Body, { company }: Call): PackageLine[] {
  const homeOf = homesOf(company)
  const { of } = pricesFor(company)
  return (packagesOf(company).find((one) => one.groupId === Number(groupId))?.lines ?? []).map(({ goods, batch, spdj, ...line }) => {
    // The batch fixed in the package is spread last and wins over the one homeOf proposes.
    const home = { ...homeOf(goods, { spdj }), ...batch }
    // Renames for the package line: shhkj becomes pc, goodsId becomes spId and ybzdj becomes bzdj.
    // The order of the spreads matters: batch and line replace fields of the same name, while spId
    // and bzdj come last and stand.
    const { goodsId, ybzdj, shhkj, ...fields } = lineOf(goods, of({ spbm: goods.spbm, spdj: home.spdj, pc: home.pc ?? home.shhkj }), home)
    return { ...fields, pc: shhkj, ...batch, ...line, spId: goodsId, bzdj: ybzdj }
  })
}

const packageReaders = readersOf('dinhuo', 'costdinhuo', 'delivery', 'fenxiao/fenxiao_list')

export default {
  goos_list: {
    right: goodsReaders,
    run(call) {
      const { data, total } = offer(call)
      // Distributors who may not see order money still get the rows, with the money fields
      // emptied.
      const showsPrices = !call.session.user.distributor || seesOrderMoney(call.session)
      return { data: showsPrices ? data : emptied(data, isOrderMoney), total }
    },
  },
  pc_list: { right: goodsReaders, run: (call) => pageInside(batches(call), call.body) },
  delivery_chooseGroupPrice: { right: packageReaders, run: (call) => page(packages(call), call.body) },
  delivery_chooseGroupDetail: { right: packageReaders, run: (call) => packageLines(call.body, call) },
} satisfies Module
