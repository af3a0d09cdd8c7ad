/** A deep copy of a value that JSON can hold. */
export function copyOf<Value>(value: Value): Value {
  return JSON.parse(JSON.stringify(value))
}
