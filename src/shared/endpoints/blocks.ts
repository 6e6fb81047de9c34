/** What all editors share: approval, attachments, SMS and the history of a bill. */
export interface AttachmentFile {
  attachmentId: number
  /** The stored path; shown behind the `domain` of the reply */
  url: string
  contentType: string
  domain?: string
  /** The name of the file, where the server tells it */
  fileName?: string
}

declare module './index' {
  interface Endpoints {
    /** May propose an approver */
    examine_apply_before: { sprId?: string, spr?: string } | null
    examine_apply_save: null
    examine_apply_repeal: null
    /** May propose the next approver */
    examine_approve_check: { nextSprId?: string, nextSpr?: string, sqyy?: string } | null
    examine_approve_save: null
    attachment_upload: AttachmentFile
    attachment_lilst: { info: AttachmentFile[], domain: string }
    attachment_remove: null
    sms_send: null
    /** `shdzEdit`: the delivery address may be typed */
    shdz_eidt: { shdzEdit: boolean }
  }
}
