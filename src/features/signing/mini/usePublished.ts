import {type PrimitiveAtom, useSetAtom} from 'jotai'
import {useEffect} from 'react'

/** Keeps the value in the atom for as long as the component lives. */
export function usePublished<Value>(target: PrimitiveAtom<Value>, value: Value, empty: Value) {
  const publish = useSetAtom(target)
  useEffect(() => publish(value), [publish, value])
  useEffect(() => () => publish(empty), [publish, empty])
}
