/*
 * Lists the accounts of one kind, sorted, with a card of actions for each. The sheet for own
 * addresses ends in a footer whose links open this same sheet again for Safe or watched addresses.
 * Those nested sheets get no footer, so the nesting stops at one level.
 */
import {useTranslation} from 'react-i18next'
import {useWindowDimensions} from 'react-native'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useSortAddressList} from '@/core/accounts/list/useSortAddressList'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {AccountList} from '@/features/accounts/AccountList'
import {SheetTitle} from '@/features/accounts/SheetTitle'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {MODAL_MAX_HEIGHT} from '@/ui/sheets/global/snapPoints2024'
import {OwnAddressesFooter} from '../lists/listFooters'
import {QuickCard} from './QuickCard'

type QuickManagerProps = SheetProps['ADDRESS_QUICK_MANAGER']

/**
 * Subtracted with the top inset from the window's height, so that the tallest list still leaves
 * room for the sheet's handle.
 */
const HANDLE_HEIGHT = 36
const ROW_HEIGHT = 90
const TITLE_HEIGHT = 60
const BOTTOM_ROOM = 56

/** One kind of the wallet's addresses, each with its most needed actions. */
export function AddressQuickManager({type, onCancel, onAddAddress}: QuickManagerProps) {
  const {t} = useTranslation()
  const {safeTop, safeOffBottom} = useSafeSizes()
  const {height} = useWindowDimensions()
  const {list, watchAccounts, gnosisAccounts} = useAccountInfo()
  // The lookup picks the list before the hook runs, so the hook is called once per render whatever
  // the type. A new type needs an entry here.
  const accounts = useSortAddressList(
    {address: list, 'watch-address': watchAccounts, 'safe-address': gnosisAccounts}[type],
  )
  return (
    <AccountList
      inSheet
      groups={[{key: type, accounts}]}
      renderRow={account => <QuickCard account={account} onCancel={onCancel} />}
      style={{maxHeight: height - safeTop - HANDLE_HEIGHT}}
      contentContainerStyle={{paddingBottom: 24 + safeOffBottom}}
      header={<SheetTitle>{t('page.manageAddress.quickAddressTitle', {count: accounts.length})}</SheetTitle>}
      footer={
        type === 'address' && (
          <OwnAddressesFooter
            onAdd={onAddAddress}
            onOpenSafes={() => openNested('safe-address', gnosisAccounts.length)}
            onOpenWatched={() => openNested('watch-address', watchAccounts.length)}
          />
        )
      }
    />
  )
}

/**
 * The sheet's height follows the number of rows: 2 accounts give 2 * 90 + 60 + 56 = 296, and a
 * long list stops at MODAL_MAX_HEIGHT.
 */
function openNested(type: QuickManagerProps['type'], count: number) {
  const id = createGlobalBottomSheetModal2024({
    name: 'ADDRESS_QUICK_MANAGER',
    type,
    bottomSheetModalProps: {snapPoints: [Math.min(count * ROW_HEIGHT + TITLE_HEIGHT + BOTTOM_ROOM, MODAL_MAX_HEIGHT)]},
    // `id` is read when the callback runs, by which time the call above has returned it.
    // Cancelling closes just this nested sheet.
    onCancel: () => void removeGlobalBottomSheetModal2024(id),
  })
}
