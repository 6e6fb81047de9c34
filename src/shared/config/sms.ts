/**
 * Templates that address the workman of a bill, or the driver of a trip, instead of the customers, by the SMS kind of the bill.
 * A company registers them under these codes with its SMS service.
 */
export const workmanTemplates: Record<string, { codes: string[], block: string, name: string, phone: string } | undefined> = {
  8: { codes: ['PC_PAICHE', 'PC_GAIPAI'], block: 'order', name: 'sjxm', phone: 'sjdh' },
  9: { codes: ['AZ_PAIGONG', 'AZ_GAIPAI'], block: 'installation', name: 'azsf', phone: 'azsfdh' },
  10: { codes: ['WX_PAIGONG', 'WX_GAIPAI'], block: 'maintenance', name: 'wxsf', phone: 'sfdh' },
}
