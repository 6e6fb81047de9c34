/*
 * Offers the print templates of a single type for ticking; the type goes along in the request, and
 * a card shows just the template's name.
 */
import type { PrintTemplate } from '@/shared/endpoints/company'
import { TickList } from '@/families/list/tick-list'

/** 打印模板 of one type */
export default class PrintList extends TickList<PrintTemplate> {
  endpoint = 'print_list' as const
  name = '选择模板'
  hint = ''
  type = 10

  body() { return { templateType: this.type } }
  idOf(row: PrintTemplate) { return row.id }
  card({ name }: PrintTemplate) { return { title: name } }
}
