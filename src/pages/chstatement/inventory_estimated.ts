import InventoryReserve from './inventory_reserve'

/** 暂估预留: what orders ask for that aren't effective yet */
export default class InventoryEstimated extends InventoryReserve {
  endpoint = 'inventory_estimated' as const
  name = '暂估预留'
}
