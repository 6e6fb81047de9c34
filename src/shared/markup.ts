const signs: Record<string, string> = { nbsp: ' ', lt: '<', gt: '>', quot: '"', amp: '&' }

/** The words of a formatted text, without its tags; where a line ends stands a blank. */
export const wordsOf = (html: string) => html.replace(/<\/(div|p|li|h\d)>|<br[^>]*>/gi, ' ').replace(/<[^>]+>/g, '').trim().replace(/&(nbsp|lt|gt|quot|amp);/g, (_, name: string) => signs[name])

/** Whether a formatted text shows nothing: tags alone are no text. */
export const isBlank = (html: string) => !/<img\b/i.test(html) && !wordsOf(html).trim()
