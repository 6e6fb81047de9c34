import type { Requirements } from '../requirements'

/** What the lines of a kind are like */
export interface LineKind {
  /** The number by which choosers and the server know them; no other kind has the same */
  type: number
  /** The pages that edit and show a line, where they don't lie beside the editor */
  pages?: readonly [add: string, show: string]
  /**
   * What goods do once the bill is effective. Those that are bought or taken back come `in`, those that are sold or sent back to suppliers go `out`;
   * all others, such as what is spoiled, lent or carried about, `moves`, and the bill notes in `moved` from where.
   */
  stock: 'in' | 'out' | 'moves' | 'none'
  /** What every line needs, written as the fields that a save asks for */
  required?: string
  /** The price that the goods chooser shows; left out where it shows none */
  price?: 'ybzdj' | 'ckjj'
  /** Its basket shows an amount. */
  amount: boolean
  /** Money is hidden from those who hold this right, but for the administrator. */
  hiddenBy?: string
  /** Goods and prices don't depend on the bill at all. */
  alone?: true
  /** What goes along of the bill's header, by the name under which it is sent */
  header?: { readonly lx?: string, readonly yj?: string }
  /** Prices depend on the place of delivery. */
  place?: true
  /** The only attribute of goods that can be chosen */
  attribute?: string
  /** The block of the editor that gets the lines */
  block?: 'partdetail'
}

/** A list of rows that a bill has beside its header */
export interface Block {
  /** The field of their ids */
  id: string
  /** What the server keeps them as; without it they are the lines themselves, `detail` */
  as?: string
  /** What a load calls them, where that is another name */
  reply?: string
  /** What pages call fields of goods lines, by their names on the server; without it, only `sl` has another name: `goods_num` */
  names?: { readonly [key: string]: string }
}

/** The constants of one kind of bill. */
export interface BillKind extends Requirements {
  name: string
  /** The letters before its numbers */
  prefix: string
  /** The address of its editor */
  editor: `/pages/${string}/${string}`
  /** The field of the editor that holds the bill's header */
  header: string
  /** The field of the header that holds the bill's id */
  id: string
  /** Where a load holds the header, if not in `bills` */
  record?: string
  /** Where the reply of a save holds it, if that isn't the header itself */
  saved?: string
  /** By what name a load asks for the bill, where it isn't that of its id field */
  askedBy?: 'id'
  /** Its lists of rows, each by the key under which a save sends it; some are changed by endpoints of their own. */
  blocks?: { readonly [key: string]: Block }
  /** Its endpoints begin with this word */
  endpoint: string
  /** The endpoints that are named otherwise */
  list?: 'dihuo_list' | 'costdihuo_list'
  save?: 'processing_save'
  del?: 'delete'
  /** The resource of its permission codes */
  rights: string
  /** 审批: the kind in the approval calls; 21 and 22 are plans and journals */
  bType?: number
  /** The actions whose rights ask for an approval and decide on it, where they aren't the usual ones */
  asks?: string
  decides?: string
  /** The action whose right allows a save, where it isn't the usual one */
  saves?: string
  /** 提交 and 回退: what stands before them in their rights, where it isn't `index`; nothing where that is empty */
  moves?: string
  /** The action whose right allows to open a bill from the list, and to delete it, where each hasn't its own */
  edits?: string
  /** The reviews that it passes instead of 提交, each with the action whose right allows it */
  reviews?: Partial<Record<'wlsh' | 'cwsh' | 'wlht' | 'cwht', string>>
  /** 附件: the kind of its attachments; unrelated kinds share some */
  billType?: number
  /** 短信: the kind of its SMS templates */
  ywdj?: number
  /** What reminds of its bills until they are effective: 提交 asks first. */
  reminder?: string
  /** 回退 gives back what was cancelled of its lines, and asks before. */
  restores?: true
  /** Commit and rollback send the id under its own name instead of `ids` */
  sendsOwnId?: true
  /** The state of a bill that can still be changed; 制订 but for leads */
  draft?: string
  /** The directory of the same bills without money on the screen, or with it: a call by id finds either. */
  twin?: string
  /** Of the two, the one that is meant where nothing else tells them apart is the other one. */
  isSecond?: true
  /** Its lines, of goods or of what is alike */
  lines?: LineKind
  /** The parts that it needs beside them */
  parts?: LineKind
}

/** What every measurement needs */
export const measured = 'yyrq 预约日期, clrq 测量日期, cly 测量员, khbm 客户编码'
/** What whoever works at a customer's needs */
export const served = 'khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址, xsqd 销售渠道'
