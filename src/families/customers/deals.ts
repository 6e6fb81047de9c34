import type { Card } from '@/components/list/card'
import { editorNamed } from '@/core/bill-jump'
import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { Deal } from '@/shared/endpoints/customer-balances'
import { formatNum, sumOf } from '@/shared/numbers'
import type { Reply } from '@/core/request'
import { ratingTexts } from '@/families/ratings/ratings'
import { plainFigures, Report } from '@/families/report/report'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import DealView from './DealView.vue'

/** The figures of the goods, by `billscode` */
const goodsFigures: Record<number, (deal: Deal) => Record<string, unknown>> = {
  1: ({ sl, qxsl, jhdj, dhmoney }) => ({ 订货数量: sl, 取消数量: qxsl, 折后单价: formatNum(jhdj), 订货金额: formatNum(dhmoney) }),
  2: ({ sl, jhje }) => ({ 出库数量: sl, 出库金额: formatNum(jhje) }),
  3: ({ sl, jhje }) => ({ 退货数量: sl, 退货金额: formatNum(jhje) }),
  4: ({ sl, jhje }) => ({ 计价数量: sl, 折后金额: formatNum(jhje) }),
  5: ({ sl, je }) => ({ 数量: sl, 金额: formatNum(je) }),
}

const { dinhuo, delivery, returndetail, history, maintenance, installation, aftersaleservice, interview } = billKinds
const editors: Record<number, string> = {
  1: dinhuo.editor, 2: delivery.editor, 3: returndetail.editor, 5: history.editor, 7: interview.editor,
}

const task = 3
/** The services by `typecode`: what opens them, and what their day and their people are called */
const services: Record<number, [editor: string, day: string, people: string]> = {
  1: [maintenance.editor, '维修时间', '维修师傅'],
  2: [installation.editor, '安装时间', '安装师傅'],
  [task]: ['/pages/task/add_task', '服务时间', '服务成员'],
  4: [aftersaleservice.editor, '服务日期', '服务专员'],
}

/** The lists of a reply in which deals lie, in the order in which they are shown, and those of their totals */
const lists = ['orderrows', 'deliveryrows', 'returnrows', 'measurerows', 'serverows', 'interviewrows', 'historyRows']
const totals = ['ordertotal', 'deliverytotal', 'returntotal', 'measuretotal', 'servetotal', 'interviewtotal', 'historyTotal']

/** 交易记录: what a customer has done with the dealer, a kind under each tab */
export abstract class DealReport extends Report<Deal> {
  static view = DealView

  name = '客户档案_交易记录'
  hint = '搜索单号、电话、地址'
  columns = 2
  abstract column: string[]
  tabind = 0
  khbm = ''

  load({ khbm = '', ...query }: Query) {
    this.khbm = khbm
    return super.load(query)
  }

  body() { return { search: this.searchinfo, khbm: this.khbm, queryType: this.tabind } }

  tabchane(index: number) {
    this.tabind = index
    return this.reload()
  }

  protected read(reply: Reply<unknown> & { ok: true }) {
    const data = reply.data as Record<string, unknown[]>
    const sum = (field: string) => sumOf(totals, (name) => (data[name]?.[0] as Record<string, number> | undefined)?.[field])
    // Each list begins anew with its own latest deal; together they show first what happened last.
    const rows = lists.flatMap((name) => data[name] ?? []) as Deal[]
    rows.sort((one, other) => this.day(other).localeCompare(this.day(one)))
    return super.read({ ...reply, data: { rows, total: sum('total'), sumdhsl: sum('sumdhsl'), sumdhmoney: sum('sumdhmoney') } })
  }

  protected sumsOf({ sumdhsl = 0, sumdhmoney = 0 }: Record<string, unknown>) {
    return [{ label: '合计数量:', value: sumdhsl }, { label: '合计金额:', value: `￥${formatNum(sumdhmoney)}` }]
  }

  day({ kdrq }: Deal) { return formatDate(kdrq, 3) }

  card(deal: Deal): Card {
    if (deal.billscode === 6) return this.service(deal)
    if (deal.billscode === 7) return this.visit(deal)
    const { billstype: title, xtdh: subtitle, shdz: address } = deal
    return { title, subtitle, address }
  }

  private service({ typecode = 0, billstype, billstheme, lczt: state, xtdh, xq, lxr, lxdh, shdz: address, wgsj, sf }: Deal): Card {
    const [, day, people] = services[typecode] ?? ['', '服务时间', '服务成员']
    return {
      title: [billstype, billstheme].filter(Boolean).join(' | '), state, subtitle: typecode === task ? xq : xtdh, contact: [lxr, lxdh], address,
      details: [[day, formatDate(wgsj, 3)], [people, sf]],
    }
  }

  private visit({ khmc, khbm, lczt: state, ztpj, lxr, lxdh, shdz: address, xtdh, xsbm, ywy, dgy, bz: note }: Deal): Card {
    return {
      title: khmc, figure: ratingTexts[ztpj ?? ''], subtitle: khbm, state, contact: [lxr, lxdh], address, note,
      facts: [xtdh, xsbm, ywy, dgy],
    }
  }

  goods(deal: Deal) { return deal.billscode in goodsFigures ? deal : undefined }
  figures(deal: Deal) { return plainFigures(goodsFigures[deal.billscode]?.(deal) ?? {}) }

  open(deal: Deal) {
    const editor = this.editorOf(deal)
    if (editor) return open(editor, { id: deal.order_id ?? deal.interviewId ?? deal.id })
  }

  /** What opens a deal; some measurements have no editor here, and the others need a right. Of twins each has its own. */
  private editorOf({ billscode, billstype, typecode = 0 }: Deal): string | undefined {
    if (billscode === 6) return services[typecode]?.[0]
    return editorNamed(billstype) ?? editors[billscode]
  }
}
