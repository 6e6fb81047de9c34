/** Why a call is refused; its text reaches the user. */
export class Refusal extends Error {
  readonly code: number
  /** What the app needs to know beside the text */
  readonly facts?: object
  constructor(text: string, code = 0, facts?: object) {
    super(text)
    this.code = code
    this.facts = facts
  }
}

export const forbidden = () => new Refusal('您没有此操作的权限！')

/** A reply that is only a text for the user, beside its data. */
export class Told {
  readonly message: string
  constructor(message: string) {
    this.message = message
  }
}

/** A reply whose record stands beside its code, as `rows`. */
export class Beside<Data = unknown> {
  readonly record: Data
  constructor(record: Data) {
    this.record = record
  }
}

/** A reply whose count stands beside its data. */
export class Rows<Data = unknown> {
  readonly data: Data
  readonly total: number
  constructor(data: Data, total: number) {
    this.data = data
    this.total = total
  }
}
