import { dayAfter, formatDate } from '../../src/shared/dates'
import type { Instalment } from '../../src/shared/endpoints/expenses'
import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { relatedBills, rowFields, type TakingKind } from '../../src/shared/related-bills'
import { readersOf, selfChecked } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { moneyOf } from '../money/funds'
import { checkTaken, paymentState, relatedAmounts } from '../money/related-amounts'
import { Refusal } from '../calls/reply'
import { found, matches, page, within } from '../calls/select'

/** What the rows of a kind are called, and the category that each must have */
const rules = {
  expend: { name: '支出', category: 'zclb' },
  income: { name: '收入', category: 'srlb' },
  prepaid: { name: '摊销', category: '' },
} as const satisfies Record<TakingKind, object>

const totalOf = (rows: Row[], field: string) => rounded(sumOf(rows, (row) => row[field]), 2)

/** Each row needs an amount and what classifies it, and takes no more than is open of its source. */
const checkRows = (kind: TakingKind) => (content: Content, { company }: Call, known?: Bill) => {
  const { name, category } = rules[kind]
  const { amount, day } = rowFields(kind)
  for (const [index, row] of linesOf(content).entries()) {
    if (category && !row[category]) throw new Refusal(`第[${index + 1}]行，${name}类别不能为空！`)
    if (!(numberOf(row[amount]) > 0)) throw new Refusal(`第[${index + 1}]行，${name}金额必须大于0！`)
    row[day] = formatDate(row[day], 3) || content.header.kdrq
  }
  checkTaken(kind, linesOf(content), company, known)
}

function mustHaveRows(kind: TakingKind, bill: Bill) {
  if (!linesOf(bill).length) throw new Refusal(`请先添加${rules[kind].name}明细！`)
}

/** 其他支出单 and 其他收入单: their money, in the field `money`, is what goes through the accounts. Only with that of their rows they take effect. */
const settledModule = (kind: 'expend' | 'income', money: string) => billModule(kind, {
  search: ['xtdh', 'zbdh', 'zy', 'jsr'],
  check: checkRows(kind),
  saving: (next) => void Object.assign(next.header, { zje: totalOf(linesOf(next), 'je'), [money]: moneyOf(next) }),
  ready(bill) {
    const { header } = bill
    mustHaveRows(kind, bill)
    if (header.zje !== header[money]) throw new Refusal(`明细共${header.zje}元，结算了${header[money]}元，两者必须相等！`)
  },
})

/** The same day of a later month, or that month's last one where it has none such */
function monthsAfter(day: string, months: number): string {
  const [year, month, date] = day.split('-').map(Number)
  const first = formatDate(new Date(year, month - 1 + months, 1).getTime(), 3)
  const last = new Date(year, month + months, 0).getDate()
  return dayAfter(first, Math.min(date, last) - 1)
}

const longest = 2000

/** The instalments of a deferred expense: every month each department bears the same for each brand, and the last row what is left over. */
function schedule({ body: { master = {} } }: Call): Instalment[] {
  const { dtje, dtqs, dtrqc, dtbm, dtbmId, dtpp } = master
  const [amount, months] = [numberOf(dtje), numberOf(dtqs)]
  if (!(amount > 0)) throw new Refusal('请输入待摊金额！')
  if (!(months > 0 && Number.isInteger(months))) throw new Refusal('请输入待摊期数！')
  if (!dtrqc) throw new Refusal('请选择摊销日期！')
  const [departments, ids, brands] = [dtbm, dtbmId, dtpp].map((joined) => String(joined ?? '').split(','))
  const count = months * departments.length * brands.length
  if (count > longest) throw new Refusal(`摊销明细不能超过${longest}行，请减少期数、部门或品牌！`)
  const share = Math.floor(clean(amount * 100 / count)) / 100
  if (!share) throw new Refusal('待摊金额太小，不能分摊！')
  const rows = Array.from({ length: months }, (_, month) => monthsAfter(formatDate(dtrqc, 3), month))
    .flatMap((dtrq) => departments.flatMap((ftbm, index) => brands.map((ftpp): Instalment => ({ mxid: '', zfzt: '未支付', txje: share, dtrq, ftbm, ftbmId: ids[index] ?? '', ftpp }))))
  rows.at(-1)!.txje = clean(amount - share * (count - 1))
  return rows
}

/** 支付状态 of the instalments: what was entered, until an expense has paid some of it */
function instalments(bill: Bill, company: Company): Row[] {
  const stateOf = paymentState('待摊费用', ({ mxid, txje }: Row) => [[mxid, txje]])(company)
  return linesOf(bill).map((row) => {
    const zfzt = stateOf(row)
    return zfzt === '未支付' ? row : { ...row, zfzt }
  })
}

/** Amounts that can be taken over, of one type */
function offer({ body, company, session }: Call) {
  const type = String(body.type)
  const { into, party, code, day, note, amounts } = relatedBills[type] ?? {}
  if (!into) throw new Refusal('没有此类关联单据！')
  session.need(...readersOf(into))
  const [, , [open]] = amounts
  return page(relatedAmounts(company, type).filter((row) => row[open] > 0 && within(String(formatDate(row[day], 3)), body.kdrqc, body.kdrqd)
    && found(row, body.search, ['xtdh', 'zbdh', party, code, note]) && matches(row, { [note]: body.bz })), body)
}

export default {
  ...settledModule('expend', 'zcje'),
  ...settledModule('income', 'srje'),
  ...billModule('prepaid', {
    search: ['xtdh', 'zbdh', 'fymc', 'bz', 'jsr'],
    asked: { bz: 'zy' },
    check: checkRows('prepaid'),
    ready(bill) {
      const { fymc, dtje } = bill.header
      const total = totalOf(linesOf(bill), 'txje')
      if (!fymc) throw new Refusal('费用名称不能为空！')
      mustHaveRows('prepaid', bill)
      if (numberOf(dtje) && numberOf(dtje) !== total) throw new Refusal(`摊销明细共${total}元，待摊金额是${dtje}元，两者必须相等！`)
    },
    loaded: (bill, { company }) => ({ details: instalments(bill, company) }),
  }),
  prepaid_share: { right: readersOf('prepaid'), run: schedule },
  expend_gldjinfo: selfChecked(offer),
} satisfies Module
