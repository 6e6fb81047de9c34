/** 公共参数: a value of one of the option lists */
export interface Parameter {
  paramId: number
  /** 编号 */
  bh: string
  /** 名称: the value itself */
  mc: string
  /** 类别: the name of the list */
  ls: string
  bz: string
}
