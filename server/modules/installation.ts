import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { checkInstalled, deliveredTo, installedOf } from '../goods/installations'
import { jobModule, linesToRepair } from '../goods/jobs'
import { mustBeFree } from '../kinds/links'
import { idsOf } from '../calls/select'
import { offer } from './source-lines'

/** What a customer got and nobody has installed yet. `deliveryDetIds` are the lines that an installation has already: what they install is left out. */
function uninstalled(call: Call) {
  const { body, company } = call
  const own = new Set(idsOf(body.deliveryDetIds))
  const held = new Set(company.bills.of('installation').flatMap(({ blocks }) => blocks.detail ?? []).filter(({ detailId }) => own.has(detailId)).map(({ ckid }) => Number(ckid)))
  const installed = installedOf(company)
  return offer(call, deliveredTo(company, body.khbm).filter(({ line }) => !held.has(Number(line.mxid))).map(({ bill: { header }, line }) => ({
    ...line, ...installed(line), xtdh: header.xtdh, ckdh: header.xtdh, kdrq: header.kdrq, zhdj: line.jhdj,
  })).filter(({ azwglsl }) => azwglsl), 'detail')
}

export default {
  ...jobModule('installation', {
    ready: (bill, { company }) => checkInstalled(bill, company),
    rolledBack: (bill, call) => mustBeFree(call, bill, { maintenance: ['azid', 'gldh'] }),
  }),
  installation_choosedeliverymx: { right: readersOf('installation'), run: uninstalled },
  installation_mxinfobyid: { right: readersOf('maintenance'), run: linesToRepair('installation') },
} satisfies Module
