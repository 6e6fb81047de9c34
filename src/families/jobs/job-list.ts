import { chooser, choice, customerFilters, dates, state, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { reachedAt, sellersOf } from '@/components/list/card'
import { azzfinfo } from '@/shared/config/options'
import { formatDate } from '@/shared/dates'
import type { JobHeader } from '@/shared/jobs'
import { customerCard } from '../list/bill-list'

/** A range of days by which bills are found */
export const periodOf = (label: string, start: string) => dates(`${start}startdate`, `${start}enddate`, { label })

export const jobTabs = () => [dates('kdstartdate', 'kdenddate'), state(), choice('支付', 'zfzt', azzfinfo)]

/** What such bills can be narrowed by; `client` is the page's block that choosers fill, `worker` names who does the job and their chooser. */
export const jobFilters = (client: object, [label, key, page]: [label: string, key: string, page: string], ...more: Filter[]): Filter[] => [
  periodOf('预约时间', 'yy'), periodOf('到达时间', 'dd'), periodOf('完工时间', 'wg'), periodOf('回访时间', 'hf'), ...more,
  chooser(label, key, page, client), text('经手人', 'jsr'), text('系统单号', 'xtdh'), ...customerFilters(client),
]

/** What it costs, on what basis it is done, and by whom */
export const jobCard = (row: JobHeader, [amount, basis]: [amount: number, basis: string], worker: [label: string, names: string]) =>
  customerCard(row, {
    amount, tags: [basis, row.zfzt], ...reachedAt(row), note: row.bz,
    facts: [row.xtdh, ...sellersOf(row)], details: [worker, ['完工时间', formatDate(row.wgsj, 3)]],
  })
