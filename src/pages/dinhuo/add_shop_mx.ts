import { newSalesLine, type SalesLine } from '@/core/goods-line'
import { clean, numberOf } from '@/core/numbers'
import { LineEditor, missing, noNumber, type LineCheck, type LineField } from '@/families/goods/line-editor'

/** 订货明细 */
export default class OrderLine extends LineEditor<SalesLine> {
  name = '订货'
  shopinfo: SalesLine = { ...newSalesLine(), cbdj: 0, cbje: 0 }
  toggles: [field: string, label: string][] = [['jyj', '计业绩'], ['jg', '加工'], ['cl', '测量'], ['az', '安装']]

  rows: LineField[] = [
    { field: 'goods_num', label: '订购数量', kind: 'quantity', required: true },
    { field: 'xs', label: '箱数', kind: 'figure', counts: 'xs' },
    { field: 'ps', label: '片数', kind: 'figure', counts: 'ps' },
    { field: 'ts', label: '套数', kind: 'figure' },
    { field: 'jk', label: '折扣', kind: 'figure', required: true, counts: 'jk', placeholder: '输入0.8表示所有商品打8折' },
    { field: 'jhdj', label: '折后单价', kind: 'money', required: true, counts: 'jhdj' },
    { field: 'jhje', label: '折后金额', kind: 'money', required: true, counts: 'jhje' },
    { field: 'sywz', label: '使用位置', kind: 'text', placeholder: '请输入或选择', pick: this.clickoffset },
    { field: 'spgg', label: '商品规格', kind: 'text' },
    { field: 'spdj', label: '商品等级', kind: 'choice', required: true, options: '商品等级' },
    { field: 'pc', label: '批次色号', kind: 'text', placeholder: '请输入或选择', pick: this.clickpc },
    { field: 'xslb', label: '销售类别', kind: 'choice', options: '销售类别' },
    { field: 'ckbm', label: '仓库编码', kind: 'text', required: true, readonly: true, pick: this.clickck },
    { field: 'ckmc', label: '仓库名称', kind: 'text', readonly: true, pick: this.clickck },
    { field: 'cwmc', label: '仓位名称', kind: 'text', readonly: true, pick: this.clickcw },
    { field: 'shrq', label: '送货日期', kind: 'date' },
    { field: 'sm', label: '说明', kind: 'remark', placeholder: '请输入说明信息' },
  ]

  checks: LineCheck<SalesLine>[] = [
    missing('spdj', '商品等级'),
    [(line) => numberOf(line.goods_num) === 0, '订购数量不能为0！'],
    noNumber('jk', '折扣'),
    missing('jhdj', '折后单价'),
    missing('ckbm', '仓库编码'),
  ]

  /** Cut goods start from a plain tile. */
  is_yj(field: string) {
    super.is_yj(field)
    if (field === 'jg') this.shopinfo.sm = this.shopinfo.jg ? '基础砖' : ''
  }

  protected finished() {
    const { ybzdj, goods_num } = this.shopinfo
    return { ...this.shopinfo, jqje: clean(numberOf(ybzdj) * numberOf(goods_num)), bzdj: ybzdj }
  }
}
