/*
 * Puts a name and a shortened address on one line, with an icon to copy the full address. The name
 * comes from the user's aliases or else from the built-in `ALIAS_ADDRESS`, and `nameBeside` has
 * the last word on whether it is shown. With a name the address stands in brackets, without one it
 * stands alone.
 */
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native'
import {ALIAS_ADDRESS} from '@/core/actions/aliasAddresses'
import {contactService} from '@/core/container'
import {ellipsisAddress, nameBeside} from '@/core/foundation/format/address'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {CopyAddressIcon} from '@/ui/accounts/CopyAddressIcon'
import {Text} from '@/ui/components/Text'
import {RcIconCopyCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface NameAndAddressProps {
  address: string
  hideCopy?: boolean
  style?: StyleProp<ViewStyle>
  nameStyle?: StyleProp<TextStyle>
  addressStyle?: StyleProp<TextStyle>
}

/** A short address in one line, behind its name if it has one. The name gives way where room is short. */
export function NameAndAddress({address, hideCopy = false, style, nameStyle, addressStyle}: NameAndAddressProps) {
  const {styles} = useThemeStyles(getStyles)
  // Only the lookups use lower case. The short form and the copy icon get the address as the
  // caller wrote it.
  const key = address.toLowerCase()
  const short = ellipsisAddress(address)
  // `||` and not `??`, so an empty alias also falls through to the built-in name.
  const name = nameBeside(address, contactService.getAliasByMap()[key]?.alias || ALIAS_ADDRESS[key])
  // The copy icon needs a text that begins with "0x" and 40 letters or digits, so other short
  // texts get none.
  return (
    <View style={[styles.line, style]}>
      {name ? (
        <Text numberOfLines={1} style={[styles.name, nameStyle]}>
          {isolateDirection(name)}
        </Text>
      ) : null}
      <Text numberOfLines={1} style={[styles.address, addressStyle]}>
        {name ? `(${short})` : short}
      </Text>
      {!hideCopy && /^0x[a-z\d]{40}/i.test(address) && (
        <CopyAddressIcon
          address={address}
          style={styles.copy}
          icon={({iconColor}) => <RcIconCopyCC width={14} height={14} color={iconColor} />}
        />
      )}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  line: {flexDirection: 'row', alignItems: 'center', gap: 4},
  name: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors['neutral-title-1']},
  address: {...roundedFont(14, '400', 18), flexShrink: 0, color: colors['neutral-body']},
  copy: {width: 16, height: 16, alignItems: 'center', justifyContent: 'center'},
}))
