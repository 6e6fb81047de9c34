import DOMPurify from 'dompurify'
import { settings } from '@/phone/settings'

const purifier = DOMPurify(window)

/** Where the company's own server is: a colleague's text tells nobody else, and nobody on the way, who reads it. */
const own = [settings.baseURL, settings.imgURL].map((address) => new URL(address, window.location.href).origin)

function mayLoad(address: string): boolean {
  try {
    const { protocol, origin } = new URL(address, window.location.href)
    return ['https:', 'data:'].includes(protocol) || own.includes(origin)
  } catch {
    return false
  }
}

purifier.addHook('afterSanitizeAttributes', (element) => {
  for (const name of ['src', 'poster']) if (!mayLoad(element.getAttribute(name) ?? '')) element.removeAttribute(name)
  if (element.tagName !== 'A') return
  // A link in a text leads out of the app, never to another page in its place.
  if (!element.getAttribute('href')?.startsWith('https://')) return element.removeAttribute('href')
  element.setAttribute('target', '_blank')
  element.setAttribute('rel', 'noopener noreferrer')
})

/** Formatted text from the server or another user, without whatever could run, send or disguise something, or plays by itself. */
export function sanitise(html: string): string {
  return purifier.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog', 'marquee'],
    FORBID_ATTR: ['style', 'class', 'id', 'name', 'srcset', 'background', 'autoplay'],
  })
}
