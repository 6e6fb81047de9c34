import DOMPurify from 'dompurify'

const purifier = DOMPurify(window)

// A link in a text leads out of the app, never to another page in its place.
purifier.addHook('afterSanitizeAttributes', (element) => {
  if (element.tagName !== 'A') return
  if (!element.getAttribute('href')?.startsWith('https://')) return element.removeAttribute('href')
  element.setAttribute('target', '_blank')
  element.setAttribute('rel', 'noopener noreferrer')
})

/** Formatted text from the server or another user, without whatever could run, send or disguise something. */
export function sanitise(html: string): string {
  return purifier.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
    FORBID_ATTR: ['style', 'class', 'id', 'name'],
  })
}
