/*
 * Edits a warehouse record and its storage places. The record goes through the inherited save,
 * while a place is sent at once: `showLocation` opens the panel, and `saveLocation` and
 * `removeLocation` both end in `changeLocations`. Places need the id of a saved warehouse. After a
 * change only the places are read again, so unsaved input in the record survives.
 */
import { remindinfo } from '@/shared/config/texts'
import type { StorageLocation, Warehouse } from '@/shared/endpoints/warehouses'
import { blockOf, type Entered } from '@/shared/header'
import { recordKinds } from '@/shared/record-kinds'
import { regionText } from '@/shared/region'
import { asDone, change, Wish } from '@/core/request'
import type { Values } from '@/families/editor/editor'
import { RecordEditor } from '@/families/record/record-editor'
import { confirm, toast } from '@/shell/feedback'

/** 新增、编辑仓库档案 */
export default class WarehouseEditor extends RecordEditor {
  kind = recordKinds.entrepot
  order = blockOf<Entered<Warehouse>>()({
    warehouseId: '', ckbm: '', ckmc: '', ssdq: '', province: '', provinceId: '', city: '', cityId: '', district: '', districtId: '', dz: '',
    qy: true, mrck: false, cctx: false, fxkc: true, tmkc: false, bz: '',
  })

  /** 仓位明细. They are saved one by one, whatever else is still unsaved. */
  locations: StorageLocation[] = []
  /** The one in the panel */
  location: Partial<StorageLocation> = {}
  isLocationShown = false
  private locationWish = new Wish()

  /**
   * The region text is worked out from the current order at each access and takes precedence over
   * the `ssdq` of the base record.
   */
  protected get record() { return { ...super.record, ssdq: regionText(this.order) } }

  protected loaded(data: Values) {
    super.loaded(data)
    this.locations = data.upmsWarehouseDetail as StorageLocation[] ?? []
  }

  showLocation(location: Partial<StorageLocation> = {}) {
    if (!this.id) return toast('请保存主表信息！')
    // A copy with defaults, so that typing in the panel doesn't alter the list before the place is
    // stored.
    this.location = { cwmc: '', sm: '', ...location }
    // One wish for each opening of the panel: repeated tries from the same panel share it.
    this.locationWish = new Wish({ look: this.hasLocation })
    this.isLocationShown = true
  }

  saveLocation() {
    const { location, locations } = this
    const cwmc = location.cwmc?.trim()
    if (!cwmc) return toast('请输入仓位名称！')
    // The spread comes after `rowno`, so a known place keeps its own number, while a new one
    // beside three others gets 4. The trimmed name comes later still and replaces what was typed.
    return this.changeLocations({ master: { rowno: locations.length + 1, ...location, cwmc, warehouseId: this.id }, id: null }, this.locationWish)
  }

  /** Whether the location in the panel was stored after all. Its name is its own. */
  private async hasLocation() {
    const { data } = await this.request(this.id) as { data?: { upmsWarehouseDetail?: StorageLocation[] } }
    const { detailsId, cwmc, sm } = this.location
    // A new place has no id yet and is recognised by its name alone; a known one must match in id,
    // name and remark.
    return data?.upmsWarehouseDetail?.some((one) => one.cwmc === cwmc?.trim() && (!detailsId || (one.detailsId === detailsId && one.sm === sm))) ? asDone() : undefined
  }

  async removeLocation({ detailsId }: StorageLocation) {
    if (await confirm(remindinfo.title, remindinfo.del)) return this.changeLocations({ master: null, id: detailsId })
  }

  /**
   * A `master` with a null id stores a place; a null `master` with an id deletes that one.
   */
  private changeLocations(body: { master: object | null, id: unknown }, wish?: Wish) {
    return this.act(async () => {
      const reply = await change('warehouse_position', body, wish)
      // Returning here leaves the panel open with what was typed, ready for another try.
      if (!reply.ok) return toast(reply.error)
      this.isLocationShown = false
      toast(remindinfo.savesucceed)
      // A new location has its id only there.
      const fresh = await this.request(this.id)
      // If just this read fails, the former list stays on show and the error is told.
      if (fresh.ok) this.locations = (fresh.data as { upmsWarehouseDetail?: StorageLocation[] }).upmsWarehouseDetail ?? []
      else toast(fresh.error)
    })
  }
}
