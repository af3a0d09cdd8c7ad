import {useEffect, useState} from 'react'

/** Follows `value` once that has stayed the same for a while. */
export function useSettledValue<Value>(value: Value, quietMs: number): Value {
  const [settled, setSettled] = useState(value)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), quietMs)
    return () => clearTimeout(timer)
  }, [value, quietMs])
  return settled
}
