import type { StorageLine } from '@/shared/kinds/entrybank'
import { unchosen } from '@/shared/input'
import { rkcountshoopinfo } from '@/shared/lines'
import type { LineField } from '../goods/line-editor'
import { newPurchaseLine, PurchaseLineEditor } from '../goods/purchase-line'

const newStorageLine = (): StorageLine => ({
  ...newPurchaseLine(), cgdj: '', cgje: '', cglb: unchosen, yf: '', zxf: '', qtfy: '', rkdj: '', rkje: '',
  dhdh: '', dhid: '', qgdh: '', qgid: '', cgdh: '', cgid: '',
})

const sources = [['dhdh', '订购单号'], ['qgdh', '请购单号'], ['cgdh', '采购单号']] as const

/** Edits a line of goods that come in. */
export abstract class StorageLineEditor extends PurchaseLineEditor<StorageLine> {
  name = '入库'
  shopinfo = newStorageLine()
  protected priceField = 'cgdj'
  protected amountField = 'cgje'
  protected startsInDefault = false
  protected leading = ['ckmc', 'cwmc']

  protected count(line: StorageLine, field: string) { return rkcountshoopinfo(line, field) }

  /** 平方, and the bills that the line goes back to */
  protected origin(): LineField[] {
    return [
      { field: 'pf', label: '平方', kind: 'figure', readonly: true },
      ...sources.map(([field, label]): LineField => ({ field, label, kind: 'text', readonly: true })),
    ]
  }

  load() {
    super.load()
    // Some servers write a missing number as a word.
    for (const [field] of sources) if (this.shopinfo[field] === 'null') this.shopinfo[field] = ''
  }

  /** Bills and baskets know price, amount and discount by other names as well. */
  protected finished(): StorageLine {
    const { cgdj, cgje, jk } = this.shopinfo
    return { ...this.shopinfo, jhdj: cgdj, jhje: cgje, zk: jk }
  }
}
