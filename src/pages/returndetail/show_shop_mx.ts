import { ReturnLine } from '@/families/returns/return-line'

/** 退货明细 of a return that can't be changed */
export default class ShowReturnLine extends ReturnLine {
  readonly = true
}
