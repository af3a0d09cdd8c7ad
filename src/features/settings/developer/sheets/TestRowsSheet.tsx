/*
 * Draws the list of actions that the developer sheets share, and decides when such a sheet closes.
 * A press runs the row's handler, waits for its result and hands it to afterPress, which closes
 * the sheet unless the result is KEEP_OPEN. Handlers may be plain or async; one that throws skips
 * the closing.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {useAction} from '@/ui/hooks/useAction'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import type {IconComponent} from '@/ui/icons/glyphIcon'
import {RcCode} from '../../settingsIcons'
import {heightOfRows, RowsSheet, SheetRow} from '../../sheets/RowsSheet'

const NOTE_HEIGHT = 40

/**
 * Recognised by identity, so a handler must return this very object. Another object with the same
 * content would let the sheet close.
 */
export const KEEP_OPEN = {keepModalVisible: true}

export interface TestRow {
  /**
   * Also the React key of the row, so it has to be unique within a sheet.
   */
  label: string
  icon?: IconComponent
  /** The sheet closes when this has ended well, unless it gives `KEEP_OPEN`. */
  onPress?: () => unknown
  /**
   * Dims the row and sends presses to onDisabledPress. Without that handler the row does not
   * react.
   */
  disabled?: boolean
  onDisabledPress?: () => unknown
  /** In place of the arrow. */
  rightNode?: ReactNode
  /**
   * Only an explicit false hides the row; left out, it is shown.
   */
  visible?: boolean
}

interface TestRowsSheetProps {
  visible: boolean
  title: string
  /** Lines under the title. */
  notes?: readonly string[]
  rows: readonly TestRow[]
  onClose: () => void
}

/** A sheet of things that a developer can set off. */
export function TestRowsSheet({notes = [], rows, ...sheet}: TestRowsSheetProps) {
  // Filtered before the height is computed, so hidden rows leave no gap. Three shown rows and two
  // notes ask for heightOfRows(3) + 80.
  const shown = rows.filter(row => row.visible !== false)
  const afterPress = (result: unknown) => result === KEEP_OPEN || sheet.onClose()
  return (
    <RowsSheet {...sheet} height={heightOfRows(shown.length) + notes.length * NOTE_HEIGHT}>
      {notes.map(note => (
        <View key={note} style={styles.note}>
          <Text>{note}</Text>
        </View>
      ))}
      {shown.map(row => (
        <GeneralTestItem key={row.label} {...row} afterPress={afterPress} />
      ))}
    </RowsSheet>
  )
}

function GeneralTestItem(props: TestRow & {afterPress: (result: unknown) => void}) {
  const {label, icon: Icon = RcCode, disabled, rightNode, afterPress} = props
  const handler = disabled ? props.onDisabledPress : props.onPress
  // The result of onDisabledPress takes the same path, so an explanation that should leave the
  // sheet open has to return KEEP_OPEN too.
  const press = useAction(async () => afterPress(await handler?.()))
  return (
    <SheetRow
      label={label}
      icon={<Icon width={18} height={18} />}
      style={disabled && styles.disabled}
      onPress={handler && (() => void press.run())}
    >
      {rightNode ?? <RcArrowRight width={16} height={16} />}
    </SheetRow>
  )
}

const styles = StyleSheet.create({
  note: {height: 28, alignItems: 'center', justifyContent: 'center'},
  disabled: {opacity: 0.6},
})
