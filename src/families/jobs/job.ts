import { newCustomer } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import { blockOf, type BillHeader } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { FeeLine, JobHeader } from '@/shared/jobs'
import { rounded, sumOf } from '@/shared/numbers'
import { GoodsBill } from '../bill/goods-bill'
import { recipientOf } from '../bill/sms'
import type { Values } from '../editor/editor'
import { newRatings } from '../ratings/ratings'

/** What the headers of installations and repairs have alike */
export const newJob = () => blockOf<JobHeader>()({
  lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), yysj: '', ddsj: '', wgsj: '', hfzy: unchosen, hfzygh: '', hfsj: '', ...newRatings(), bz: '',
})

/** 安装单 and 维修单: somebody goes to a customer, works on goods there, and is paid for it. */
export abstract class Job<Line extends FeeLine> extends GoodsBill<Line> {
  client = newCustomer()
  /** The fields of a line with how much is charged for, and how much somebody works on */
  abstract quantities: { charged: string, worked: string }
  /** The field of a line that names what the customer got, or had repaired, before */
  protected abstract link: 'ckid' | 'azid'

  get header() { return super.header as BillHeader & ReturnType<typeof newJob> & Values }

  protected get tied() { return ['khbm'] }
  /** Goods that were chosen freely stay for another customer. */
  protected get hanging() { return this.orderdetail.list.filter((line) => Number(line[this.link])) }
  protected dropHanging() { for (const line of this.hanging) this.orderdetail.remove(line) }

  /** 费用合计, as the server keeps it and expenses pay it */
  get feeTotal() { return rounded(sumOf(this.orderdetail.list, ({ jhje }) => jhje), 2) }

  showMsg() { return this.mustSave() ? undefined : this.sms.showMsg(recipientOf(this.client)) }
}
