import type { Region } from '../region'

/** 小区档案 */
export interface District extends Region {
  archiveId: number
  /** 小区编号 */
  xqbh: string
  /** 小区名称 */
  xqmc: string
  /** 小区类型 */
  xqlx: string
  /** 选择地区: province, city and district in one text */
  ssdq: string
  /** 详细地址 */
  xqdz: string
  /** 总户数 */
  zhs: number | string
  /** 总面积, in square metres */
  zmj: number | string
  /** 责任机构 */
  zrjg: string
  zrjgId: number | null
  /** 责任部门 */
  zrbm: string
  zrbmId: number
  /** 责任人 */
  zrr: string
  /** 启用 */
  qy: boolean
  bz: string
}

declare module './index' {
  interface Endpoints {
    regional_list: District[]
  }
}
