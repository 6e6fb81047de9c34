/** Templates that address the workman of a bill instead of its customer, by the SMS kind of the bill */
export const workmanTemplates: Record<string, { codes: string[], block: string, name: string, phone: string } | undefined> = {
  9: { codes: ['SMS_161591540', 'SMS_262570441'], block: 'installation', name: 'azsf', phone: 'azsfdh' },
  10: { codes: ['FYI_316713374', 'IQX_315498259'], block: 'maintenance', name: 'wxsf', phone: 'sfdh' },
}
