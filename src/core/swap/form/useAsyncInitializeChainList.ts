import {useEffect, useEffectEvent} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {useFirstChain} from '@/core/trade/form/useFirstChain'

interface ChainChoice {
  account: KeyringAccount | null | undefined
  supportChains: readonly ChainEnum[]
  /** Nothing is named any more once a chain is chosen, by whomever. */
  isChosen: boolean
  onChainInitializedAsync(chain: ChainEnum): void
}

/** Names the chain on which a form should start, once the account's balances are read. */
export function useAsyncInitializeChainList({account, supportChains, isChosen, onChainInitializedAsync}: ChainChoice) {
  const enabled = !isChosen && Boolean(account)
  const {firstChain} = useFirstChain(account, supportChains, {enabled})
  const handOver = useEffectEvent(onChainInitializedAsync)
  useEffect(() => {
    if (enabled && firstChain) handOver(firstChain)
  }, [enabled, firstChain])
}
