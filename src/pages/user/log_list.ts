import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { OperationLogEntry } from '@/shared/endpoints/company'
import { TickList } from '@/families/list/tick-list'

/** 操作日志 */
export default class OperationLog extends TickList<OperationLogEntry> {
  endpoint = 'user_log_list' as const
  name = '操作日志'
  hint = '搜索账号、姓名、表单、日志、ip'
  unit = '张单据'

  get actions() { return [{ label: '删除', right: 'upms:userlog:delete', danger: true, run: this.del }] }

  idOf(row: OperationLogEntry) { return row.id }

  card({ yhxm, czzh, czsj, czbd, sblx, sbmc, ip, dlwz, czrz }: OperationLogEntry): Card {
    return {
      title: yhxm, subtitle: `${czzh} · ${formatDate(czsj)}`, note: `内容：${czrz}`,
      details: [['表单', czbd], ['IP', ip], ['设备', sblx], ['名称', sbmc], ['地址', dlwz]],
    }
  }

  del() { return this.deleteTicked('user_log_del') }
}
