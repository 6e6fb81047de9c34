/*
 * Supplies the record editor with its kind and a blank order to fill in: a new trader starts
 * enabled, and its `wlxz` starts as `unchosen` instead of empty.
 */
import type { OtherTrader } from '@/shared/endpoints/suppliers'
import { blockOf, type Entered } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑其他往来单位 */
export default class OtherTraderEditor extends RecordEditor {
  kind = recordKinds.othertraderrecord
  order = blockOf<Entered<OtherTrader>>()({
    traderId: '', wlbm: '', wldw: '', lxr: '', lxdh: '', lxdz: '', wlxz: unchosen, yerq: '', qcye: '', qy: true, bz: '',
  })
}
