/*
 * Draws a checkbox row from a `Radio` mark and a label. It keeps no state: a press only calls
 * `onPress`, and the tick changes once the caller passes another `checked`. The row carries the
 * role and the handler, while the `Radio` inside is given no handler of its own.
 */
import type {GestureResponderEvent, StyleProp, ViewStyle} from 'react-native'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {Radio} from './Radio'
import {Text} from './Text'
import {TouchableView} from './TouchableView'

interface CheckItemProps {
  checked: boolean
  label: string
  style?: StyleProp<ViewStyle>
  onPress?: (event: GestureResponderEvent) => void
}

/** A row that is ticked as a whole. */
export function CheckItem({checked, label, style, onPress}: CheckItemProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <TouchableView
      role="checkbox"
      aria-checked={checked}
      onPress={onPress}
      style={[styles.row, checked && styles.checked, style]}
    >
      <Radio checked={checked} iconStyle={styles.badge} containerStyle={styles.radio} />
      <Text style={styles.label}>{label}</Text>
    </TouchableView>
  )
}

/**
 * The unticked border has the colour of the background. Ticking therefore only recolours it, and
 * nothing in the row moves by a border's width.
 */
const getStyles = createGetStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors['neutral-card2'],
    backgroundColor: colors['neutral-card2'],
  },
  checked: {borderColor: colors['blue-default']},
  radio: {flexGrow: 0, flexShrink: 0, flexBasis: 'auto'},
  badge: {width: 20, height: 20},
  label: {flex: 1, fontSize: 14, lineHeight: 18, fontWeight: '500', color: colors['neutral-title1']},
}))
