import { billKinds } from '@/shared/bill-kinds'
import { azyj_info } from '@/shared/config/options'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { Installation, InstalledLine } from '@/shared/kinds/installation'
import { Job, newJob } from '@/families/jobs/job'
import { open } from '@/shell/stack'

/** No fitter: whoever is named by a code is paid. */
const nobody = { azsf: unchosen, azsfdh: '', azsfgh: '' }

/** 安装单 */
export default class AddInstallation extends Job<InstalledLine> {
  kind = billKinds.installation
  protected replyField = 'upmsInstallationSheet'
  protected lineNames = { loaded: 'upmsInstallationDetail', saved: 'items' }
  protected twins = { detailId: 'mxid', bcazsl: 'goods_num', azfdj: 'jhdj', azfje: 'jhje' }
  quantities = { charged: 'jfsl', worked: 'goods_num' }

  installation = blockOf<Installation>()({ installationId: '', ...newJob(), azyj: azyj_info[0]!, ...nobody, dhaz: 0 })

  clearWorkers() { Object.assign(this.installation, nobody) }

  protected slaves() { return { items: this.lineItems(), deleteIds: this.orderdetail.delid } }
  protected savedId(data: Record<string, unknown>) { return (data.upmsInstallationSheet as Installation).installationId }

  protected openGoods(): unknown {
    return this.installation.azyj === azyj_info[0] ? open('/pages/installation/choose_delivery_mx') : super.openGoods()
  }
}
