/** What stands for a figure that nobody has told, or not yet: it isn't 0. */
export const untold = '—'

/** A figure under its name; with `open` a tap shows what it is made of, and with null it does nothing: not even what a tap on the row does. */
export interface Figure {
  label: string
  value: unknown
  open?: (() => unknown) | null
  /** Good or bad news at a glance */
  tone?: 'good' | 'bad' | 'warn'
}
