/** A record of a tree, with all below it */
export interface TreeReply {
  id: number
  /** 编号 */
  bh: string
  name: string
  /** 上级编号, and the id of the record above */
  sjbh: string
  pId: number | ''
  /** 备注 */
  bz: string
  /** When it was last changed */
  xgsj?: string
  children: TreeReply[]
}
