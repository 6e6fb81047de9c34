import { serviceClasses } from '../../src/core/config/options'
import { numberOf } from '../../src/core/numbers'
import { sheetKinds, sheetRight } from '../../src/core/sheet-kinds'
import { readersOf } from '../core/access'
import type { Module } from '../core/backend'
import { Refusal } from '../core/reply'
import { found, page } from '../core/select'
import { sheetModule } from '../core/sheet-module'
import { serviceCategoriesOf } from '../data/jobs'

const kind = sheetKinds.aftersaleType

export default {
  ...sheetModule(kind, {
    rows: serviceCategoriesOf, prefix: 'SL', search: ['mc', 'bz'],
    saving({ lx, dj }) {
      if (!serviceClasses.includes(lx)) throw new Refusal('请选择类型！')
      if (!(numberOf(dj) >= 0)) throw new Refusal('请输入数字！')
    },
  }),
  /** Whoever installs or repairs chooses among them. */
  aftersale_type_list: {
    right: [sheetRight(kind, 'read'), ...readersOf('installation', 'maintenance')],
    run: ({ body, company }) => page(serviceCategoriesOf(company)
      .filter((row) => (!body.lx || row.lx === body.lx) && found(row, body.search, ['mc', 'bz'])).toReversed(), body),
  },
} satisfies Module
