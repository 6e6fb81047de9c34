import { peek, write } from '@/phone/store'
import type { DistributorBlock } from '@/shared/parties'
import { session, userKey } from './session'

declare module '@/phone/store' {
  interface Stored {
    /** The customer behind the last distributor's account, and whose account that was */
    fenxiaokhinfo: { owner: string, khxx: DistributorBlock }
  }
}

/** Keeps the customer behind this account for the other pages. */
export async function keepDistributor(khxx: DistributorBlock) {
  const record = session()
  if (record) await write('fenxiaokhinfo', { owner: userKey(record), khxx })
}

/** The customer behind this account; nothing for staff, even after a distributor has used the same phone. */
export function getfenxiaokhfo(): Readonly<DistributorBlock> | undefined {
  const [kept, record] = [peek('fenxiaokhinfo'), peek('userinfo')]
  return kept && record && kept.owner === userKey(record) ? kept.khxx : undefined
}
