import { billKinds } from '@/shared/bill-kinds'
import { ApprovalDecision } from '@/families/bill/approval'
import { StockCount } from '@/families/counts/stock-count'

/** 数量盘点单: counted by those who deal with quantities only */
export default class AddQuantityCount extends StockCount {
  kind = billKinds.amountinvent
  type = 1 as const
  approve = new ApprovalDecision(this, { checked: false })
}
