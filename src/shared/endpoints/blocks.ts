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
    examine_apply_save: unknown
    examine_apply_repeal: unknown
    /** May propose the next approver */
    examine_approve_check: { nextSprId?: string, nextSpr?: string, sqyy?: string } | null
    examine_approve_save: unknown
    attachment_upload: AttachmentFile
    attachment_lilst: { info: AttachmentFile[], domain: string }
    attachment_remove: unknown
    sms_send: unknown
    /** `shdzEdit`: the delivery address may be typed */
    shdz_eidt: { shdzEdit: boolean }
  }
}
