import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useSortAccountOnSelector} from '@/core/accounts/list/useSortAccountOnSelector'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {AccountList, usePickerGroups} from '@/features/accounts/AccountList'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AddressItemInSheetModal} from './parts/AddressItemInSheetModal'

/** Asks which address is to receive. */
export function ReceiveAddressListScreen() {
  // Read anew, because the list lacks the balances that arrived after it was last loaded.
  useAccounts()
  const groups = usePickerGroups(useSortAccountOnSelector())
  const {safeOffBottom} = useSafeSizes()
  return (
    <NormalScreenContainer2024>
      <AccountList
        groups={groups}
        showsEndAfterFolding
        contentContainerStyle={{paddingTop: 16, paddingBottom: 40 + safeOffBottom}}
        renderRow={account => (
          <AddressItemInSheetModal
            account={account}
            onPressAccount={() => naviPush(RootNames.StackTransaction, {screen: RootNames.Receive, params: {account}})}
          />
        )}
      />
    </NormalScreenContainer2024>
  )
}
