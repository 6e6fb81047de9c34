import { isOfKind } from '../../src/shared/bill-kinds'
import { getNowDay } from '../../src/shared/dates'
import { rounded } from '../../src/shared/numbers'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { receivables } from '../money/receivables'
import { balanceOf, ledgerOf } from '../money/customer-ledger'
import { givenBack } from './returns'

/** What the distributor who has an account here did today: returned goods, settled a delivery and paid in advance. */
export function sampleDistributorPayments(company: Company) {
  const { accounts: [account], bills, newId, users } = company
  const distributor = users.find((user) => user.distributor)!.distributor!
  const party = { ...customerOf(distributor), kdrq: getNowDay(), lczt: '生效', cjr: users[0]!.realname }
  const settle = (jsje: number): { jszh: string, settlement: Row[] } => ({
    jszh: `${account!.zhmc}:${jsje};`, settlement: [{ rowno: 1, settDetid: newId(), settId: newId(), zhbh: account!.zhbm, zhmc: account!.zhmc, jsje, sxf: '' }],
  })

  const delivery = bills.of('delivery').find(({ header }) => header.khbm === distributor.khbm)!
  const returned = givenBack(company, delivery, delivery.blocks.detail![0]!)
  bills.add('returndetail', { ...party, thyj: '出库单号', zje: returned.jhje, bz: '' }, { detail: [returned] })

  const open = receivables(company).find(({ khbm, djlx, wglje }) => khbm === distributor.khbm && isOfKind(djlx, 'delivery') && Number(wglje) > 100)
  if (open) {
    const [wskje, cxje] = [Number(open.wglje), Number(open.wglje) % 100]
    const bcskje = rounded(wskje - cxje, 2)
    const { jszh, settlement } = settle(bcskje)
    bills.add('receivables', { ...party, skje: bcskje, jszh, qfdz: true, zy: '尾数冲销' }, {
      settlement, prepaid: [],
      writeoff: [{
        rowno: 1, writeoffId: newId(), ydId: open.ybid, ywdh: open.xtdh, djlx: open.djlx, kdrq: open.kdrq, lxr: open.lxr, shdz: open.shdz,
        djje: open.jsje, yskje: open.jsysje, wskje, bcskje, cxje: rounded(cxje, 2), sm: '',
      }],
    })
  }

  const ysje = Math.max(0, -balanceOf(ledgerOf(company, distributor.khbm))) + 30_000
  const { jszh, settlement } = settle(Math.round(ysje / 1000) * 1000)
  bills.add('advancereceived', { ...party, skyj: '手工录入', ysje: settlement[0]!.jsje, jszh, zy: '预存货款' }, { settlement })
}
