/*
 * Sets up the `scrap` goods module from its searchable and owned fields.
 */
import { goodsModule } from '../goods/goods-module'

export default goodsModule('scrap', {
  search: ['xtdh', 'zbdh', 'sqbm', 'jsr', 'bz'],
  owned: ['gldh'],
})
