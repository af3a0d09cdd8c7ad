/*
 * Draws a one-line value and a pencil as a single pressable, which screen readers announce as the
 * label, a colon and the text. It keeps no state: what a press changes is up to the caller.
 */
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {useCommonStyle} from '../useCommonStyle'

const EditIcon = glyphIcon('pencil', {size: 13})

interface EditableValueProps {
  /** What the value is, for screen readers. */
  label: string
  text: string
  /**
   * Applied last, so it overrides the common row style.
   */
  textStyle?: StyleProp<TextStyle>
  /** Between the text and the pencil. */
  gap: number
  /**
   * Also runs for presses just outside the value: the touch area reaches 14 points further above
   * and to the sides, and 13 below.
   */
  onPress: () => void
}

/** A value with a pencil behind it. */
export function EditableValue({label, text, textStyle, gap, onPress}: EditableValueProps) {
  const colors = useThemeColors()
  const {rowFlexCenterItem, subRowText} = useCommonStyle()
  return (
    <TouchableView
      aria-label={`${label}: ${text}`}
      hitSlop={{top: 14, bottom: 13, left: 14, right: 14}}
      onPress={onPress}
      style={[rowFlexCenterItem, {gap}]}
    >
      <Text numberOfLines={1} style={[subRowText, styles.text, textStyle]}>
        {text}
      </Text>
      <View>
        <EditIcon color={colors['blue-default']} />
      </View>
    </TouchableView>
  )
}

const styles = StyleSheet.create({text: {flexShrink: 1}})
