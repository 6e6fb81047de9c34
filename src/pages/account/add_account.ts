/*
 * Declares the fields that the settlement account editor works on; RecordEditor does the reading
 * and saving.
 */
import type { AccountRecord } from '@/shared/endpoints/accounts'
import { blockOf, type Entered } from '@/shared/header'
import { recordKinds } from '@/shared/record-kinds'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑结算账户 */
export default class AccountEditor extends RecordEditor {
  kind = recordKinds.account
  /**
   * A new account begins enabled (qy) and not virtual (xnzh), and its balance begins as text.
   */
  order = blockOf<Entered<AccountRecord>>()({
    accountId: '', zhbm: '', zhmc: '', ssbm: '', ssbmId: '', khyh: '', yhhm: '', yhzh: '', sxffl: '', fdsxf: '', sffd: false, tx: false, qy: true, xnzh: false,
    cezf: true, yerq: '', qcye: '', bz: '',
  })
}
