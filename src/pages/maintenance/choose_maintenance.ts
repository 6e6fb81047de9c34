/*
 * Lists earlier repair bills as the basis of a new one; ServedBills does the narrowing, and a tap
 * leads to the lines page.
 */
import { unchosen } from '@/shared/input'
import type { Maintenance } from '@/shared/kinds/maintenance'
import { repairs } from '@/families/jobs/kinds'
import { ServedBills } from './served-bills'

/** 选择维修单: the repair that wasn't enough */
export default class ChooseRepair extends ServedBills<Maintenance> {
  endpoint = 'maintenance_list' as const
  name = '维修单'
  lines = '/pages/maintenance/choose_maintenance_mx'
  client = { khbm: unchosen, wxsf: unchosen }
  /**
   * Reads client, which therefore has to be declared first.
   */
  filters = repairs.filters(this.client)

  idOf({ maintenanceId }: Maintenance) { return maintenanceId }
  card(row: Maintenance) { return repairs.card(row) }
}
