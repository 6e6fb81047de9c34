const blocked = ['select ', 'update ', ' and ', ' or ', 'delete ', 'insert ', 'truncate ', 'char ', ' into', 'substr ',
  'declare ', 'exec ', 'master ', 'drop ', 'execute ', 'union ', 'like ', 'http']

const isNothing = (value: unknown) => value === null || value === undefined || value === '' || value === 0 || value === false

/** The server refuses texts with these words. That is a rule of input, no protection. */
export function special(value: unknown): boolean {
  if (isNothing(value)) return false
  const text = String(value).toLowerCase()
  return blocked.some((word) => text.includes(word))
}

const symbols = /[\u{1F000}-\u{1FBFF}\u2122-\u2B55\u303D\u3030©®]|[\d#]\uFE0F?\u20E3|\*\uFE0F\u20E3|[\u203C-\u3299]\uFE0F/u

/** Whether a text holds what some records can't: emoji, keycaps, and signs such as arrows, circled digits and stars. */
export const hasSymbols = (text: string) => symbols.test(text)

/** The value as text without blanks around it; nothing, 0 and false stay as they are. */
export function trim<T>(value: T): T | string {
  return isNothing(value) ? value : String(value).trim()
}

/** What a picker shows until something is chosen. */
export const unchosen = '请选择'

/** A value on its way to the server: an unchosen picker is empty. */
export const sent = (value: unknown) => value === unchosen ? '' : trim(value)
