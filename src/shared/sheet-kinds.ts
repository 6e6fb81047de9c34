interface Constants {
  name: string
  /** The field of its id in the sheet */
  id: string
  list: string
  save: string
  delete: string
  /** The resource of its permission codes */
  rights: string
  /** Those codes that aren't made of the resource and the action */
  codes?: Partial<Record<SheetAction, string>>
  /** What a record must hold, in the order in which it is missed, each with what is said then */
  required: Record<string, string>
}

type SheetAction = 'read' | 'create' | 'edit' | 'save' | 'delete'

/** All such kinds; the app and the sample back end both read them. */
const kinds = {
  position: {
    name: '使用位置', id: 'positionId', list: 'position_list', save: 'position_save', delete: 'position_del', rights: 'usePosition',
    required: { mc: '请输入名称！', bh: '请输入编号！' },
  },
  goodstype: {
    name: '商品类别', id: 'typeId', list: 'goodstype_list_type', save: 'goodstype_save', delete: 'goodstype_del', rights: 'goodsType',
    required: { mc: '请输入名称！', bh: '请输入编号！' },
  },
  param: {
    name: '公共参数', id: 'paramId', list: 'public_list', save: 'public_save', delete: 'public_del', rights: 'publicParams',
    codes: { create: 'upms:publicPararms:create' },
    required: { mc: '请输入名称！', ls: '请输入类别！' },
  },
  process: {
    name: '加工类别', id: 'typeId', list: 'process_list_type', save: 'process_save', delete: 'process_delete', rights: 'processType',
    required: { jgmc: '请输入加工名称！', skdj: '请输入收客单价！', jgdj: '请输入加工单价！', jjdw: '请输入计价单位！' },
  },
  dispatchtype: {
    name: '送货类别', id: 'id', list: 'dispatch_type_list1', save: 'dispatch_type_save', delete: 'dispatch_type_del', rights: 'dispatchType',
    required: { pcyj: '请选择派车依据！', mc: '请输入送货类别！', dj: '请输入运费单价！' },
  },
  aftersaleType: {
    name: '售后类别', id: 'id', list: 'aftersale_type_list', save: 'aftersale_type_save', delete: 'aftersale_type_del', rights: 'aftersaleType',
    required: { lx: '请选择类型！', mc: '请输入类别名称！', dj: '请输入收费单价！' },
  },
  costtype: {
    name: '费用类别', id: 'costId', list: 'cost_type_list', save: 'cost_type_save', delete: 'cost_type_del', rights: 'costType',
    codes: { save: 'upms:costType:create:save' },
    required: { bh: '请输入编号！', mc: '请输入名称！', szlb: '请选择类别！' },
  },
  frozen: {
    name: '月度结转', id: 'frozenId', list: 'frozen_list', save: 'frozen_save', delete: 'frozen_del', rights: 'frozen',
    codes: { create: 'upms:frozen:index:create', edit: 'upms:frozen:index:edit', save: 'upms:frozen:create:save', delete: 'upms:frozen:index:delete' },
    required: { jzyd: '请输入结转月度！', jzjg: '请选择机构！', jzrqc: '请选择日期！', jzrqd: '请选择日期！' },
  },
} as const satisfies Record<string, Constants>

export type SheetKinds = typeof kinds
type SheetEndpoint = SheetKinds[keyof SheetKinds]['list' | 'save' | 'delete']

/** The constants of one kind of small records, each of which is entered in a sheet over their list. */
export type SheetKind = Constants & Record<'list' | 'save' | 'delete', SheetEndpoint>

export const sheetKinds: { [Kind in keyof SheetKinds]: SheetKind & Pick<SheetKinds[Kind], 'list' | 'save' | 'delete'> } = kinds

/** The permission code of an action on a kind. */
export const sheetRight = ({ rights, codes }: SheetKind, action: SheetAction) => codes?.[action] ?? `upms:${rights}:${action}`
