import { sent } from '@/shared/input'
import { toast } from '@/shell/feedback'

/** A customer whose documents a bill deals with; with `qfdz` 区分地址 only those of the one delivery address. */
interface Owner {
  khbm: string
  shdz: string
  qfdz: boolean
}

/** Whose documents can be chosen, and at which address; says what is still to be chosen. */
export function ownerOf({ khbm, shdz, qfdz }: Owner): Pick<Owner, 'khbm' | 'shdz'> | undefined {
  const missing = !sent(khbm) ? '请先选择客户！' : qfdz && !sent(shdz) ? '请选择送货地址！' : ''
  if (!missing) return { khbm, shdz: qfdz ? shdz : '' }
  toast(missing)
  return
}
