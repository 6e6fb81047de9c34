/*
 * Builds the distributor filter from the names and codes in the balance list, at most 200 of them,
 * and leaves it out when the session belongs to a distributor.
 */
import { choice } from '@/components/filters/declare'
import { fetchRows, type Filter } from '@/components/filters/filter'
import type { DistributorBalance } from '@/shared/endpoints/distributor-reports'
import { session } from '@/core/session'

const load = () => fetchRows('fenxiao_balance_list', { search: '', offset: 0, limit: 200 },
  ({ rows }: { rows: DistributorBalance[] }) => rows.map(({ khbm, khmc }) => ({ title: khmc, mc: khbm, id: khbm })))

/** 分销商: whose figures are shown. Distributors only ever see their own. */
export const distributorFilter = (): Filter[] => session()?.distributor ? [] : [choice('分销商', 'khbm', load)]
