/*
 * Lists stock-in bills and adds to each inherited card a figure: cgzje, formatted and led by the
 * yuan sign.
 */
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import type { StockIn } from '@/shared/kinds/entrybank'
import { formatJhNum } from '@/shared/numbers'
import { StorageList } from '@/families/storage/storage-list'

/** 入库单列表 */
export default class Storages extends StorageList {
  kind = billKinds.entrybank
  card(row: StockIn): Card { return { ...super.card(row), figure: `￥${formatJhNum(row.cgzje)}` } }
}
