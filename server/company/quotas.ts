import type { Quotas } from '../../src/shared/endpoints/account'
import type { Company } from './company'

/** What the company has bought, and what it had used before today: messages, and M for its files */
const messages = { bought: 5000, used: 1820 }
const space = { bought: 1024, used: 256 }

export const megabyte = 2 ** 20

export function quotasOf({ files, log }: Company): Quotas {
  const left = messages.bought - messages.used - log.filter(({ endpoint }) => endpoint === 'sms_send').length
  return {
    sms: { msgTotal: messages.bought, msgUsable: left, msgDisabled: left },
    attachment: { totalSize: space.bought, useableSize: Math.max(0, space.bought - space.used - Math.round(files.size / megabyte)) },
  }
}
