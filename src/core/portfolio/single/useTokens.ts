import {useEffect, useEffectEvent, useRef} from 'react'
import {useAddressList} from './useAddressList'

/**
 * The tokens of an address. With `autoLoad` they load for each new address and each new `extraKey`. A new `trigger`
 * other than 0 loads them in any case. `force` is for these automatic loads.
 */
export function useTokens(address?: string, autoLoad = true, trigger = 0, extraKey?: string, force = false) {
  const {list, data, status} = useAddressList('tokens', address)
  const loaded = useRef<{list: typeof list; extraKey: string | undefined}>(undefined)
  const load = useEffectEvent(() => void list.load(force))
  const cancel = useEffectEvent(() => list.cancel())

  useEffect(() => {
    if (!autoLoad || (loaded.current?.list === list && loaded.current.extraKey === extraKey)) return
    const timer = setTimeout(() => {
      loaded.current = {list, extraKey}
      load()
    })
    return () => clearTimeout(timer)
  }, [list, autoLoad, extraKey])

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of either ends the load under way
  useEffect(() => () => cancel(), [trigger, extraKey])

  useEffect(() => {
    if (trigger) load()
  }, [trigger])

  return {tokens: data, status, isLoading: status === 'pending', updateData: list.load}
}
