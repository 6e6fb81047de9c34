import { Chooser } from '@/families/chooser/chooser'

interface Account {
  accountId: number
  zhbm: string
  zhmc: string
}

/** 选择账户 */
export default class ChooseAccount extends Chooser<Account> {
  endpoint = 'closeanaccount_list' as const
  name = '选择账户'
  hint = ''
  counted = false

  idOf(row: Account) { return row.accountId }
  card(row: Account) { return { title: row.zhmc, subtitle: row.zhbm } }

  write({ accountId, zhbm, zhmc }: Account) {
    switch (this.type) {
      case '1': return { zhbm, zh_idx: true, isscreen: undefined }
      case '2': return { prepaid: { accountId, zhmc }, isscreen: undefined }
      case '3': return { order: { dcbh: zhbm, dczh: zhmc } }
      case '4': return { order: { drbh: zhbm, drzh: zhmc } }
      default: return { isscreen: undefined }
    }
  }
}
