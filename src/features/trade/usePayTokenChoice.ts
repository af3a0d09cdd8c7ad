import type {Account} from '@/core/accounts/Account'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import {chainOfToken} from '@/core/trade/tradeChains'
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
    if (multiScreen && switchAccountOnSelectedToken({token, currentAccount: account}).accountSwitchTo) {
      navigation.replace(multiScreen, {chainEnum: chainOfToken(token), tokenId: token.id})
    } else setToken(token)
  }
}
