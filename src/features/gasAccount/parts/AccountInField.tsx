/*
 * Shows an account as an icon with its name and one line of detail, laid out to sit inside a
 * field. `AddressItem` hands the ready-made pieces to its child function, and `detail` is the key
 * that picks the one under the name.
 */
import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getSheetStyles} from './sheetStyles'

interface AccountInFieldProps {
  account: Account
  /** What stands under the name. */
  detail: 'WalletAddress' | 'WalletBalance'
}

export function AccountInField({account, detail}: AccountInFieldProps) {
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  return (
    <AddressItem account={account} style={styles.row}>
      {pieces => {
        // The capital letter is needed: JSX takes a lowercase tag for a built-in element, not for
        // a variable.
        const Detail = pieces[detail]
        return (
          <>
            <pieces.WalletIcon width={30} height={30} borderRadius={8} />
            <View style={{flexShrink: 1}}>
              <pieces.WalletName />
              <Detail style={styles.label} />
            </View>
          </>
        )
      }}
    </AddressItem>
  )
}
