/*
 * Lists installation bills to choose one for a repair; ServedBills narrows them to effective ones,
 * and a tap leads to the lines page.
 */
import { unchosen } from '@/shared/input'
import type { Installation } from '@/shared/kinds/installation'
import { installations } from '@/families/jobs/kinds'
import { ServedBills } from './served-bills'

/** 选择安装单: the installation that is to be repaired */
export default class ChooseInstallation extends ServedBills<Installation> {
  endpoint = 'installation_list' as const
  name = '安装单'
  lines = '/pages/maintenance/choose_installation_mx'
  client = { khbm: unchosen, azsf: unchosen }
  /**
   * Must stay below client: fields are initialised in order.
   */
  filters = installations.filters(this.client)

  idOf({ installationId }: Installation) { return installationId }
  card(row: Installation) { return installations.card(row) }
}
