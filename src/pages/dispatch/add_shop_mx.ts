import { inCents, numberOf, withoutCommas } from '@/shared/numbers'
import { categorise, freightOf, isChargeable, newStop, unitPriceOf } from '@/shared/trips'
import { RowPage } from '@/families/bill/row-page'
import { choose, toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { back } from '@/shell/stack'
import type AddTrip from './add_dispatch'

type Figure = 'ydzzl' | 'yfdj' | 'ftyf' | 'ftbyf' | 'ftqtfy'

/** 派车明细: what a stop of the trip below costs. One that stands for no bill is entered by hand. */
export default class StopEditor extends RowPage {
  title = '编辑派车明细'
  /** The stop; the chooser of departments writes into it. */
  shopinfo = newStop()
  /** Its place on the trip; that after the last one for a new stop */
  private index = 0

  protected get row() { return this.shopinfo }
  private get trip() { return (this.below?.orderdetail ? this.below : undefined) as AddTrip | undefined }
  private get jffs() { return this.trip?.order.jffs ?? 1 }
  get editable() { return Boolean(this.trip?.editable) }
  get hasBill() { return Boolean(this.trip?.hasBills) }
  get showsMoney() { return Boolean(this.trip?.showsMoney) }

  load({ index }: Query) {
    this.index = Number(index)
    Object.assign(this.shopinfo, this.trip?.orderdetail.list[this.index])
    this.begin()
  }

  /** 送货类别: another one sets the price, whatever the stop weighs. */
  async lbchange() {
    const { trip, shopinfo } = this
    if (!await trip?.selectinfo()) return
    const categories = trip!.dj_info
    if (!categories.length) return toast('没有可选项')
    const index = await choose(categories.map(({ mc, dj }) => `${mc} ￥${dj}`), '送货类别')
    if (index !== undefined) categorise(shopinfo, categories[index]!, this.jffs)
  }

  /** A figure was typed: freight and unit price follow each other. */
  calculate(field: Figure, typed: string) {
    const { shopinfo, jffs } = this
    const figure = withoutCommas(typed)
    if (Number.isNaN(numberOf(figure))) return toast('请输入数字！')
    shopinfo[field] = ['ydzzl', 'yfdj'].includes(field) ? figure : inCents(figure)
    if (field === 'ftyf') shopinfo.yfdj = unitPriceOf(shopinfo, jffs)
    else if (field === 'yfdj' && !isChargeable(shopinfo, jffs)) shopinfo.yfdj = 0
    else if (field === 'yfdj' || (field === 'ydzzl' && Number(jffs) === 1 && numberOf(shopinfo.yfdj))) shopinfo.ftyf = freightOf(shopinfo, jffs)
  }

  save() {
    const { trip, shopinfo } = this
    // A second tap, while the page slides away
    if (!trip) return
    if (this.isTyped || this.index === trip.orderdetail.list.length) {
      trip.orderdetail.list.splice(this.index, 1, { ...shopinfo })
      trip.elseinfo()
    }
    back()
  }
}
