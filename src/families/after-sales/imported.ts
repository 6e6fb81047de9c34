import { sent } from '@/shared/input'
import type { Reply } from '@/core/request'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'

/** Whom a bill is for, and where they live */
export interface Client {
  khbm: string
  shdz: string
}

/**
 * What the server knows of the customer of a bill, for reference. It is fetched whenever it is unfolded, and never saved.
 * The page empties it with `clear()` when the customer or the address is another one; `ImportedSection` draws it.
 */
export abstract class Imported<Row, Data> extends Model {
  abstract name: string
  list: Row[] = []
  shown = false
  state: 'loading' | 'error' | 'done' = 'done'
  private loads = 0
  private client: () => Client
  private load: (asked: Client) => Promise<Reply<Data>>

  constructor(client: () => Client, load: (asked: Client) => Promise<Reply<Data>>) {
    super()
    this.client = client
    this.load = load
  }

  protected abstract read(data: Data): Row[]

  clear() {
    this.loads++
    this.list = []
    this.shown = false
  }

  toggle() { return this.shown ? this.clear() : this.import() }

  private async import() {
    const { khbm, shdz } = this.client()
    if (!sent(khbm)) return toast('请先选择客户编码！')
    if (!sent(shdz)) return toast('送货地址不能为空！')
    const load = ++this.loads
    Object.assign(this, { shown: true, state: 'loading' })
    const reply = await this.load({ khbm, shdz })
    if (load !== this.loads) return
    this.state = reply.ok ? 'done' : 'error'
    if (reply.ok) this.list = this.read(reply.data)
  }
}
