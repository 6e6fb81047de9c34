import type { Card } from '@/components/list/card'
import type { Share } from './row'

/** A row of an expense or an income in a ledger: whom the money went to or came from, and who bears it */
export interface ApportionedPosting extends Partial<Pick<Share, 'ftpp' | 'ftbm' | 'ftywy' | 'ftdgy' | 'khbm' | 'khmc' | 'shdz'>> {
  /** The place in the whole list, counted from 1 */
  number?: number
  /** 单据类型 */
  djlx: string
  xtdh: string
  /** 往来名称 and 往来编码 */
  wlmc?: string
  wlbm?: string
}

export const postingCard = ({ number, djlx, xtdh, wlmc, wlbm, ...share }: ApportionedPosting, amount: unknown): Card => ({
  title: `${number}. ${djlx}`, amount, subtitle: xtdh, contact: [wlmc, wlbm],
  details: [
    ['分摊品牌', share.ftpp], ['分摊部门', share.ftbm], ['分摊业务员', share.ftywy], ['分摊导购员', share.ftdgy],
    ['分摊客户', share.khbm], ['客户名称', share.khmc], ['送货地址', share.shdz],
  ],
})
