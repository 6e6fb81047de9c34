import { readersOf } from '../core/access'
import type { Module } from '../core/backend'
import { found, pageInside } from '../core/select'
import { processingCategoriesOf } from '../data/processing'

export default {
  /** What the work costs the company is not for the bills. */
  process_type: {
    right: readersOf('销售单据', '仓库单据'),
    run({ body, company }) {
      const rows = processingCategoriesOf(company)
        .filter((row) => found(row, body.search, ['bh', 'jgmc']))
        .map(({ typeId, bh, jgmc, jjdw, skdj }) => ({ typeId, bh, jgmc, jjdw, skdj }))
      return pageInside(rows, body)
    },
  },
} satisfies Module
