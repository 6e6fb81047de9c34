/*
 * Lists expense bills and draws each with the shared card for settled bills.
 */
import { billKinds } from '@/shared/bill-kinds'
import { ApportionedList, settledCard } from '@/families/apportioned/apportioned-list'

/** 其他支出单列表 */
export default class Expenses extends ApportionedList {
  kind = billKinds.expend
  card = settledCard
}
