/*
 * Sets up the list of income bills, whose cards are made by settledCard.
 */
import { billKinds } from '@/shared/bill-kinds'
import { ApportionedList, settledCard } from '@/families/apportioned/apportioned-list'

/** 其他收入单列表 */
export default class Incomes extends ApportionedList {
  kind = billKinds.income
  card = settledCard
}
