// Reports open on this month, and reminders on today: on the first of a month, or at night, there would be nothing for the tests to look at.
const RealDate = Date
const ahead = new RealDate(2026, 10, 18, 15).getTime() - RealDate.now()

globalThis.Date = class extends RealDate {
  constructor(...values: [] | [number]) {
    super(...values.length ? values : [RealDate.now() + ahead] as [number])
  }

  static now() { return RealDate.now() + ahead }
} as DateConstructor
