import type { BillKind } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import { confirm } from '@/shell/feedback'

/** Whether a bill may take effect: the user is asked where that ends a reminder. */
export const agreesToCommit = async ({ reminder }: BillKind) =>
  !reminder || confirm(remindinfo.title, `提交成功后，单据的流程状态将从制订更新为生效。同时，${reminder}将不再执行提醒。`)
