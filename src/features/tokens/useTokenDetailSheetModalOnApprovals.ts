import {atom, useAtom} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {DisplayedToken, TokenItemInput} from '@/core/foundation/tokens/DisplayedToken'
import {ensureAbstractPortfolioToken} from '@/core/portfolio/tokens/walletTokens'

const focusAtom = atom<{token: DisplayedToken; account?: KeyringAccount | null} | null>(null)

/** Lets an approval show a token without owning a sheet: `ApprovalTokenDetailSheetModalStub` draws it. */
export function useTokenDetailSheetModalOnApprovals() {
  const [focus, setFocus] = useAtom(focusAtom)
  return {
    focusingToken: focus?.token ?? null,
    selectedAccount: focus?.account,
    /** Without an account the sheet can show neither its balance nor its history. */
    openTokenDetailPopup: (token: TokenItemInput, account?: KeyringAccount | null) =>
      setFocus({token: ensureAbstractPortfolioToken(token), account}),
    cleanFocusingToken: () => setFocus(null),
  }
}
