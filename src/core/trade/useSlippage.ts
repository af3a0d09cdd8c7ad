/*
 * Supplies the slippage state of swap and bridge forms. Swaps share atoms that write through to
 * `swapService`, while a bridge form keeps its values in its own component state. Both go through
 * `slippageOf`, which applies the cap and puts the fallback in place of text that is no number.
 */
import {atom, useAtom} from 'jotai'
import {useState} from 'react'
import {swapService} from '@/core/container'
import {SLIPPAGE_RULES, type Slippage, type SlippageStore, slippageOf} from './slippage'

const slippageAtom = preferenceAtom(
  () => swapService.getSlippage(),
  percent => swapService.setSlippage(percent),
)
const autoSlippageAtom = preferenceAtom(
  () => swapService.getAutoSlippage(),
  isAuto => swapService.setAutoSlippage(isAuto),
)
const customSlippageAtom = preferenceAtom(
  () => swapService.getIsCustomSlippage() ?? false,
  isCustom => swapService.setIsCustomSlippage(isCustom),
)

export function useSlippageStore(): SlippageStore {
  const [slippage, setSlippage] = useAtom(slippageAtom)
  const [autoSlippage, setAutoSlippage] = useAtom(autoSlippageAtom)
  const [isCustomSlippage, setIsCustomSlippage] = useAtom(customSlippageAtom)
  return {slippage, setSlippage, autoSlippage, setAutoSlippage, isCustomSlippage, setIsCustomSlippage}
}

/** Of swaps: the same on every screen, and kept between launches. */
export function useSlippage(): Slippage {
  return slippageOf('swap', useSlippageStore())
}

/** Of one bridge form. It starts afresh whenever the form opens. */
export function useBridgeSlippage(): Slippage {
  const [slippage, setSlippage] = useState<string>(SLIPPAGE_RULES.bridge.fallback)
  const [autoSlippage, setAutoSlippage] = useState(true)
  const [isCustomSlippage, setIsCustomSlippage] = useState(false)
  const store = {slippage, setSlippage, autoSlippage, setAutoSlippage, isCustomSlippage, setIsCustomSlippage}
  return slippageOf('bridge', store)
}

/** Follows a stored value, and writes through to it. */
function preferenceAtom<Value>(read: () => Value, write: (value: Value) => void) {
  // The atoms above call this while the module loads, so the first read happens then. Mounting
  // reads again, which picks up what the service has stored in between.
  const held = atom(read())
  held.onMount = hold => hold(read())
  return atom(
    get => get(held),
    (_, set, value: Value) => {
      // The service comes first: if it throws, the atom keeps its old value and screens show
      // nothing that was not stored.
      write(value)
      set(held, value)
    },
  )
}
