import type { Region } from '../region'

/** 仓库档案 */
export interface Warehouse extends Region {
  warehouseId: number
  /** 仓库编码 */
  ckbm: string
  /** 仓库名称 */
  ckmc: string
  /** 所属机构 */
  szjg: string
  /** 详细地址 */
  dz: string
  /** 启用 */
  qy: boolean
  /** 默认仓库 */
  mrck: boolean
  /** 提醒缺货 */
  cctx: boolean
  /** 分销商可查 */
  fxkc: boolean
  /** 同盟仓可查 */
  tmkc: boolean
  bz: string
}

/** 仓位: a place in a warehouse */
export interface StorageLocation {
  /** Missing until it is saved */
  detailsId?: number
  warehouseId: number
  rowno: number
  /** 仓位名称 */
  cwmc: string
  /** 说明 */
  sm: string
}

export interface SavedLocation extends StorageLocation {
  detailsId: number
  /** 仓位编码 */
  cwbm: string
}

declare module './index' {
  interface Endpoints {
    warehouse_list: Warehouse[]
    /** Saves the location in `master`, or deletes the one with this `id` */
    warehouse_position: SavedLocation | null
    /** The warehouses that can be chosen, and the locations of one */
    ckbm_list: Counted<Warehouse>
    cwmc_list: Counted<SavedLocation>
    /** 默认仓库 of new lines */
    ckbm_default: Pick<Warehouse, 'warehouseId' | 'ckbm' | 'ckmc'> | null
  }
}
