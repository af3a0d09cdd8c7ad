import {type StyleProp, View, type ViewStyle} from 'react-native'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {roundedFont} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {Text} from './Text'

interface BadgeTextProps {
  /** "!" stands for a count that could not be read. */
  count?: number | '!'
  style?: StyleProp<ViewStyle>
  /** Green in place of red. */
  isSuccess?: boolean
}

/** A count in the corner of a button. A count of zero is not shown. */
export function BadgeText({count, style, isSuccess}: BadgeTextProps) {
  const {styles} = useTheme2024({getStyle})
  if (!count) return null
  return (
    <View style={[styles.badge, Number(count) > 9 && styles.wide, style, isSuccess && styles.success]}>
      <Text allowFontScaling={false} style={styles.count}>
        {Number(count) > 99 ? '99+' : count}
      </Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  badge: {
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: colors2024['red-default'],
  },
  wide: {paddingHorizontal: 6},
  success: {backgroundColor: colors2024['green-default']},
  count: {...roundedFont(12, '700', 16), color: colors2024['neutral-InvertHighlight']},
}))
