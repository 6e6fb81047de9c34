import LeadLineEditor from './add_shop_mx'

/** 关注商品 of a lead that can't be changed */
export default class ShowLeadLine extends LeadLineEditor {
  toggles: [field: string, label: string][] = [['jyj', '计业绩'], ['jg', '加工'], ['cl', '测量'], ['az', '安装']]
}
