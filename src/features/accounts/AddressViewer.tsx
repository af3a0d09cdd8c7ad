/*
 * Shows an address as a row with an optional number before it and an arrow behind it. Pressing the
 * row calls `onClick`, and the formatting is left to `formatAddressToShow`.
 */
import type {StyleProp, TextStyle, ViewStyle} from 'react-native'
import {formatAddressToShow} from '@/core/foundation/format/address'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressRight} from '@/ui/icons/addressIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface AddressViewerProps {
  address: string
  onClick?: () => void
  /**
   * Removes the press handler but changes nothing in the look; the arrow has its own switch.
   */
  disabledPress?: boolean
  ellipsis?: boolean
  showArrow?: boolean
  /** Size and colour of the text. */
  className?: 'normal' | 'subtitle' | 'import-color'
  /** Stands before the address with `showIndex`, unless it is negative. */
  index?: number
  showIndex?: boolean
  style?: StyleProp<ViewStyle>
  addressStyle?: StyleProp<TextStyle>
}

/** An address in lower case, shortened unless told otherwise. */
export function AddressViewer(props: AddressViewerProps) {
  const {address, onClick, disabledPress, ellipsis = true, showArrow = true, className = 'normal'} = props
  // The default of -1 keeps the number away when `showIndex` is set without an index. An index of
  // 0 is drawn as "0", since the test is `index >= 0`.
  const {index = -1, showIndex = false, style, addressStyle} = props
  const {styles} = useThemeStyles(getStyles)
  return (
    <TouchableView hitSlop={14} style={[styles.row, style]} onPress={disabledPress ? undefined : onClick}>
      {showIndex && index >= 0 && <Text style={styles.subtitle}>{index}</Text>}
      <Text style={[styles.address, styles[className], addressStyle]}>{formatAddressToShow(address, {ellipsis})}</Text>
      {showArrow && <RcIconAddressRight width={14} height={14} />}
    </TouchableView>
  )
}

/**
 * `normal`, `subtitle` and 'import-color' are looked up by the value of `className`, so these keys
 * must match that prop's type. `subtitle` also styles the index.
 */
const getStyles = createGetStyles(colors => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 4},
  address: {flexShrink: 1},
  normal: {fontSize: 13, color: colors['neutral-foot']},
  subtitle: {fontSize: 12, color: colors['neutral-foot']},
  'import-color': {fontSize: 15, color: colors['neutral-title-1']},
}))
