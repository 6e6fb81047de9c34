import { customerReaders, readersOf } from '../calls/access'
import type { Module } from '../calls/call'
import { pageInside } from '../calls/select'
import { addresses } from '../people/customers'

export default {
  choiceclient_list: { right: customerReaders, run: (call) => pageInside(addresses(call), call.body) },
  /** Each customer once, at the first address that was asked for */
  choiceclientMulti_list: {
    right: customerReaders,
    run(call) {
      const rows = addresses(call)
      return pageInside(rows.filter(({ customerId }, index) => customerId !== rows[index - 1]?.customerId), call.body)
    },
  },
  /** Whom a visit can follow up */
  choice_interview_list: { right: readersOf('interview'), run: (call) => pageInside(addresses(call), call.body) },
} satisfies Module
