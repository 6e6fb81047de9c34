import { takings } from '../../src/shared/takes'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { installedOf } from '../goods/installations'
import { jobModule, linesToRepair } from '../goods/jobs'
import { offer, sourcesFor } from '../goods/source-lines'

/** What a customer got and no effective installation has dealt with. How much of it others hold stands beside it. */
function uninstalled(call: Call) {
  const { body, company } = call
  const installed = installedOf(company)
  return offer(call, sourcesFor(company, body.khbm, takings.installing).map(({ bill: { header }, line, left }) => ({
    ...line, ...installed(line), left, xtdh: header.xtdh, ckdh: header.xtdh, kdrq: header.kdrq, zhdj: line.jhdj,
  })).filter(({ left, azglsl, azsl }) => left || azglsl > azsl), 'detail')
}

export default {
  ...jobModule('installation', {}),
  installation_choosedeliverymx: { right: readersOf('installation'), run: uninstalled },
  installation_mxinfobyid: { right: readersOf('maintenance'), run: linesToRepair('installation') },
} satisfies Module
