import type {Account} from '@/core/accounts/Account'
import {findChain} from '@/core/foundation/chains/findChain'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import {useSwitchSceneAccountOnSelectedTokenWithOwner} from '@/features/tokens/useSwitchSceneAccountOnSelectedTokenWithOwner'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'

interface PayingForm {
  account: Account | null
  /** Its route, if the person can change the account in it. */
  multiScreen: 'MultiSwap' | 'MultiBridge' | undefined
  setToken(token: SelectorToken): void
}

/** Takes the token that the person chose to pay with. One of another account opens the form anew for that account. */
export function usePayTokenChoice({account, multiScreen, setToken}: PayingForm) {
  const navigation = useFernoAppNavigation()
  const {switchAccountOnSelectedToken} = useSwitchSceneAccountOnSelectedTokenWithOwner('MakeTransactionAbout')
  return function choose(token: SelectorToken) {
    // Without a chain the new form would take the token that has this address on Ethereum.
    const chainEnum = findChain({serverId: token.chain})?.enum
    if (multiScreen && chainEnum && switchAccountOnSelectedToken({token, currentAccount: account}).accountSwitchTo) {
      navigation.replace(multiScreen, {chainEnum, tokenId: token.id})
    } else setToken(token)
  }
}
