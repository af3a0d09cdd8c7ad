import {type ReactNode, useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import type {ChainEnum, ChainServerId} from '@/core/foundation/chains/Chain'
import type {SelectorToken, TokenSelectorType} from '@/core/portfolio/selector/SelectorToken'
import {
  bySupportedChains,
  isOnSupportedChain,
  keyOfRow,
  type SelectorRow,
  selectorRows,
  type Unfolded,
} from '@/core/portfolio/selector/selectorRows'
import {toast} from '@/ui/toast/toast'
import {ScamTokenHeader} from './ScamTokenHeader'
import {RecentTokens} from './selector/RecentTokens'
import {type RowForm, SelectorTokenRow} from './selector/SelectorTokenRow'
import {TokenItemContextMenu} from './selector/TokenItemContextMenu'
import {TokenPickerSheet, type TokenPickerSheetProps} from './TokenPickerSheet'
import {TokenRowSectionHeader} from './TokenRowSectionHeader'

const NO_TOKENS: readonly SelectorToken[] = []

type FrameProps = 'visible' | 'onCancel' | 'onSearch' | 'searchPauseMs' | 'searchPlaceholder' | 'isLoading' | 'onRetry'

export interface TokenSelectorSheetModalProps extends Pick<TokenPickerSheetProps<SelectorRow>, FrameProps> {
  type: TokenSelectorType
  /** Stars and badges come from the marks of `markTokens`. */
  list: readonly SelectorToken[]
  /** The small tokens, which stand behind one row. */
  foldTokensList?: readonly SelectorToken[]
  recentTokens?: readonly SelectorToken[]
  /** The search that the list answers. */
  keyword?: string
  /** The one account and the one chain that the list is of. */
  filterAccount?: Account | null
  chainServerId?: ChainServerId
  /** A token on another chain cannot be picked. Empty for all chains. */
  supportChains?: readonly ChainEnum[]
  /** Dims a row. It can still be picked: the form then says why it is a poor choice. */
  disableItemCheck?: (token: SelectorToken) => {disable: boolean}
  /** The owner closes the sheet. */
  onConfirm: (token: SelectorToken) => void
  /** Above the search box. */
  tabs?: ReactNode
  /** Between the search box and the list. */
  headerTitle?: ReactNode
}

/** The token picker of the send, swap and bridge forms. It folds and draws the lists that its owner gives it. */
export function TokenSelectorSheetModal(props: TokenSelectorSheetModalProps) {
  const {type, list, foldTokensList = NO_TOKENS, recentTokens = NO_TOKENS, keyword, filterAccount, ...rest} = props
  const {chainServerId, supportChains, disableItemCheck, onConfirm, onCancel, tabs, headerTitle, ...frame} = rest
  const {t} = useTranslation()
  const [unfolded, setUnfolded] = useState<Unfolded>('none')
  const keepsOrder = type === 'send' || type === 'bridgeTo'
  const shown = keepsOrder ? list : bySupportedChains(list, {supportChains, hasChainFilter: Boolean(chainServerId)})
  const rows = selectorRows({list: shown, foldTokensList}, unfolded)

  function pick(token: SelectorToken) {
    if (isOnSupportedChain(token, supportChains)) onConfirm(token)
    else toast.info(t('component.TokenSelector.notSupported'))
  }

  function renderRow(row: SelectorRow) {
    if (!('row' in row)) return renderToken(row)
    if (row.row === 'scamTokens') {
      return <ScamTokenHeader total={row.count} logoUrls={row.logoUrls} onPress={() => setUnfolded('all')} />
    }
    const isFolded = unfolded === 'none'
    const toggle = () => setUnfolded(isFolded ? 'small' : 'none')
    return <TokenRowSectionHeader str={row.total} fold={isFolded} onPressFold={toggle} />
  }

  function renderToken(token: SelectorToken) {
    return (
      <TokenItemContextMenu token={token} type={type} closeBottomSheet={onCancel}>
        <SelectorTokenRow
          token={token}
          form={rowFormOf(type, keyword)}
          hasOneOwner={Boolean(filterAccount)}
          isDimmed={!isOnSupportedChain(token, supportChains) || Boolean(disableItemCheck?.(token).disable)}
          onPress={() => pick(token)}
        />
      </TokenItemContextMenu>
    )
  }

  return (
    <TokenPickerSheet
      {...frame}
      title={t('page.swap.select-token')}
      aboveSearch={tabs}
      belowSearch={headerTitle}
      listHeader={recentTokens.length ? <RecentTokens tokens={recentTokens} onPress={pick} /> : undefined}
      rows={rows}
      keyOf={keyOfRow}
      renderRow={renderRow}
      onCancel={() => {
        setUnfolded('none')
        onCancel()
      }}
    />
  )
}

function rowFormOf(type: TokenSelectorType, keyword?: string): RowForm {
  if (type === 'bridgeTo') return 'liquidity'
  return type === 'swapTo' || (keyword && type !== 'send') ? 'market' : 'holding'
}
