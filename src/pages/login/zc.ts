/*
 * Gives the privacy policy page its title; Page does the rest.
 */
import { Page } from '@/shell/page'

export default class PrivacyPolicy extends Page {
  title = '隐私政策'
}
