import { isEmpty } from '@/shared/field-maps'
import type { CommissionRule } from '@/shared/kinds/royalty'
import { formatNum } from '@/shared/numbers'

export const newRule = (): CommissionRule => ({
  rowno: '', mxid: '', jtfs: '', xsqd: '', ppmc: '', xslb: '', dyyjc: '', dyyjd: '', zkc: '', zkd: '', tcl: '', sm: '',
})

/** 当月业绩 as it is read; where no amount is given, the range has no end. */
export const performanceOf = (amount: number | string) => isEmpty(amount) ? '' : formatNum(amount)
