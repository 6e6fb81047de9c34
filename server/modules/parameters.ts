import { sheetKinds } from '../../src/shared/sheet-kinds'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { grades } from '../company/parameters'
import type { Module } from '../calls/call'
import { Refusal } from '../calls/reply'
import { sheetModule } from '../kinds/sheet-module'

/** Goods lie in stock, cost and are sold by their grade: all of that goes on under its new name. */
function renameGrade({ bills, kits, prices, stock }: Company, from: string, to: string) {
  const rows: Row[] = [...bills.rows, ...[...kits.values()].flat(), ...prices, ...stock]
  for (const row of rows) if (row.spdj === from) row.spdj = to
}

/** 公共参数. Records keep the value itself: but for grades they aren't changed with it. */
export default sheetModule(sheetKinds.param, {
  rows: ({ parameters }) => parameters, prefix: 'CS', search: ['mc', 'ls', 'bz'],
  saving({ mc, ls }, { company }, known) {
    if (company.parameters.some((row) => row !== known && row.ls === ls && row.mc === mc)) throw new Refusal(`${ls}中已有${mc}！`)
    if (known?.ls === grades && ls === grades && mc !== known.mc) renameGrade(company, known.mc, mc)
  },
}) satisfies Module
