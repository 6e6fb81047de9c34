/*
 * Edits a service bill, whose header lies in two blocks, one for the service and one for the
 * customer and the parties. A new bill may start from a JSON text in the query: load lets the base
 * class begin and then lays the draft over the blocks. Saving sends the header alone, because
 * visits go through ServiceRecords and its own endpoints.
 */
import { billKinds } from '@/shared/bill-kinds'
import { newServedCustomer } from '@/shared/parties'
import { getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import type { AfterSaleService } from '@/shared/kinds/aftersaleservice'
import { post } from '@/core/request'
import { Trades } from '@/families/after-sales/trades'
import { BillEditor } from '@/families/bill/bill-editor'
import { noOperations, type Values } from '@/families/editor/editor'
import type { Query } from '@/shell/page'
import { ServiceRecords } from './service-records'

/** The fields that a generated bill begins with; a text that says nothing begins an empty one. */
function readDraft(text: string): Values {
  // Text that isn't JSON throws and ends in the catch. Object turns null into an empty object and
  // 7 into a wrapper without fields, so both give an empty draft.
  try {
    // These four are left out so that the new bill keeps its own: a draft with lczt '生效' still
    // begins as '制订'.
    const { aftersaleserviceId: _id, lczt: _state, xtdh: _number, kdrq: _day, ...draft } = Object(JSON.parse(text)) as Values
    return draft
  } catch {
    return {}
  }
}

/** 服务单: what has become of a complaint or a wish, visit by visit */
export default class AddService extends BillEditor {
  kind = billKinds.aftersaleservice

  aftersaleservice = blockOf<AfterSaleService>()({
    aftersaleserviceId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), fwzy: unchosen, fwzyId: '', fwjd: '', jdgx: '', bz: '',
  })
  client = blockOf<AfterSaleService>()({
    ...newServedCustomer(), zdsjs: unchosen, zdsjsId: '', sjsgh: '',
    jsr: unchosen, jsrbm: '', sjs: unchosen, sjsbm: '', xmjl: unchosen, xmjlbm: '', azsf: unchosen, azsfbm: '',
  })
  record = new ServiceRecords(this)
  /**
   * The customer is passed as a function, so the trades see the client as it is when they ask.
   */
  transaction = new Trades(() => this.client, (asked) => post('aftersaleservice_importtrade', asked), 'upmsAftersaleserviceTransaction')

  get unsaved() { return this.record.unsaved || super.unsaved }

  load({ aftersaledata, ...query }: Query) {
    const loading = super.load(query)
    // With an id the draft is ignored, as the stored bill fills the blocks.
    if (aftersaledata && !query.id) {
      this.take(readDraft(aftersaledata), ...this.blocks)
      this.czrecord = noOperations()
    }
    return loading
  }

  /** An address is always chosen. */
  protected async loadSettings() { return }

  protected fill(record: Values, data: Values) {
    // The record carries its id as id, while the header block calls it aftersaleserviceId.
    this.takeHeader({ ...record, aftersaleserviceId: record.id })
    this.record.fill(data)
  }

  /**
   * Imported trades belong to the former customer.
   */
  protected counterpartChanged() { this.transaction.clear() }

  /** Records are saved one by one. */
  protected slaves() { return {} }
  protected master() { return { ...super.master(), id: this.id } }
  protected savedId({ id }: Values) { return id as Id }
}
