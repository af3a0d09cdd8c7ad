/*
 * Sets an address beside an icon that copies it. The text goes through `formatAddressToShow`, but
 * the icon gets the address as it came, so the copy does not depend on how it is shown.
 */
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {formatAddressToShow} from '@/core/foundation/format/address'
import {Text} from '../components/Text'
import {CopyAddressIcon} from './CopyAddressIcon'

/** The row around it does not hear the press on the icon. */
export function AddressAndCopy({address, style}: {address: string; style?: StyleProp<TextStyle>}) {
  return (
    <View style={styles.row}>
      <Text style={style}>{formatAddressToShow(address)}</Text>
      <CopyAddressIcon address={address} style={styles.icon} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 4},
  icon: {width: 14, height: 14},
})
