import type { SessionRecord } from '../session-record'

declare module './index' {
  interface Endpoints {
    login: SessionRecord
    /** Logs in and binds an outside account to the user */
    weixin_bindinglogin: SessionRecord
    /** Ends the session that another device holds */
    forceout: null
    /** `state` true: nobody is bound to the outside account yet; else `user` may log in with this sign-in token */
    weixin_accredit: { state: boolean, user?: { companySeq: string, username: string, password: string } }
    logout: null
    /** The code of the first-run guide that a phone must have shown */
    guide_ischeckguide: number
    /** The pictures of that guide */
    guide_list: { url: string }[]
    /** Signs in the web page whose code the phone has scanned */
    scan: null
    /** Option lists by name, in the order asked for */
    select_list: { list: { mc: string }[] }[]
  }
}
