import { remindinfo } from '@/shared/config/texts'
import type { SourceLine } from '@/shared/endpoints/source-lines'
import maps from '@/shared/field-maps/returndetail'
import { clean, numberOf } from '@/shared/numbers'
import { takings } from '@/shared/takes'
import { SourceLinePicker } from '@/families/source-lines/source-lines'
import { toast } from '@/shell/feedback'

/** 选择出库明细: what a customer got and nobody has installed yet */
export default class ChooseDeliveredLines extends SourceLinePicker {
  endpoint = 'installation_choosedeliverymx' as const
  name = '选择出库明细'
  map = maps.orderdetail
  taking = takings.installing
  bjindex = true
  figures: [string, string][] = [['sl', '出库数量'], ['azglsl', '已安装数量'], ['azwglsl', '未安装数量']]

  body() {
    const { client, orderdetail } = this.bill as { client?: { khbm: string }, orderdetail?: { list: { mxid: unknown }[] } }
    return { ...super.body(), type: 2, khbm: client?.khbm, deliveryDetIds: orderdetail?.list.map(({ mxid }) => mxid || '') ?? [] }
  }

  writeAll(rows: SourceLine[]) {
    if (!rows.length) toast(remindinfo.checkdelivery)
    return super.writeAll(rows)
  }

  /** The fee is entered for each line; what the goods were sold for only says what the installation stands for. */
  protected lineOf(row: SourceLine) {
    const { sl: cksl, ts: ckts, azglsl: yazsl, zhdj: ckdj, kdrq: ckrq, ckdh, dhdh, dhmxid: dhid } = row
    const open = this.openOf(row)
    return {
      ...super.lineOf(row), goods_num: open, jfsl: open, jhdj: '', jhje: '', azlb: '', azyj: clean(numberOf(ckdj) * open),
      cksl, ckts, yazsl, ckdj, ckrq, ckdh, dhdh, dhid,
    }
  }
}
