/*
 * Holds the state of a token sheet: whether it is open, the keyword and the two filters. The
 * filters are flags rather than copies, so while a flag is on, the account and chain follow the
 * form's current values. A removed filter shows as a null account or an empty chainServerId, and
 * opening the sheet puts both back.
 */
import {useState} from 'react'
import type {Account} from '@/core/accounts/Account'
import {isWatchOrSafeAccount} from '@/core/accounts/accountUtils'
import {useScreenSceneAccountContext} from '@/core/accounts/scenes/ScreenSceneAccountContext'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import type {TokenSelectorType} from '@/core/portfolio/selector/SelectorToken'

/** The forms that can pay from any of the person's addresses, and their screens. */
const MULTI_ADDRESS_SCREENS: Partial<Record<TokenSelectorType, string>> = {
  swapFrom: 'MultiSwap',
  bridgeFrom: 'MultiBridge',
}

interface FormChoice {
  type: TokenSelectorType
  accountInScreen: Account | null
  chainId: ChainServerId
}

/** Whose tokens the sheet lists, and on which chain: the form's, until the person removes a filter. */
export function useTokenQuery({type, accountInScreen, chainId}: FormChoice) {
  const {forScene, ofScreen} = useScreenSceneAccountContext()
  const [visible, setVisible] = useState(false)
  const [keyword, setKeyword] = useState('')
  const [hasAccountFilter, setHasAccountFilter] = useState(true)
  const [hasChainFilter, setHasChainFilter] = useState(true)
  const account = hasAccountFilter ? accountInScreen : null
  const spansAddresses = forScene === 'MakeTransactionAbout' && MULTI_ADDRESS_SCREENS[type] === ofScreen

  // A keyword hides the account chip but leaves the account itself in force. The chain is likewise
  // passed on for types other than swapFrom, though no chip shows it.
  return {
    visible,
    keyword,
    account,
    chainServerId: hasChainFilter ? chainId : '',
    displayAccountFilter: spansAddresses && !keyword && !isWatchOrSafeAccount(account),
    displayChainFilter: type === 'swapFrom',
    setKeyword,
    removeAccountFilter: () => setHasAccountFilter(false),
    removeChainFilter: () => setHasChainFilter(false),
    close: () => setVisible(false),
    // A removed filter stays off only until the next opening. The keyword is left as it is.
    open() {
      setHasAccountFilter(true)
      setHasChainFilter(true)
      setVisible(true)
    },
  }
}

export type TokenQueryState = ReturnType<typeof useTokenQuery>
