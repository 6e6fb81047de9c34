/*
 * Keeps the service categories as a sheet and offers them as a list to choose from. Both work on
 * `serviceCategoriesOf`, so the choosers see what the sheet maintains.
 */
import { serviceClasses } from '../../src/shared/config/options'
import { numberOf } from '../../src/shared/numbers'
import { sheetKinds, sheetRight } from '../../src/shared/sheet-kinds'
import { readersOf } from '../calls/access'
import type { Module } from '../calls/call'
import { Refusal } from '../calls/reply'
import { dated } from '../calls/seen'
import { found, page } from '../calls/select'
import { sheetModule } from '../kinds/sheet-module'
import { serviceCategoriesOf } from '../data/jobs'

const kind = sheetKinds.aftersaleType

export default {
  ...sheetModule(kind, {
    rows: serviceCategoriesOf, prefix: 'SL', search: ['mc', 'bz'],
    // A price of 0 is accepted; negative numbers and NaN are refused.
    saving({ lx, dj }) {
      if (!serviceClasses.includes(lx)) throw new Refusal('请选择类型！')
      if (!(numberOf(dj) >= 0)) throw new Refusal('请输入数字！')
    },
  }),
  /** Whoever installs or repairs chooses among them. */
  aftersale_type_list: {
    right: [sheetRight(kind, 'read'), ...readersOf('installation', 'maintenance')],
    // Rows are reversed after filtering and before paging, so the last ones stored open the first
    // page.
    run: ({ body, company }) => page(dated(serviceCategoriesOf(company))
      .filter((row) => (!body.lx || row.lx === body.lx) && found(row, body.search, ['mc', 'bz'])).toReversed(), body),
  },
} satisfies Module
