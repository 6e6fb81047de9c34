import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import type { Call, Handler } from '../calls/call'
import { Refusal } from '../calls/reply'
import type { Bill, Content, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { billModule } from '../kinds/bill-module'
import { moneyOf } from './funds'
import { advancesByNow, checkSettled, covers, upToDate } from './receivables'

/** Documents that rows settle or use up */
interface Documents {
  /** All that there are, without what a bill that is being looked at holds of them */
  of: (company: Company, except?: Bill) => (Row & { xtdh: string })[]
  /** The field of a row that names its document, and the field of the document that it means */
  names: [inRow: string, inDocument: string]
  /** What no bill holds yet of a document, and what that is called */
  open: [field: string, label: string]
}

interface Settling {
  search?: string[]
  /** Whose documents a bill settles */
  partner: 'khbm' | 'gysbm'
  /** The field of the header that holds the money, and what is done with it */
  money: [field: string, word: '收款' | '付款']
  /** How much a row settles with money (`amount`), what is `settled` of a document, and where a row repeats that and what is left */
  documents: Documents & { amount: string, settled: string, repeats: [settled: string, left: string] }
  /** How much an advance was (`amount`) */
  advances: Documents & { amount: string }
}

/** 收款单 and 付款单: money that settles the documents of a customer or a supplier, with what was paid in advance */
export function settlingModule(kind: 'receivables' | 'payment', { search, partner, money: [field, word], documents, advances }: Settling): Record<string, Handler> {
  const own = ({ of }: Documents, company: Company, { header }: Content, except?: Bill) => of(company, except).filter((one) => one[partner] === header[partner])
  const asked = (row: Row) => numberOf(row[documents.amount])
  const discount = ({ cxje }: Row) => numberOf(cxje)
  const used = ({ bchxje }: Row) => numberOf(bchxje)

  /** Only their own documents are settled, and no more than what is open of them. */
  function checkRows(bill: Content, { company }: Call, known?: Bill) {
    const { writeoff = [], prepaid = [] } = bill.blocks
    checkSettled(writeoff, own(documents, company, bill, known), { ...documents, amount: (row) => asked(row) + discount(row) })
    checkSettled(prepaid, own(advances, company, bill, known), { ...advances, amount: used })
  }

  /**
   * What is settled is what is received or paid, with advances and discounts. Money that no document asks for stays on the
   * account; what they don't ask for of an advance has to go back.
   */
  function checkMoney(bill: Content) {
    const { writeoff = [], prepaid = [] } = bill.blocks
    const [money, wanted] = [moneyOf(bill), sumOf(writeoff, asked)]
    const due = clean(wanted - sumOf(prepaid, used))
    const isEmpty = !money && ![...writeoff, ...prepaid].some((row) => asked(row) || discount(row) || used(row))
    if (covers(money, due) && !isEmpty) return
    if (wanted * due <= 0 && !isEmpty) throw new Refusal(`预${word}比核销单据多用了${Math.abs(due)}元，请减少本次核销金额！`)
    throw new Refusal(money ? `核销单据需${word}${due}元，结算了${money}元，请修改核销金额或结算金额！` : `请先填写${word}金额！`)
  }

  return billModule(kind, {
    search,
    loaded(bill, { company }) {
      const { writeoff = [], prepaid = [] } = bill.blocks
      const [inRow, inDocument] = documents.names
      const known = new Map(own(documents, company, bill).map((document) => [String(document[inDocument]), document]))
      return {
        writeoff: upToDate(writeoff, (row) => known.get(String(row[inRow])), documents.repeats, documents.settled),
        prepaid: advancesByNow(prepaid, advances.of(company), [advances.names[0], advances.amount]),
      }
    },
    check: checkRows,
    saving(next) { next.header[field] = moneyOf(next) },
    ready: checkMoney,
  })
}
