/*
 * Edits one measured door line, with its sizes, pricing and fittings. `rows` declares the fields
 * through small helpers that differ in how a value gets in: typed, chosen from a short list, or
 * picked on another page. Edits pass through `changed`, which checks sizes and then has the line
 * counted again. `save` checks the sizes once more, and the finished line takes the measured size
 * as its `spgg`.
 */
import { unchosen } from '@/shared/input'
import type { DoorLine } from '@/shared/kinds/doorindustry'
import type { GoodsLine } from '@/shared/lines'
import { numberOf } from '@/shared/numbers'
import { chooseDoorParameter } from '@/families/choosers/organisation'
import { missing, type LineCheck, type LineField } from '@/families/goods/line-editor'
import { MeasuredLineEditor, newMeasuredLine, saleChecks } from '@/families/measurements/measured-line'
import { choose, toast } from '@/shell/feedback'

/**
 * Blank text is refused on its own; text that gives NaN fails the comparison, as negative numbers
 * do.
 */
const isNumber = (text: string) => text.trim() !== '' && numberOf(text) >= 0

/** What is wrong with a size as it was typed */
function problemOfSize(size: string): string {
  // For example, 900*2100 gives width 900, height 2100 and no thickness, which is fine. 900 alone
  // lacks a height and asks for the format, while 900* has an empty height and is told that it
  // must be a number.
  const [width = '', height, thickness] = size.split('*')
  if (height === undefined) return '请输入宽*高！'
  if (!isNumber(width)) return '宽度必须为数字！'
  if (!isNumber(height)) return '高度必须为数字！'
  return !thickness || isNumber(thickness) ? '' : '厚度必须为数字！'
}

/** 测量明细 of doors, which are made to measure */
export default class DoorLineEditor extends MeasuredLineEditor<DoorLine> {
  shopinfo: DoorLine = {
    ...newMeasuredLine(), clcc: '', xdcc: '', jjfs: '按面积', jjsl: '', xdsl: '', ys: unchosen, kmfx: unchosen, mtx: unchosen, sw: unchosen, sj: unchosen,
    bl: unchosen, gtiao: unchosen, dj: unchosen, my: '', ls: '', mz: '', wl: '', gyyq: '', azfs: '', lc: 0,
  }
  toggles: [field: string, label: string][] = [['jyj', '计业绩'], ['lc', '亮窗']]
  /**
   * Lists are looked up by name, which for a `listed` field is its label.
   */
  options: Record<string, string[]> = { 计价方式: ['按面积', '按长度'] }
  protected leading = ['clcc', 'xdcc', 'ts', 'jjfs', 'jjsl', 'xdsl', 'sywz']

  rows: LineField[] = [
    this.size('clcc', '测量尺寸'), this.size('xdcc', '下单尺寸'),
    { field: 'ts', label: '套数', kind: 'figure', counts: 'ts' },
    this.listed('jjfs', '计价方式'),
    { field: 'jjsl', label: '计价数量', kind: 'figure', readonly: true },
    { field: 'xdsl', label: '下单数量', kind: 'figure' },
    this.quantity(), ...this.prices(),
    this.usage(), this.grade(), this.batch(), this.parameter('ys', '门业颜色'),
    this.listed('kmfx', '开门方向'), this.listed('mtx', '门套线'), this.parameter('sw', '锁位'), this.listed('sj', '锁具'), this.listed('bl', '玻璃'),
    this.suggested('my', '猫眼', '门业猫眼'), this.suggested('ls', '拉手', '门业拉手'), this.parameter('gtiao', '格条'), this.parameter('dj', '吊脚'),
    this.suggested('mz', '木种', '门业木种'), this.suggested('wl', '纹理', '门业纹理'), this.suggested('gyyq', '工艺要求'), this.suggested('azfs', '安装方式'),
    ...this.sale(),
  ]
  checks: LineCheck<DoorLine>[] = [missing('clcc', '测量尺寸'), ...saleChecks]

  private size(field: string, label: string): LineField { return { field, label, kind: 'text', keys: 'tel', placeholder: '请输入宽*高*厚' } }
  private listed(field: string, label: string): LineField { return { field, label, kind: 'choice', options: label } }

  /** One of a long list */
  private parameter(field: string, label: Parameters<typeof chooseDoorParameter>[0]): LineField {
    // Read-only, so the value can only come from the chooser page.
    return { field, label, kind: 'text', readonly: true, pick: () => chooseDoorParameter(label) }
  }

  /** Typed, or one of a list */
  private suggested(field: string, label: string, options = label): LineField {
    // The label names the list unless another is given, as 门业猫眼 is for 猫眼.
    return { field, label, kind: 'text', options, placeholder: '请输入或选择', pick: () => this.suggest(field, label, options) }
  }

  private async suggest(field: string, label: string, list: string) {
    const options = this.options[list] ?? []
    const index = options.length ? await choose(options, label) : toast('没有可选项')
    // Without a choice the index is undefined, and what was typed stays.
    if (index !== undefined) Object.assign(this.shopinfo, { [field]: options[index] })
  }

  /** New doors are as large as the goods say, until they are measured; a single one has its price at once. */
  protected setNew(handed: GoodsLine) {
    super.setNew(handed)
    const line = this.shopinfo
    line.clcc = line.xdcc = line.spgg
    // Empty or zero sets become one, so that the count below has a quantity to work with.
    line.ts ||= 1
    this.count(line, 'ts')
  }

  changed(field: string) {
    const line = this.shopinfo
    if (field === 'clcc' || field === 'xdcc') {
      // A faulty size stops here: it is neither copied nor counted, and the amounts stay those of
      // the last good one.
      const problem = problemOfSize(line[field])
      if (problem) return toast(problem)
      // A new measurement overwrites the ordered size, even one typed before; changing `xdcc`
      // leaves `clcc` alone.
      if (field === 'clcc') line.xdcc = line.clcc
    } else if (field !== 'jjfs') return super.changed(field)
    this.count(line, field)
  }

  is_yj(field: string) {
    super.is_yj(field)
    // Keeps the flag a number, 1 or 0, whichever toggle was used.
    this.shopinfo.lc = this.shopinfo.lc ? 1 : 0
  }

  /** Fittings have a description in place of a size. It may stay, but not be typed. */
  save() {
    const { clcc, xdcc, spgg } = this.shopinfo
    // Empty sizes and those equal to `spgg` skip the check, so a fitting's untouched description
    // passes, but an edited one must read as width*height.
    const problem = [clcc, xdcc].filter((size) => size && size !== spgg).map(problemOfSize).find(Boolean)
    return problem ? toast(problem) : super.save()
  }

  protected finished() { return { ...super.finished(), spgg: this.shopinfo.clcc } }
}
