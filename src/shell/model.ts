import { reactive } from 'vue'

/**
 * Plain data with methods, drawn by a template that follows every change.
 * The constructor hands out the reactive proxy, so fields and a captured `this` are reactive in subclasses too,
 * and binds the methods, so a template or a callback can pass one on by name.
 */
export abstract class Model {
  constructor() {
    const model = reactive(this)
    for (let level = Object.getPrototypeOf(this); level !== Object.prototype; level = Object.getPrototypeOf(level))
      for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(level)))
        if (typeof value === 'function' && name !== 'constructor' && !Object.hasOwn(this, name))
          Object.defineProperty(this, name, { value: value.bind(model), configurable: true, writable: true })
    return model
  }
}
