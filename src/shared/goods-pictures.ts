import type { GoodsLine } from './lines'

/** A picture of goods as the server sends it beside the lines of a bill */
interface GoodsPictureRecord {
  /** The goods */
  bill_id: number
  goodsurl?: string
  url?: string
  szjg_id?: string | number | null
  spdj?: string
  shhkj?: string
}

export interface PictureReply {
  image?: GoodsPictureRecord[]
  imgurl?: string
  /** The codes of the goods by their ids */
  spidbyspbm?: Record<string, string>
}

/** The picture and the goods id of a bill's line: a picture of its own grade and batch before that of the goods. */
export function pictureOf(row: GoodsLine, { image = [], imgurl = '', spidbyspbm = {} }: PictureReply, branch?: unknown): { goodsId: unknown, url: string, imgurl: string } {
  const record = image.find(({ bill_id }) => spidbyspbm[bill_id] === row.spbm || bill_id === row.spId)
  if (!record) return { goodsId: row.spId, url: '', imgurl }
  const isOwn = (!record.szjg_id || record.szjg_id === branch) && record.spdj === row.spdj && record.shhkj === row.pc
  return { goodsId: record.bill_id, url: (isOwn ? record.url : record.goodsurl) ?? '', imgurl }
}
