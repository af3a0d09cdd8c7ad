/*
 * Shows an account as a small wallet icon and a name. useHolderName is exported on its own, so
 * another view can show the same name without this line.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** As it is now: a screen may hold the account from before it was renamed. */
export function useHolderName({aliasName, address}: Account): string {
  const [alias] = useAlias(address)
  // `||` also skips an empty alias, so the order is the current alias, then the name stored in the
  // account, then the shortened address. With no alias and an aliasName of "Savings", the result
  // is "Savings".
  return alias || aliasName || ellipsisAddress(address)
}

/** Names the account that holds what stands below it. */
export function HolderLine({account, style}: {account: Account; style?: StyleProp<ViewStyle>}) {
  const {styles} = useTheme2024({getStyle})
  const name = useHolderName(account)
  return (
    <View testID="holder" style={[styles.line, style]}>
      <WalletIcon type={account.type} address={account.address} width={18} height={18} borderRadius={4} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  name: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['neutral-body']},
}))
