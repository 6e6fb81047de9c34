/** Gives a request up after some milliseconds. `AbortSignal.timeout` is missing on phones that still work well. */
export function patience(time: number): AbortSignal {
  const controller = new AbortController()
  setTimeout(() => controller.abort(), time)
  return controller.signal
}
