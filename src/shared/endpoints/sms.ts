/** A text that the SMS provider has approved, with places for the data of a bill */
export interface SmsTemplate {
  /** 模板编码 */
  mbdm: string
  /** 模板名称 */
  mbmc: string
  /** 模板内容 */
  mbnr: string
  /** 适用品牌 */
  sypp: string
}

declare module './index' {
  interface Endpoints {
    sms_list: SmsTemplate[]
    /** A template filled for a bill: `ylcs` the parameters, `ylnr` the text */
    sms_ylnr: { ylcs: Record<string, string>, ylnr: string }
  }
}
