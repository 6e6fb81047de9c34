import type { Trade } from '@/shared/endpoints/after-sales'
import { pictureOf, type PictureReply } from '@/shared/goods-pictures'
import type { Reply } from '@/core/request'
import { Imported, type Client } from './imported'

/** 交易明细: what the customer of a bill has got at its address. `TradesSection` draws it. */
export class Trades extends Imported<Trade, PictureReply> {
  name = '交易明细'
  /** Where the reply holds the lines */
  private field: string

  constructor(client: () => Client, load: (asked: Client) => Promise<Reply<PictureReply>>, field: string) {
    super(client, load)
    this.field = field
  }

  protected read(data: PictureReply): Trade[] {
    // Where the goods have one picture alone, it is theirs in every grade.
    const pictures = { ...data, image: data.image?.map((one) => ({ ...one, goodsurl: one.goodsurl ?? one.url })) }
    const rows = (data as Record<string, unknown>)[this.field] as Trade[] | undefined ?? []
    return rows.map((row) => ({ ...row, ...pictureOf(row, pictures) }))
  }
}
