/**
 * Templates that address the workman of a bill instead of its customer, by the SMS kind of the bill.
 * A company registers them under these codes with its SMS service.
 */
export const workmanTemplates: Record<string, { codes: string[], block: string, name: string, phone: string } | undefined> = {
  9: { codes: ['AZ_PAIGONG', 'AZ_GAIPAI'], block: 'installation', name: 'azsf', phone: 'azsfdh' },
  10: { codes: ['WX_PAIGONG', 'WX_GAIPAI'], block: 'maintenance', name: 'wxsf', phone: 'sfdh' },
}
