/** A copy that shares nothing with the original; `structuredClone` refuses the reactive data of screens. */
export function deepCopy<T>(value: T): T {
  if (value === null || typeof value !== 'object') return value
  if (Array.isArray(value)) return value.map(deepCopy) as T
  return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, deepCopy(member)])) as T
}
