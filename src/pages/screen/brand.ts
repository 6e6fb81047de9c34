/*
 * Offers the brands of `goosband_list` and hands the tapped one to the opener as its `ppmc`,
 * together with the flag `pp_idx`.
 */
import type { Endpoints } from '@/shared/endpoints'
import { Chooser } from '@/families/chooser/chooser'

type Brand = Endpoints['goosband_list'][number]

/** 选择品牌, for the filter of a report */
export default class ChooseBrand extends Chooser<Brand> {
  endpoint = 'goosband_list' as const
  name = '选择品牌'
  hint = '输入品牌编码、品牌名称'

  idOf(row: Brand) { return row.ppmc }
  card(row: Brand) { return { title: row.ppmc } }
  write({ ppmc }: Brand) { return { ppmc, pp_idx: true } }
}
