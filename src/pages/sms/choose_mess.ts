import type { SmsTemplate } from '@/shared/endpoints/sms'
import { ChooseTemplate } from './templates'

/** The template of a message to all customers of a delivery trip; its task takes the name of the template. */
export default class ChooseTripTemplate extends ChooseTemplate {
  write({ mbmc, mbdm, mbnr }: SmsTemplate) {
    return { sms: { mbmc, rwmc: mbmc, mbbm: mbdm, dxmb: mbnr } }
  }
}
