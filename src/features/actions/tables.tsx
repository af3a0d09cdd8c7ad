/** Approvals show their facts in two columns. A `Col` is one line of them, a `Row` one of its two cells. */

import {Children, type ReactNode, useState} from 'react'
import {type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {InfoTip} from './InfoTip'

interface BoxProps {
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

interface CellProps extends BoxProps {
  isTitle?: boolean
  /** Shown behind an information icon. */
  tip?: string
  itemsCenter?: boolean
}

export function Table({children, style}: BoxProps) {
  return <View style={style}>{children}</View>
}

export function Col({children, style}: BoxProps) {
  return <View style={[layout.line, layout.mainLine, style]}>{children}</View>
}

export function Row({itemsCenter, style, ...cell}: CellProps) {
  return <Cell {...cell} style={[itemsCenter && !cell.tip && layout.middle, style]} />
}

/** The tinted box that details the line above it. Without lines it is not seen, but one may still arrive. */
export function SubTable({children, style}: BoxProps) {
  const {styles} = useThemeStyles(getStyles)
  const [isEmpty, setIsEmpty] = useState(Children.toArray(children).length === 0)
  return (
    <View style={!isEmpty && [styles.subTable, style]}>
      <View style={layout.subLines} onLayout={({nativeEvent}) => setIsEmpty(nativeEvent.layout.height === 0)}>
        {children}
      </View>
    </View>
  )
}

/** A `nested` line continues the one above it. */
export function SubCol({children, nested, style}: BoxProps & {nested?: boolean}) {
  return <View style={[layout.line, nested && layout.nested, style]}>{children}</View>
}

export function SubRow({itemsCenter, style, ...cell}: CellProps) {
  return <Cell {...cell} style={[itemsCenter && layout.centred, style]} />
}

function Cell({children, isTitle, tip, style}: CellProps) {
  return (
    <View style={[isTitle ? layout.title : layout.value, tip ? layout.withTip : null, style]}>
      {children}
      {tip ? <InfoTip tip={tip} /> : null}
    </View>
  )
}

/** A note under a value, behind a dot. */
export function DescItem({children}: {children: ReactNode}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={layout.note}>
      <View style={styles.dot} />
      {children}
    </View>
  )
}

export function Divide({style, ...view}: ViewProps) {
  const {styles} = useThemeStyles(getStyles)
  return <View {...view} style={[styles.divide, style]} />
}

const layout = StyleSheet.create({
  line: {flexDirection: 'row', justifyContent: 'space-between', columnGap: 8},
  mainLine: {paddingVertical: 11},
  subLines: {gap: 12},
  nested: {marginTop: -6},
  title: {flexGrow: 1, flexShrink: 0, flexBasis: 0, alignItems: 'flex-start'},
  // Strangers choose many values: however long one is, its title stays readable.
  value: {flexShrink: 1, maxWidth: '62%', alignItems: 'flex-end', justifyContent: 'flex-end'},
  withTip: {flexDirection: 'row', alignItems: 'center'},
  middle: {justifyContent: 'center'},
  centred: {alignItems: 'center'},
  note: {flexDirection: 'row', alignSelf: 'flex-end', gap: 6, maxWidth: '100%', marginTop: 4},
})

const getStyles = createGetStyles(colors => ({
  subTable: {padding: 12, marginBottom: 12, borderRadius: 6, backgroundColor: colors['neutral-card3']},
  dot: {width: 3, height: 3, marginTop: 6, borderRadius: 2, backgroundColor: colors['neutral-body']},
  divide: {width: '100%', height: 0.5, backgroundColor: colors['neutral-card-2']},
}))
