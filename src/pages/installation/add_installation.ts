/*
 * Gives the shared job form what is particular to an installation: its header block, the fields
 * that hold the charged and the worked quantity, the lines to save with the ids of deleted ones,
 * and the page where goods are chosen.
 */
import { billKinds } from '@/shared/bill-kinds'
import { azyj_info } from '@/shared/config/options'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { Installation, InstalledLine } from '@/shared/kinds/installation'
import { takings } from '@/shared/takes'
import { Job, newJob } from '@/families/jobs/job'
import { open } from '@/shell/stack'

/** No fitter: whoever is named by a code is paid. */
const nobody = { azsf: unchosen, azsfdh: '', azsfgh: '' }

/** 安装单 */
export default class AddInstallation extends Job<InstalledLine> {
  kind = billKinds.installation
  quantities = { charged: 'jfsl', worked: 'goods_num' }
  protected link = takings.installing.link

  installation = blockOf<Installation>()({ installationId: '', ...newJob(), azyj: azyj_info[0], ...nobody, dhaz: 0 })

  /**
   * Copies the three fields into the header, so the shared constant isn't changed by later input.
   */
  clearWorkers() { Object.assign(this.installation, nobody) }

  protected slaves() { return { items: this.lineItems(), deleteIds: this.orderdetail.delid } }
  /**
   * A new bill starts with the first option of azyj_info, and only with that one are goods picked
   * from deliveries; otherwise the parent's way of choosing applies.
   */
  protected openGoods(): unknown {
    return this.installation.azyj === azyj_info[0] ? open('/pages/installation/choose_delivery_mx') : super.openGoods()
  }
}
