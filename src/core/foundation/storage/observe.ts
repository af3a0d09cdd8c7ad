export type ChangeListener = (key: string, value: unknown) => void

interface Observers {
  /** Called after each change at any depth. */
  onChange: () => void
  /** Called before a property of the root itself is assigned. */
  beforeSet?: ChangeListener | undefined
}

/** What each view stands for, whichever root it belongs to. */
const originals = new WeakMap<object, unknown>()

/** A view of plain objects and lists that tells when they change through it. */
export function observe<T extends object>(root: T, {onChange, beforeSet}: Observers): T {
  const views = new WeakMap<object, object>()

  const handler: ProxyHandler<object> = {
    get(target, key) {
      // Lists that are built from parts of a store hold views. A write looks behind them, which is far faster.
      if (key === 'toJSON' && !(key in target)) return () => target
      const value: unknown = originalOf(Reflect.get(target, key))
      // What a frozen object holds must be given as it is.
      return isPlain(value) && !Object.isFrozen(target) ? viewOf(value) : value
    },
    set(target, key, value) {
      const original = originalOf(value)
      if (target === root && typeof key === 'string') beforeSet?.(key, original)
      const done = Reflect.set(target, key, original)
      onChange()
      return done
    },
    deleteProperty(target, key) {
      const done = Reflect.deleteProperty(target, key)
      onChange()
      return done
    },
  }

  const makeView = <V extends object>(original: V): V => {
    const view = new Proxy<V>(original, handler)
    views.set(original, view)
    originals.set(view, original)
    return view
  }
  const viewOf = (original: object) => views.get(original) ?? makeView(original)

  return makeView(root)
}

/** What a view stands for. It is far faster to read, but a change to it is neither heard nor stored. */
export function originalOf<T>(value: T): T
export function originalOf(value: unknown): unknown {
  return typeof value === 'object' && value !== null ? (originals.get(value) ?? value) : value
}

function isPlain(value: unknown): value is object {
  if (typeof value !== 'object' || value === null) return false
  const prototype = Object.getPrototypeOf(value)
  return prototype === Object.prototype || prototype === Array.prototype || prototype === null
}
