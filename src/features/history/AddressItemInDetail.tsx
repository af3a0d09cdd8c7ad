import {View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useAliasName} from '@/core/accounts/contacts/useAlias'
import {ellipsisAddress, isSameAddress, isValidHexAddress, spellAddress} from '@/core/foundation/format/address'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useGetCexList} from '@/core/history/useGetCexList'
import {Picture} from '@/platform/picture'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const LinkIcon = glyphIcon('arrowUpRight', {size: 12, strokeWidth: 3})

interface AddressItemInDetailProps {
  /** A purchase gives its provider's name. */
  address: string
  accounts: readonly Account[]
}

/** An address in a detail, by name and in full. One of the wallet's own leads to its home. */
export function AddressItemInDetail({address, accounts}: AddressItemInDetailProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const exchange = useGetCexList().getCexInfoByAddress(address)
  const account = accounts.find(account => isSameAddress(account.address, address))
  const alias = useAliasName(isValidHexAddress(address) ? address : '')
  const open =
    account && (() => navigate(RootNames.SingleAddressStack, {screen: RootNames.SingleAddressHome, params: {account}}))
  return (
    <TouchableView onPress={open} style={styles.block}>
      <View style={styles.line}>
        {exchange?.logo_url ? (
          <Picture label={exchange.name} source={{uri: exchange.logo_url}} style={styles.logo} />
        ) : null}
        <Text numberOfLines={1} style={styles.name}>
          {alias || ellipsisAddress(address)}
        </Text>
        {account && <LinkIcon color={colors2024['neutral-foot']} />}
      </View>
      <Text style={styles.address}>{spellAddress(address)}</Text>
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  block: {flexShrink: 1, alignItems: 'flex-end', gap: 4},
  line: {flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%'},
  logo: {width: 18, height: 18, borderRadius: 4},
  name: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-body']},
  address: {...roundedFont(12, '400', 16), width: 170, textAlign: 'right', color: colors2024['neutral-foot']},
}))
