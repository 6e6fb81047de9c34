import type { Card } from '@/components/list/card'
import type { ApportionedPosting } from '@/shared/apportioned'

/** `number` is the place in the whole list, counted from 1. */
export const postingCard = ({ number, djlx, xtdh, wlmc, wlbm, ...share }: ApportionedPosting & { number?: number }, amount: unknown): Card => ({
  title: `${number}. ${djlx}`, amount, subtitle: xtdh, contact: [wlmc, wlbm],
  details: [
    ['分摊品牌', share.ftpp], ['分摊部门', share.ftbm], ['分摊业务员', share.ftywy], ['分摊导购员', share.ftdgy],
    ['分摊客户', share.khbm], ['客户名称', share.khmc], ['送货地址', share.shdz],
  ],
})
