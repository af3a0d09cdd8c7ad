/*
 * Shares one copy of the swap settings among components through a jotai atom, while swapService
 * holds the stored values. A setter writes to the service first and then rereads all three
 * settings into the atom, so the order matters. An aggregator is hidden only by an explicit false
 * in swapViewList; one without an entry stays visible.
 */
import {atom, useAtom} from 'jotai'
import {swapService} from '@/core/container'
import type {DexId} from '@/core/trade/dexes'
import {useSwapSupportedDexList} from './useSwapSupportedDexList'

const readSettings = () => ({
  swapViewList: swapService.getSwapViewList(),
  sortIncludeGasFee: swapService.getSwapSortIncludeGasFee(),
  preferMEVGuarded: swapService.getSwapPreferMEVGuarded(),
})

const settingsAtom = atom(readSettings())
// Reads again at the first subscription, because the initial value dates from when the module was
// loaded.
settingsAtom.onMount = hold => hold(readSettings())

/** The stored settings of swaps. Every user sees a change at once. */
export function useSwapSettings() {
  const [settings, hold] = useAtom(settingsAtom)
  return {
    ...settings,
    setSwapSortIncludeGasFee(isIncluded: boolean) {
      swapService.setSwapSortIncludeGasFee(isIncluded)
      hold(readSettings())
    },
    setSwapPreferMEVGuarded(isPreferred: boolean) {
      swapService.setSwapPreferMEVGuarded(isPreferred)
      hold(readSettings())
    },
  }
}

/** The supported aggregators that the person has not hidden. */
export function useSwapViewDexIdList(): DexId[] {
  const supported = useSwapSupportedDexList()
  const {swapViewList} = useSwapSettings()
  return supported.filter(id => swapViewList[id] !== false)
}
