import type { RecordDirectory, RecordEndpoint, RecordKinds } from '../record-kinds'
import type { SheetKinds } from '../sheet-kinds'
import type { StaffRecord } from '../staff'
import type { TreeReply } from '../trees'
import type { DeliveryCategory } from '../trips'
import type { AccountRecord } from './accounts'
import type { BrandRecord } from './brands'
import type { CarryOver } from './carry-over'
import type { CostCategory } from './cost-categories'
import type { CustomerRecord } from './customers'
import type { District } from './districts'
import type { GoodsRecord, StandardPriceRow } from './goods-records'
import type { Parameter } from './parameters'
import type { ProcessingRecord } from './processing'
import type { ServiceCategory } from './services'
import type { OtherTrader, SupplierRecord } from './suppliers'
import type { Warehouse } from './warehouses'

/** What each kind of master record says */
export interface Records {
  staffrecord: StaffRecord
  supplierrecord: SupplierRecord
  regionrecord: District
  othertraderrecord: OtherTrader
  brandrecord: BrandRecord
  clientrecord: CustomerRecord
  account: AccountRecord
  entrepot: Warehouse
  goodsrecord: GoodsRecord
  standardprice: StandardPriceRow
}

/** What the list of each kind tells that is entered in a sheet */
export interface SheetRows {
  position: TreeReply
  goodstype: TreeReply
  param: Parameter
  process: ProcessingRecord
  dispatchtype: DeliveryCategory
  aftersaleType: ServiceCategory
  costtype: CostCategory
  frozen: CarryOver
}

type Word<Kind extends RecordDirectory> = RecordKinds[Kind]['endpoint']
type Loads = { [Kind in RecordDirectory as `${Word<Kind>}_infobyid`]: { [Name in RecordKinds[Kind]['record']]: Partial<Records[Kind]> } }
type Saves = { [Kind in Exclude<RecordDirectory, 'standardprice'> as Extract<RecordEndpoint, `${Word<Kind>}_${'save' | 'create' | 'update'}`>]: Partial<Records[Kind]> }
type Ending<Endpoint extends string, Word extends string> = Extract<Endpoint, `${string}_${Word}`>

type SheetLists = { [Kind in keyof SheetKinds as SheetKinds[Kind]['list']]: SheetRows[Kind][] }
type SheetSaves = { [Kind in keyof SheetKinds as SheetKinds[Kind]['save']]: { [Id in SheetKinds[Kind]['id']]: number } }

declare module './index' {
  /** The operations that every kind of master record has, or of records in a sheet. A load may leave out what nobody has filled in. A save answers with the record, or with what of it the editor needs. */
  interface Endpoints extends Loads, Saves, SheetLists, SheetSaves, Record<Ending<RecordEndpoint, 'using' | 'delete' | 'del'> | SheetKinds[keyof SheetKinds]['delete'], null> {
    /** The id */
    standardprice_save: number
  }
}
