/*
 * Edits a scrap bill, adding just its header and handler to what `GoodsBill` does with lines and
 * saving. A new bill is a draft dated today for the user's own department.
 */
import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { Scrap } from '@/shared/kinds/scrap'
import { newHandler, ownDepartment } from '@/core/session'
import { GoodsBill } from '@/families/bill/goods-bill'

/** 报废单: spoiled goods that are written off */
export default class AddScrap extends GoodsBill {
  kind = billKinds.scrap
  protected fillsHandler = true

  order = blockOf<Scrap>()({
    scrapId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), bz: '', sqbm: ownDepartment().name, sqbmId: ownDepartment().id,
  })
  client = newHandler()
}
