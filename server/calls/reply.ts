/** Why a call is refused; its text reaches the user. */
export class Refusal extends Error {
  readonly code: number
  constructor(text: string, code = 0) {
    super(text)
    this.code = code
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
export class Beside {
  readonly rows: unknown
  constructor(rows: unknown) {
    this.rows = rows
  }
}

/** A reply whose count stands beside its data. */
export class Rows {
  readonly data: unknown
  readonly total: number
  constructor(data: unknown, total: number) {
    this.data = data
    this.total = total
  }
}
