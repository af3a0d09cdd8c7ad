/*
 * Sets two titles at the opposite ends of a row. With `onInfo`, the right title and an info icon
 * together become one press target; without it the title is plain text.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {RcIconInfoCC} from '../icons/commonIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {Text} from './Text'
import {TouchableView} from './TouchableView'

interface ColumnTitlesProps {
  left: string
  right: string
  /** Explains the right column. */
  onInfo?: () => void
  style?: StyleProp<ViewStyle>
}

/** Says what the two ends of a list's rows show. */
export function ColumnTitles({left, right, onInfo, style}: ColumnTitlesProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // Made once, so that the title looks the same with and without the icon.
  const rightTitle = <Text style={styles.title}>{right}</Text>
  // The line is 18 high, and a `hitSlop` of 13 on both sides makes the target 18 + 2 * 13 = 44
  // high.
  return (
    <View style={[styles.row, style]}>
      <Text style={styles.title}>{left}</Text>
      {onInfo ? (
        <TouchableView hitSlop={13} onPress={onInfo} style={styles.info}>
          {rightTitle}
          <RcIconInfoCC width={14} height={14} color={colors2024['neutral-body']} />
        </TouchableView>
      ) : (
        rightTitle
      )}
    </View>
  )
}

/**
 * Both titles may shrink, so long ones wrap and keep the gap between them.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingHorizontal: 12},
  info: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4},
  title: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors2024['neutral-body']},
}))
