/*
 * Gives the service agreement page its title; Page does the rest.
 */
import { Page } from '@/shell/page'

export default class ServiceAgreement extends Page {
  title = '服务协议'
}
