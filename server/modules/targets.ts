import { linesOf } from '../company/bill-store'
import type { SalesTargetFigures } from '../../src/shared/endpoints/home'
import type { TargetRow } from '../../src/shared/kinds/sales'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { staffOnly } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { mustBeComplete } from '../kinds/checks'
import { sellerFields } from '../money/performance'
import { postingParts, salesPostings, type Posting, type PostingKind } from '../money/postings'
import { Refusal } from '../calls/reply'
import { within } from '../calls/select'
import { seesSales } from '../calls/amounts'

/** What the editor marks with a star; it leaves it to the server to insist on it. */
const required = 'mbmc 目标名称, ksrq 开始日期, jsrq 结束日期, zrbm 责任部门'

/** The figures of 协作 in the order of 目标类型 */
const kinds = ['amount', 'customer', 'orderMoney', 'orderNum'] as const
const tenThousands = (amount: number) => rounded(amount / 10_000, 2)

/** How far the user's own targets have been reached. Who has none sees those of the whole company, unless its sales aren't for them. */
function targets({ body: { startdate = '', enddate = '' }, company, session }: Call) {
  const { employee } = session.user
  const rows = company.bills.effective('sales')
    .filter(({ header: { ksrq, jsrq } }) => (!enddate || ksrq <= enddate) && (!startdate || jsrq >= startdate)).flatMap(linesOf)
  const own = rows.filter(({ rwcyId }) => employee && Number(rwcyId) === employee.employId)
  const isHidden = !own.length && !seesSales(session)
  // What somebody sells as 导购员 is theirs as well; who is both has the larger part.
  const isMeant = (day: unknown, ...sellers: unknown[]) => !isHidden && within(String(day), startdate, enddate)
    && (!own.length || sellers.join().split(',').includes(employee!.xm))
  const roles = own.length ? sellerFields.map((field) => postingParts(company, { [field]: employee!.xm })) : []
  const ownPart = (posting: Posting) => roles.flatMap((partOf) => partOf(posting)).toSorted((one, other) => Math.abs(other.amount) - Math.abs(one.amount)).slice(0, 1)
  const meant = salesPostings(company).filter(({ party, day }) => isMeant(day, party.ywy, party.dgy))
  const postings = own.length ? meant.flatMap(ownPart) : meant
  const amountOf = (wanted: PostingKind) => tenThousands(sumOf(postings.filter(({ kind }) => kind === wanted), ({ amount }) => amount))
  const reached = {
    amount: amountOf('收款'), orderMoney: amountOf('订货'),
    // What was cancelled of an order is no further one.
    orderNum: postings.filter(({ kind, cancelled }) => kind === '订货' && !cancelled).length,
    customer: company.bills.of('yixiang').filter(({ header }) => isMeant(header.bbrq, header.bbywy, header.bbdgy)).length,
  }
  return Object.fromEntries(kinds.flatMap((kind, index) => {
    const sum = isHidden ? 0 : sumOf((own.length ? own : rows).filter(({ mblx }) => Number(mblx) === index + 1), ({ mbcs }) => mbcs)
    const target = kind === 'amount' || kind === 'orderMoney' ? tenThousands(sum) : sum
    const share = target ? reached[kind] / target : 0
    return [[`${kind}Target`, target], [`${kind}Reach`, reached[kind]], [`${kind}Rate`, kind === 'amount' ? rounded(share, 4) : rounded(share * 100, 2)]]
  })) as SalesTargetFigures
}

export default {
  ...billModule('sales', {
    search: ['xtdh', 'zbdh', 'mbmc', 'bz'],
    asked: { mbmc: 'mc' },
    typed: ['mbmc'],
    saving({ header, blocks }) {
      mustBeComplete({ required }, header)
      if (header.jsrq < header.ksrq) throw new Refusal('结束日期不能早于开始日期！')
      if (blocks.detail?.some(({ rwcyId, mbcs }) => !rwcyId || Number.isNaN(numberOf(mbcs)))) throw new Refusal('任务成员或目标数值有误！')
    },
    loaded(target) {
      const ofKind = (kind: number) => linesOf(target).filter(({ mblx }) => Number(mblx) === kind) as TargetRow[]
      return { list1: ofKind(1), list2: ofKind(2), list3: ofKind(3), list4: ofKind(4) }
    },
  }),
  sales_target: staffOnly(targets),
} satisfies Module
