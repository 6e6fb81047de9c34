/*
 * Holds the form for one supplier in two blocks, the general details and the management settings.
 * Both take their fields from the same record type.
 */
import type { SupplierRecord } from '@/shared/endpoints/suppliers'
import { blockOf, type Entered } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import { RecordEditor } from '@/families/record/record-editor'

/** 新增、编辑供应商档案 */
export default class SupplierEditor extends RecordEditor {
  kind = recordKinds.supplierrecord
  supplier = blockOf<Entered<SupplierRecord>>()({
    providerId: '', gysbm: '', gysmc: '', wlxz: unchosen, lxr: '', lxdh: '', lxdz: '', khyh: '', yhhm: '', yhzh: '', bz: '',
  })
  /** 管理设置 */
  regulator = blockOf<Entered<SupplierRecord>>()({ yerq: '', qcyf: '', qcyfk: '', qy: true })

  /**
   * As a getter it reads both blocks at the time of asking, not before the fields are set.
   */
  protected get blocks() { return [this.supplier, this.regulator] }
}
