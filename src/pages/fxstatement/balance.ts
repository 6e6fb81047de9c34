/*
 * Reports what each distributor's balance is, with tags that weigh the ordered amount against
 * payments, returns and write-offs, and the four amounts as figures tied to the customer's code.
 */
import type { DistributorBalance } from '@/shared/endpoints/distributor-reports'
import { formatNum } from '@/shared/numbers'
import { balanceFigures, paidFor } from '@/families/customers/ledgers'
import { Report } from '@/families/report/report'

/** 分销商余额 */
export default class Balance extends Report<DistributorBalance> {
  endpoint = 'fenxiao_balance_list' as const
  name = '分销商余额'
  hint = '搜索客户编码、名称、电话、地址'
  columns = 2

  /**
   * A reply without a total shows as ￥0.
   */
  protected sumsOf({ zje }: Record<string, unknown>) { return [{ label: '余额合计:', value: `￥${zje ?? 0}` }] }

  card({ khmc, ye, fkje, dhje, thje, cxje }: DistributorBalance) {
    return { title: khmc, figure: `余额：￥${formatNum(ye)}`, tags: paidFor({ ordered: dhje, covered: [fkje, thje, cxje] }) }
  }

  figures({ khbm, fkje, dhje, thje, cxje }: DistributorBalance) {
    return balanceFigures({ 付款金额: fkje, 订货金额: dhje, 退货金额: thje, 冲销金额: cxje }, { khbm })
  }
}
