/*
 * Draws one row of the detail sheet, with a label at the left, then a value and an optional arrow.
 * The caller decides by the type of the value whether the row styles it or leaves it alone.
 */
import type {ReactElement} from 'react'
import type {StyleProp, TextStyle} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressRight} from '@/ui/icons/addressIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface ItemProps {
  label: string
  /**
   * A string is set as right-aligned text that fills the rest of the row. An element, such as a
   * switch or an icon, is placed as it is, and keeps its own size and colour.
   */
  value?: string | ReactElement
  showArrow?: boolean
  /**
   * Left out where the surrounding card takes the press, as for deletion.
   */
  onPress?: () => void
  labelStyle?: StyleProp<TextStyle>
}

/** A row in a card of the detail sheet. */
export function Item({label, value, showArrow, onPress, labelStyle}: ItemProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <TouchableView style={styles.row} onPress={onPress}>
      <Text style={[styles.label, labelStyle]}>{label}</Text>
      {typeof value === 'string' ? <Text style={styles.value}>{value}</Text> : value}
      {showArrow && <RcIconAddressRight width={16} height={16} color={colors2024['neutral-foot']} />}
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16},
  label: {...roundedFont(16, '700', 20), maxWidth: '80%', color: colors2024['neutral-title-1']},
  value: {...roundedFont(16, '500', 20), flex: 1, textAlign: 'right', color: colors2024['neutral-foot']},
}))
