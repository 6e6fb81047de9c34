import { unchosen } from '@/shared/input'
import { repairs, type MaintenanceRow } from '@/families/jobs/kinds'
import { ServedBills } from './served-bills'

/** 选择维修单: the repair that wasn't enough */
export default class ChooseRepair extends ServedBills<MaintenanceRow> {
  endpoint = 'maintenance_list' as const
  name = '维修单'
  lines = '/pages/maintenance/choose_maintenance_mx'
  client = { khbm: unchosen, wxsf: unchosen }
  filters = repairs.filters(this.client)

  idOf({ maintenanceId }: MaintenanceRow) { return maintenanceId }
  card(row: MaintenanceRow) { return repairs.card(row) }
}
