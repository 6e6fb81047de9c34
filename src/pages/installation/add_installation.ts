import { billKinds } from '@/shared/bill-kinds'
import { azyj_info } from '@/shared/config/options'
import { unchosen } from '@/shared/input'
import { Job, newJob } from '@/families/jobs/job'
import { open } from '@/shell/stack'
import type { InstalledLine } from './add_shop_mx'

/** No fitter: whoever is named by a code is paid. */
const nobody = { azsf: unchosen, azsfdh: '', azsfgh: '' }

/** 安装单 */
export default class AddInstallation extends Job<InstalledLine> {
  kind = billKinds.installation
  protected replyField = 'upmsInstallationSheet'
  protected lineNames = { loaded: 'upmsInstallationDetail', saved: 'items' }
  protected twins = { detailId: 'mxid', bcazsl: 'goods_num', azfdj: 'jhdj', azfje: 'jhje' }
  quantities = { charged: 'jfsl', worked: 'goods_num' }

  installation = {
    installationId: '', ...newJob(),
    /** 安装依据 */
    azyj: azyj_info[0]!,
    /** 安装师傅 with their phones and codes */
    ...nobody,
    /** 到货安装: 1 if so */
    dhaz: 0,
  }

  clearWorkers() { Object.assign(this.installation, nobody) }

  protected slaves() { return { items: this.lineItems(), deleteIds: this.orderdetail.delid } }
  protected savedId(data: Record<string, unknown>) { return (data.upmsInstallationSheet as typeof this.installation).installationId }

  protected openGoods(): unknown {
    return this.installation.azyj === azyj_info[0] ? open('/pages/installation/choose_delivery_mx') : super.openGoods()
  }
}
