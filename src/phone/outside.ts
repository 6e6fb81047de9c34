import { onPhone } from './platform'

/** Puts a text on the clipboard; false when the phone refuses. */
export async function copyText(text: string): Promise<boolean> {
  const { Clipboard } = await import('@capacitor/clipboard')
  return Clipboard.write({ string: text }).then(() => true, () => false)
}

export function dial(number: string) {
  window.location.href = `tel:${number.replace(/[^\d+]/g, '')}`
}

/** Opens an outside address in the browser; only https, since some addresses come from the server. */
export async function browse(url: string) {
  if (!/^https:\/\//i.test(url)) return
  if (!onPhone) return void window.open(url, '_blank', 'noopener')
  const { Browser } = await import('@capacitor/browser')
  await Browser.open({ url })
}
