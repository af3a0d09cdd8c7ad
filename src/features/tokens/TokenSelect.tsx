import {type Ref, useImperativeHandle} from 'react'
import {Keyboard} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {useChainList} from '@/core/foundation/chains/useFindChain'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import type {SelectorToken, TokenSelectorType} from '@/core/portfolio/selector/SelectorToken'
import {filterTokens} from '@/core/portfolio/selector/selectorLists'
import {useSelectTokens} from '@/core/portfolio/selector/useSelectTokens'
import {useSwapRecentToTokens} from '@/core/trade/useSwapRecentToTokens'
import {NetSwitchTabs} from '@/features/chains/NetSwitchTabs'
import {useSwitchNetTab} from '@/features/chains/useSwitchNetTab'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {FilterChips} from './selector/FilterChips'
import {useTokenQuery} from './selector/useTokenQuery'
import {TokenPill} from './TokenPill'
import {TokenSelectorSheetModal, type TokenSelectorSheetModalProps} from './TokenSelectorSheetModal'

const SEARCH_PAUSE_MS = 400

export interface TokenSelectHandle {
  openTokenModal(): void
}

type SheetProps = Pick<TokenSelectorSheetModalProps, 'supportChains' | 'searchPlaceholder' | 'disableItemCheck'>

interface TokenSelectProps extends SheetProps {
  ref?: Ref<TokenSelectHandle>
  type?: Exclude<TokenSelectorType, 'bridgeTo'>
  token?: TokenItem | null
  onTokenChange: (token: SelectorToken) => void
  /** Gets the empty text with every pick, to clear an amount that was typed for another token. */
  onChange?: (amount: string) => void
  accountInScreen?: Account | null
  /** Empty for all chains. */
  chainId?: ChainServerId
  /** Ids that are left out on every chain. */
  excludeTokens?: readonly string[]
  /** Lists what can be swapped to, not what the account holds. */
  useSwapTokenList?: boolean
}

/** The token field of the send, swap and bridge forms, with the sheet that it opens. */
export function TokenSelect(props: TokenSelectProps) {
  const {ref, type = 'send', token, onTokenChange, onChange, accountInScreen = null, chainId = '', ...rest} = props
  const {excludeTokens, useSwapTokenList: listsSwapTokens, ...sheet} = rest
  const query = useTokenQuery({type, accountInScreen, chainId})
  const {visible, keyword, account, chainServerId} = query
  const {testnetList} = useChainList()
  const tabs = useSwitchNetTab({hideTestnetTab: type !== 'send' || !testnetList.length})
  const tokens = useSelectTokens({
    ...{type, visible, keyword, account, chainServerId, excludeTokens, listsSwapTokens},
    isTestnetTab: tabs.selectedTab === 'testnet',
  })
  const [recent] = useSwapRecentToTokens()
  // A token may have been pinned or folded on another screen.
  useWhileInFront(useUserTokenSettings().fetchUserTokenSettings)

  function open() {
    Keyboard.dismiss()
    query.open()
  }
  useImperativeHandle(ref, () => ({openTokenModal: open}))

  function pick(picked: SelectorToken) {
    // The sheet takes a moment to leave, and a second tap meanwhile must not pick again.
    if (!visible) return
    onChange?.('')
    onTokenChange(picked)
    query.close()
  }

  return (
    <>
      <TokenPill
        testID={`token-${type}`}
        token={token}
        chainSize={type === 'send' ? 12 : 0}
        hasPreview
        onPress={open}
      />
      <TokenSelectorSheetModal
        {...sheet}
        {...tokens}
        {...{type, visible, keyword, chainServerId}}
        filterAccount={account}
        recentTokens={type === 'swapTo' && !keyword ? filterTokens(recent, {chainServerId, excludeTokens}) : undefined}
        tabs={tabs.isShowTestnet && <NetSwitchTabs value={tabs.selectedTab} onTabChange={tabs.onTabChange} />}
        headerTitle={<FilterChips query={query} />}
        searchPauseMs={SEARCH_PAUSE_MS}
        onSearch={query.setKeyword}
        onConfirm={pick}
        onCancel={query.close}
      />
    </>
  )
}
