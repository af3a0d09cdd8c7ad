/** Changes a shallow copy that is of the same class as the base. Lists and records inside it are still shared. */
export function produce<T extends object>(base: T, change: (copy: T) => void): T {
  const copy: T = Object.assign(Object.create(Object.getPrototypeOf(base)), base)
  change(copy)
  return copy
}
