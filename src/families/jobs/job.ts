import { newCustomer } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { rounded, sumOf } from '@/shared/numbers'
import type { BillHeader } from '../bill/bill-editor'
import { GoodsBill } from '../bill/goods-bill'
import { recipientOf } from '../bill/sms'
import type { Values } from '../editor/editor'
import { newRatings } from '../ratings/ratings'
import type { FeeLine } from './fee-line'

/** What the headers of installations and repairs have alike */
export const newJob = () => ({
  lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(),
  /** 预约时间, 到达时间 and 完工时间 */
  yysj: '', ddsj: '', wgsj: '',
  /** 回访专员 with their number, and 回访时间 */
  hfzy: unchosen, hfzygh: '', hfsj: '',
  ...newRatings(),
  bz: '',
})

export type JobHeader = BillHeader & ReturnType<typeof newJob>

/** 安装单 and 维修单: somebody goes to a customer, works on goods there, and is paid for it. */
export abstract class Job<Line extends FeeLine> extends GoodsBill<Line> {
  client = { ...newCustomer(), khId: '' as Id, ssxqId: '' as Id }
  /** The fields of a line with how much is charged for, and how much somebody works on */
  abstract quantities: { charged: string, worked: string }

  get header() { return super.header as JobHeader & Values }

  /** 费用合计, as the server keeps it and expenses pay it */
  get feeTotal() { return rounded(sumOf(this.orderdetail.list, ({ jhje }) => jhje), 2) }

  showMsg() { return this.mustSave() ? undefined : this.sms.showMsg(recipientOf(this.client)) }
}
