import type { Row } from '../company/bill-store'

interface Done {
  /** The number of the try that was done */
  tries: number
  /** What was sent, as text */
  sent: string
  result: unknown
  /** What a save has noted of what it did */
  trace: Row
}

const remembered = 10_000

/**
 * Changes by the keys that clients give them. Whoever has lost the reply sends the change again with its key, and gets
 * the first answer; nothing happens twice. A save whose text has changed meanwhile takes the place of the first one. The
 * tries are numbered: one that was on its way for long and arrives after a later one changes nothing.
 */
export class Repeats {
  private done = new Map<string, Done>()

  /** Runs a change unless it has been done; `run` gets what an earlier try has noted, and adds to it. */
  once(key: string, tries: number, body: unknown, run: (trace: Row) => unknown): unknown {
    const sent = JSON.stringify(body)
    const first = this.done.get(key)
    // What keeps no trace can't be replaced: its first answer holds, as that of a punch.
    if (first && (first.sent === sent || first.tries > tries || !Object.keys(first.trace).length)) return first.result
    const trace = first?.trace ?? {}
    const result = run(trace)
    if (this.done.size >= remembered) this.done.delete(this.done.keys().next().value!)
    this.done.set(key, { tries, sent, result, trace })
    return result
  }
}
