/*
 * Wraps an account's card in a menu that is titled with the account's address. A hook prepares all
 * four standard entries for the account, and the component picks from them by key and adds the
 * caller's own. Copying and pinning act at once, while editing and deleting hand over to the modal
 * hooks of this folder.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import {usePinAddresses} from '@/core/accounts/list/usePinAddresses'
import {ContextMenuView, type MenuAction} from '@/ui/menus/ContextMenuView'
import {toast} from '@/ui/toast/toast'
import {useAliasNameEditModal} from './useAliasNameEditModal'
import {useCopyAddress} from './useCopyAddress'
import {useDeleteAccountModal} from './useDeleteAccountModal'

export type AddressAction = 'copy' | 'pin' | 'edit' | 'delete'

interface AddressItemContextMenuProps {
  account: Account
  /** The entries, in this order. Without any no menu opens. */
  actions: readonly AddressAction[]
  /** Entries of the caller's own, after those. */
  moreActions?: readonly MenuAction[]
  /** Holds an `AccountCard` or another `MenuTouchable`. */
  children: ReactNode
}

/** What a long press on an account offers. */
export function AddressItemContextMenu({account, actions, moreActions = [], children}: AddressItemContextMenuProps) {
  const entries = useAddressActions(account)
  // The order of `actions` is the order on screen: `['copy', 'delete']` gives these two and then
  // `moreActions`.
  const menuActions = [...actions.map(key => ({key, ...entries[key]})), ...moreActions]
  return <ContextMenuView menuConfig={{menuTitle: account.address, menuActions}}>{children}</ContextMenuView>
}

function useAddressActions(account: Account): Record<AddressAction, Omit<MenuAction, 'key'>> {
  const {t} = useTranslation()
  const {address, brandName} = account
  const {isPinnedAccount, togglePinAddressAsync} = usePinAddresses({disableAutoFetch: true})
  const nameEditor = useAliasNameEditModal()
  const deleteAccount = useDeleteAccountModal()
  const copy = useCopyAddress(address)
  // Names the change on offer, not the present state. The one word serves as translation key, icon
  // and target: a pinned account gives 'unpin', hence `nextPinned: false`.
  const pinChange = isPinnedAccount(account) ? 'unpin' : 'pin'

  return {
    copy: {title: t('page.whitelist.copyAddress'), icon: 'copy', action: copy},
    pin: {
      title: t(`page.addressDetail.addressListScreen.${pinChange}`),
      icon: pinChange,
      // The target is fixed when the menu is rendered. A repeated call from the same render asks
      // for the same state again instead of flipping it back.
      action: () => togglePinAddressAsync({address, brandName, nextPinned: pinChange === 'pin'}),
    },
    edit: {title: t('page.addressDetail.addressListScreen.edit'), icon: 'edit', action: () => nameEditor.show(account)},
    delete: {
      title: t('page.addressDetail.addressListScreen.delete'),
      icon: 'delete',
      destructive: true,
      // The toast is handed over as `onFinished`, so a press on the entry does not show it by
      // itself.
      action: () => deleteAccount({account, onFinished: () => toast.success(t('global.Deleted'))}),
    },
  }
}
