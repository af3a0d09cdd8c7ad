/*
 * Lays out the rows of the classic design: `RowGroup` draws the card and the lines between rows,
 * and `Row` puts a label at the left and its content at the right. The lines belong to the group,
 * so a row needs no knowledge of its neighbours.
 */
import {Children, type ReactNode} from 'react'
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressRight} from '@/ui/icons/addressIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** A card with thin lines between its children. Without any it is not drawn. */
export function RowGroup({children}: {children: ReactNode}) {
  const {styles} = useThemeStyles(getStyles)
  // `toArray` drops null, undefined and booleans, so a row left out by a condition takes no slot:
  // [row, false, row] gives two entries and one line. A fragment counts as one entry, and so does
  // a component that renders nothing.
  const rows = Children.toArray(children)
  if (!rows.length) return null
  return (
    <View style={styles.card}>
      {Children.map(rows, (row, index) => (
        <View style={index > 0 && styles.belowLine}>{row}</View>
      ))}
    </View>
  )
}

interface RowProps {
  label: string
  labelStyle?: StyleProp<TextStyle>
  /** Stands before the value. */
  icon?: ReactNode
  /**
   * An empty string counts as no value: no text is drawn, and the label is not held to half the
   * width.
   */
  value?: string
  /** Stands behind the value. */
  children?: ReactNode
  showArrow?: boolean
  onPress?: () => void
}

/**
 * The right side keeps a fixed order: icon, value, children, arrow. The arrow depends on
 * `showArrow` alone, so passing `onPress` does not bring it up.
 */
export function Row({label, labelStyle, icon, value, children, showArrow, onPress}: RowProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <TouchableView style={styles.row} onPress={onPress}>
      <Text style={[styles.label, Boolean(value) && styles.besideValue, labelStyle]}>{label}</Text>
      <View style={styles.end}>
        {icon}
        {value ? <Text style={styles.value}>{value}</Text> : null}
        {children}
        {showArrow && <RcIconAddressRight width={16} height={16} color={colors['neutral-foot']} />}
      </View>
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {paddingHorizontal: 16, borderRadius: 8, backgroundColor: colors['neutral-card-1']},
  belowLine: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors['neutral-line']},
  row: {minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 8},
  label: {fontSize: 16, fontWeight: '500', color: colors['neutral-title-1']},
  besideValue: {maxWidth: '50%'},
  end: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 6},
  value: {flexShrink: 1, fontSize: 16, textAlign: 'right', color: colors['neutral-body']},
}))
