import type {ReactNode} from 'react'
import {View} from 'react-native'
import {ListItem} from '@/ui/components/ListItem'
import {Text} from '@/ui/components/Text'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getSheetStyles} from './sheetStyles'

interface FieldProps {
  label: string
  /** Stands in place of missing content. */
  placeholder: string
  disabled?: boolean
  onPress?: (() => void) | undefined
  children?: ReactNode
}

/** Shows a choice under its label, and opens the sheet in which it is made. */
export function Field({label, placeholder, disabled, onPress, children}: FieldProps) {
  const {styles} = useTheme2024({getStyle: getSheetStyles})
  const content = <View style={styles.row}>{children || <Text style={styles.placeholder}>{placeholder}</Text>}</View>
  return (
    <View style={styles.group}>
      <Text style={styles.label}>{label}</Text>
      <ListItem style={styles.field} disabled={disabled || !onPress} onPress={onPress} content={content} />
    </View>
  )
}
