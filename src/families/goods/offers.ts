import type { LineKind } from '@/shared/kinds/kind'
import { lineKind } from '@/shared/line-kinds'
import { isOfKind } from '@/shared/bill-kinds'
import type { GoodsRow } from '@/shared/endpoints/catalogue'
import { countshoopinfo, type GoodsLine } from '@/shared/lines'
import { clean, numberOf } from '@/shared/numbers'
import { post, type Reply } from '@/core/request'
import { toast } from '@/shell/feedback'
import { goodsQuery } from './goods-filters'

type Block = Record<string, unknown>

/** A bill, as far as it says for whom goods are chosen */
export interface Opener {
  client?: Block
  order?: Block
}

/** The customer and the bill, on which goods and prices depend, as far as the bill has them */
export function buyerOf({ client, order }: Opener, type: number): Block {
  const { alone, header = {}, place } = lineKind(type) ?? ({} as Partial<LineKind>)
  if (alone || !client || (header.lx && isOfKind(order?.dhyj, 'yixiang'))) return {}
  const { khbm, khdj, xsqd, xsbm, fhdd } = client
  return {
    ...khbm !== undefined && { khbmtype: '1' }, khbm, khdj, xsqd, xsbm, fhdd: place && fhdd,
    ...Object.fromEntries(Object.entries(header).map(([key, field]) => [key, order?.[field]])),
  }
}

/** Goods on offer lie beside their number, or with it within the reply. */
export const readOffers = <Row extends GoodsRow>(reply: Reply<unknown> & { ok: true }) =>
  (Array.isArray(reply.data) ? reply : reply.data) as { data: Row[], total: number }

/** What goods cost in the grade and batch of a line; a batch without a price of its own costs what its grade does. */
type Offers = (kind: GoodsLine) => GoodsRow | undefined

/** Asks what some goods cost for a bill, and says so when there is no answer. */
export async function offersFor(bill: Opener, type: number, spbm: string): Promise<Offers | undefined> {
  const reply = await post('goos_list', { ...goodsQuery({ spbm, qy: '', ordertype: type, gysbm: bill.client?.gysbm, ...buyerOf(bill, type) }), offset: 0, limit: 100 })
  if (!reply.ok) return void toast(reply.error)
  const rows = readOffers(reply).data.filter((row) => row.spbm === spbm)
  return ({ spdj, pc }) => {
    const ofGrade = rows.filter((row) => row.spdj === spdj)
    return ofGrade.find(({ shhkj }) => shhkj === pc) ?? ofGrade[0]
  }
}

/** The same for the goods of some lines. */
export async function offersForAll(bill: Opener, type: number, lines: readonly GoodsLine[]): Promise<Offers | undefined> {
  const codes = [...new Set(lines.map(({ spbm }) => spbm as string))]
  const offers = await Promise.all(codes.map((code) => offersFor(bill, type, code)))
  return offers.includes(undefined) ? undefined : (line) => offers[codes.indexOf(line.spbm)]!(line)
}

/** Gives a line the standard price of an offer, and another one to pay. */
export const takePrice = (line: GoodsLine, ybzdj: unknown, jhdj: unknown): GoodsLine =>
  countshoopinfo(Object.assign(line, { ybzdj, bzdj: ybzdj, jhdj, jqje: clean(numberOf(ybzdj) * numberOf(line.goods_num)) }), 'jhdj')
