import { sheetKinds } from '../../src/shared/sheet-kinds'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { everyone } from '../calls/access'
import type { Module } from '../calls/call'
import { grades, valuesOf } from '../company/parameters'
import { Refusal } from '../calls/reply'
import { found, page } from '../calls/select'
import { sheetModule } from '../kinds/sheet-module'

/** Goods lie in stock, cost and are sold by their grade. */
const gradedBy = ({ bills, kits, prices, stock }: Company, grade: string): Row[] =>
  [...bills.rows, ...[...kits.values()].flat(), ...prices, ...stock].filter((row: Row) => row.spdj === grade)

export default {
  /** 公共参数. Records keep the value itself: but for grades they aren't changed with it. */
  ...sheetModule(sheetKinds.param, {
    rows: ({ parameters }) => parameters, prefix: 'CS', search: ['mc', 'ls', 'bz'],
    saving({ mc, ls }, { company }, known) {
      if (company.parameters.some((row) => row !== known && row.ls === ls && row.mc === mc)) throw new Refusal(`${ls}中已有${mc}！`)
      if (known?.ls === grades && ls === grades) for (const row of gradedBy(company, known.mc)) row.spdj = mc
    },
    removing(chosen, { company }) {
      const used = chosen.find(({ ls, mc }) => ls === grades && gradedBy(company, mc).length)
      if (used) throw new Refusal(`${used.mc}已被使用，不能删除。`)
    },
  }),
  /** Option lists by name, joined by ";", in the order asked for */
  select_list: everyone(({ body, company }) => {
    const names = String(body.typeNames ?? '').split(';').filter(Boolean)
    return names.map((name) => ({ list: valuesOf(company, name).map((mc, id) => ({ id, mc })) }))
  }),
  /** One of them, to choose from */
  params_list: everyone(({ body, company }) =>
    page(valuesOf(company, body.typeName).map((mc) => ({ mc })).filter((row) => found(row, body.search, ['mc'])), body)),
} satisfies Module
