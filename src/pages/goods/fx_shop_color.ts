import { jurisdiction } from '@/core/session'
import ChooseBatch from './add_shop_color'

/** 批次色号 for a distribution order: some may choose without seeing how much there is. */
export default class ChooseDistributorBatch extends ChooseBatch {
  showsFigures = !jurisdiction('upms:distributionOrder:info')
}
