import { Refusal } from '../calls/reply'
import { linesOf } from '../company/bill-store'
import { goodsModule } from '../goods/goods-module'

export default goodsModule('scrap', {
  search: ['xtdh', 'zbdh', 'sqbm', 'jsr', 'bz'],
  owned: ['gldh'],
  saving(next) {
    const homeless = linesOf(next).find(({ ckbm }) => !ckbm)
    if (homeless) throw new Refusal(`${homeless.spmc}的仓库编码不能为空！`)
  },
})
