import { unchosen } from '@/shared/input'
import { installations, type InstallationRow } from '@/families/jobs/kinds'
import { ServedBills } from './served-bills'

/** 选择安装单: the installation that is to be repaired */
export default class ChooseInstallation extends ServedBills<InstallationRow> {
  endpoint = 'installation_list' as const
  name = '安装单'
  lines = '/pages/maintenance/choose_installation_mx'
  client = { khbm: unchosen, azsf: unchosen }
  filters = installations.filters(this.client)

  idOf({ installationId }: InstallationRow) { return installationId }
  card(row: InstallationRow) { return installations.card(row) }
}
