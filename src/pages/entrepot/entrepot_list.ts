/*
 * Lists the warehouses, each as a card with its settings as tags.
 */
import type { Card } from '@/components/list/card'
import type { Warehouse } from '@/shared/endpoints/warehouses'
import { recordKinds } from '@/shared/record-kinds'
import { RecordList } from '@/families/record/record-list'

/** 仓库档案 */
export default class Warehouses extends RecordList<Warehouse> {
  kind = recordKinds.entrepot
  hint = '搜索仓库编码、名称、备注'

  card({ ckbm, ckmc, szjg, mrck, cctx, fxkc, tmkc, qy }: Warehouse): Card {
    // A setting that is off yields an empty text. `qy` works the other way round: it gives a tag
    // only when it is off.
    const tags = [mrck ? '默认仓库' : '', cctx ? '提醒缺货' : '', fxkc ? '分销商可查' : '', tmkc ? '同盟仓可查' : '', qy ? '' : '停用']
    return { title: ckmc, subtitle: ckbm, tags, contact: [szjg] }
  }
}
