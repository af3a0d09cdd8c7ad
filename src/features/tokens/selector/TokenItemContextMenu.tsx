/*
 * Wraps a token row in a context menu on iOS and returns the bare row elsewhere. The menu pins or
 * unpins the token through the shared asset menus, or closes the sheet and opens the detail
 * screen.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {SelectorToken, TokenSelectorType} from '@/core/portfolio/selector/SelectorToken'
import {ensureAbstractPortfolioToken} from '@/core/portfolio/tokens/walletTokens'
import {osName} from '@/platform/os'
import {ContextMenuView, type MenuAction} from '@/ui/menus/ContextMenuView'
import {useAssetMenus} from '../useAssetMenus'

interface TokenItemContextMenuProps {
  token: SelectorToken
  type: TokenSelectorType
  closeBottomSheet: () => void
  children: ReactNode
}

/** What a long press on a row offers. Android has no menu here. */
export function TokenItemContextMenu(props: TokenItemContextMenuProps) {
  return osName() === 'ios' ? <TokenMenu {...props} /> : props.children
}

function TokenMenu({token, type, closeBottomSheet, children}: TokenItemContextMenuProps) {
  const {t} = useTranslation()
  const {pinToken} = useAssetMenus()
  // pinToken decides by _isPined, whereas a selector token keeps that state in isPined. The copy
  // comes after the spread, so it wins over a flag that the conversion may have set.
  const shown = {...ensureAbstractPortfolioToken(token), _isPined: token.isPined}

  function showDetail() {
    // Undefined for a token without an owner, and the detail screen then gets no account.
    const {ownerAccount: account} = token
    navigate(RootNames.TokenDetail, {token: shown, account, needUseCacheToken: true, tokenSelectType: type})
    closeBottomSheet()
  }

  const menuActions: MenuAction[] = [
    pinToken(shown),
    {key: 'detail', title: t('component.TokenSelector.contextMenu.viewDetail'), icon: 'fold', action: showDetail},
  ]
  return <ContextMenuView menuConfig={{menuActions}}>{children}</ContextMenuView>
}
