import { billRight } from '@/shared/bill-kinds'
import type { Endpoint } from '@/shared/endpoints'
import { pictureOf, type PictureReply } from '@/shared/goods-pictures'
import type { GoodsLine } from '@/shared/lines'
import { sumOf } from '@/shared/numbers'
import { done, post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type { Values } from '../editor/editor'
import type { MenuAction } from './bill-editor'
import { GoodsBill } from './goods-bill'
import { agreesToRollback } from './reminder'

/** How a kind gives up lines: what it is called, who says whether it can be done, what is sent to them, and the page with the lines */
export interface Cancelling {
  label: string
  /** The action whose right it needs */
  right?: string
  check: Endpoint
  body: Values
  page: string
  query?: Values
}

/** A bill with goods of which a part can be given up once it is effective */
export abstract class CancellableBill<Line extends GoodsLine = GoodsLine> extends GoodsBill<Line> {
  /** 取消明细: what was given up, its quantity and its amount */
  cancelInfo = { list: [] as GoodsLine[], cancelnumber: 0, cancelgsum: 0 }
  /** Set by the page that cancels lines: the bill must be read again. */
  is_cancel = false

  /** Bills of the same base that can't give up lines have none. */
  protected get cancelling(): Cancelling | undefined { return undefined }

  show() {
    super.show()
    if (!this.is_cancel) return
    this.is_cancel = false
    this.initialize(this.id)
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    const list = (data.cancel as GoodsLine[] ?? []).map((line): GoodsLine => ({ ...line, ...pictureOf(line, data as PictureReply, record.szjgId) }))
    this.cancelInfo = { list, cancelnumber: sumOf(list, ({ qxsl }) => qxsl), cancelgsum: sumOf(list, ({ qxje }) => qxje) }
  }

  async rollback() {
    if (await agreesToRollback(this.kind, this.cancelInfo.list)) return super.rollback()
  }

  /** The server says first whether lines can be cancelled. */
  cancel() {
    const { check, body, page, query } = this.cancelling!
    return this.act(async () => {
      const reply = await post(check, body)
      if (!done(reply)) return toast(reply.error)
      return open(page, { id: this.id, ...query })
    })
  }

  get more(): MenuAction[] {
    const { cancelling, header, id, kind } = this
    const isOffered = cancelling && id && header.lczt === '生效' && (!cancelling.right || jurisdiction(billRight(kind, cancelling.right)))
    return [...super.more, ...isOffered ? [{ label: cancelling.label, group: '其他' as const, run: this.cancel }] : []]
  }
}
